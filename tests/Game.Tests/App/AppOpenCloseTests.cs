/*
 * Tests what the game notices of being opened, left and closed: the events themselves, the saving
 * on closing, and the sessions that are counted across breaks. The host plays the device, with
 * loss of focus, time away, quitting and restarting, and the tests compare the events they have
 * collected in order. The last test checks that consent and user id outlive a restart.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.App;

public sealed class AppOpenCloseTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Every_opening_is_told_once_and_so_is_every_closing()
    {
        var events = new List<string>();
        AppOpenCloseEvents.AppOpened += () => events.Add("open");
        AppOpenCloseEvents.AppClosed += () => events.Add("close");

        // The first frame brings the first opening. Losing and regaining focus adds nothing, the
        // hour away brings a closing and an opening, and quitting the last closing.
        _host.Frame();
        _host.SetFocus(false);
        _host.SetFocus(true);
        _host.PutAway(TimeSpan.FromHours(1));
        _host.Quit();

        Assert.Equal(["open", "close", "open", "close"], events);
    }

    [Fact]
    public void Closing_saves_and_the_next_run_knows_how_long_it_was()
    {
        // The value is set only while saving is under way, so it can be read after the restart
        // only if closing the app raises Saving and then keeps what the handlers have set.
        SaveData.Saving += () => SaveData.Set("late", ValueKind.Int, 1);
        _host.Advance(5);

        _host.Restart(away: TimeSpan.FromHours(8));

        Assert.Equal(1, SaveData.Get("late", ValueKind.Int, 0));
        Assert.Equal(8, AppOpenCloseEvents.AppClosedTimeSpan.TotalHours, 0.01);
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void A_short_break_goes_on_with_the_session_and_a_long_one_ends_it()
    {
        var events = new List<string>();
        AppSessionEvents.SessionBegan += () => events.Add("begin");
        AppSessionEvents.SessionEnded += () => events.Add($"end after {AppSessionEvents.EndSessionLength:0}");

        _host.Advance(5);
        // The breaks of 599 and 601 seconds lie on either side of the limit. The first session
        // therefore spans two stretches of 5 seconds and ends after 10, as time away does not
        // count.
        _host.PutAway(TimeSpan.FromSeconds(599));
        _host.Advance(5);
        _host.PutAway(TimeSpan.FromSeconds(601));
        _host.Advance(5);

        _host.PutAway(TimeSpan.FromHours(1));
        _host.Advance(5);

        Assert.Equal(["begin", "end after 10", "begin", "end after 5", "begin"], events);
        // The three sessions last 10, 5 and 5 seconds, the one still running included.
        Assert.Equal(20, AppSessionEvents.AllSessionsLength, 0.1);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void Whoever_is_away_for_something_that_the_game_has_begun_stays_in_the_session(int minutes)
    {
        var events = new List<string>();
        AppSessionEvents.SessionBegan += () => events.Add("begin");
        AppSessionEvents.SessionEnded += () => events.Add("end");
        AppSessionEvents.SessionResumed += () => events.Add("resume");
        _host.Advance(5);
        // The errand is registered under this object and must be withdrawn with the same one.
        // While it lasts, even an hour away neither ends the session nor reports a resumption.
        AppOpenCloseEvents.RequestErrand(true, this);
        _host.PutAway(TimeSpan.FromMinutes(minutes));
        AppOpenCloseEvents.RequestErrand(false, this);
        _host.Advance(5);
        Assert.Equal(["begin"], events);

        // With the errand withdrawn, a short break is reported as a resumption again.
        _host.PutAway(TimeSpan.FromMinutes(1));
        Assert.Equal(["begin", "resume"], events);
    }

    [Fact]
    public void Consent_and_id_are_kept()
    {
        int changes = 0;
        TrackingPermission.UserConsentStateChanged += () => changes++;
        string id = TrackingPermission.UserId;

        DataConsent.GiveConsent();
        // Giving consent a second time changes nothing and must not raise the event again.
        DataConsent.GiveConsent();
        _host.Restart();

        Assert.Equal(1, changes);
        Assert.True(DataConsent.HasGivenConsent);
        Assert.Equal(id, TrackingPermission.UserId);
    }
}
