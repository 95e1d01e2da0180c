using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class FirstMergeTests : IDisposable
{
    private const double SecondsToRead = 1.5;

    private HeadlessHost _host = Begin(null);

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Who_does_what_is_shown_has_merged_within_half_a_minute()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }));
        _host.Advance(0.5);
        _host.Tap("Agree");
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI.Instance is { IsShowing: true }));
        double start = Clock.RealTime;
        while (ControllerCoreFTUE.IsPlayerNew && Clock.RealTime < start + 60)
            DoWhatIsShown();
        Assert.InRange(Clock.RealTime - start, 10, 30);
    }

    private static HeadlessHost Begin(string? folder)
    {
        var host = new HeadlessHost(GameContent.Register, folder);
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        return host;
    }

    /// <summary>And nothing else.</summary>
    private void DoWhatIsShown()
    {
        _host.Advance(SecondsToRead);
        if (ScreenLayerTutorialHand.Instance!.IsShowing)
        {
            if (MergeManager.Instance!.FindDuplicates(notMax: true) is [var one, var other])
                _host.Drag(one.Name, onto: other.Name);
            else
                _host.Tap("Quick buy");
        }
        else if (ScreenCharacterPopup.Instance!.IsShowing)
            _host.Tap("Dim");
        else if (ScreenShipReveal.Instance is { IsShowing: true, CanLaunch: true })
            _host.Tap("Launch/Button");
    }
}
