using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Content;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Services;

public sealed class AppOpenCloseTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void EveryOpeningIsToldOnceAndSoIsEveryClosing()
    {
        var events = new List<string>();
        AppOpenCloseEvents._pOnAppOpen += () => events.Add("open");
        AppOpenCloseEvents._pOnAppClose += () => events.Add("close");

        _host.Frame();
        _host.SetFocus(false);
        _host.SetFocus(true);
        _host.PutAway(TimeSpan.FromHours(1));
        _host.Quit();

        Assert.Equal(["open", "close", "open", "close"], events);
    }

    [Fact]
    public void ClosingSavesAndTheNextRunKnowsHowLongItWas()
    {
        SaveDataFacade._pOnSave += () => SaveDataFacade.SetInt("late", 1);
        _host.Advance(5);

        _host.Restart(away: TimeSpan.FromHours(8));

        Assert.Equal(1, SaveDataFacade.GetInt("late", 0));
        Assert.Equal(8, AppOpenCloseEvents._pAppClosedTimeSpan.TotalHours, 0.01);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void AShortBreakGoesOnWithTheSessionAndALongOneEndsIt()
    {
        var events = new List<string>();
        AppSessionEvents._pOnBeginSession += () => events.Add("begin");
        AppSessionEvents._pOnEndSession += () => events.Add($"end after {AppSessionEvents._pEndSessionLength:0}");

        _host.Advance(5);
        _host.PutAway(TimeSpan.FromSeconds(599));
        _host.Advance(5);
        _host.PutAway(TimeSpan.FromSeconds(601));
        _host.Advance(5);

        Assert.Equal(["begin", "end after 10", "begin"], events);
        Assert.Equal(15, AppSessionEvents._pAllSessionsLength, 0.1);
    }

    [Fact]
    public void ConsentAndIdAreKept()
    {
        int changes = 0;
        UserTrackingFacade._OnUserConsentStateChanged += () => changes++;
        string id = UserTrackingFacade._pUserID;

        ProjectGDPRFacade.GiveConsent();
        ProjectGDPRFacade.GiveConsent();
        _host.Restart();

        Assert.Equal(1, changes);
        Assert.True(ProjectGDPRFacade._pHasGivenConsent);
        Assert.Equal(id, UserTrackingFacade._pUserID);
    }
}
