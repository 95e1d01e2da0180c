/*
 * Drives the events through the interface of a headless host, from the cards on the race menu over
 * the table and the races to the result and its prize. Each test starts on the race menu with the
 * same sample player. Time is moved with Advance in small steps or with PutAway in one leap, which
 * lets events end while a chosen screen is open. Taps need a screen that has come to rest, so the
 * tests wait for that before they go on.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Meta.Events;

/// <summary>Visits an event from the race menu, and leaves it with its prize.</summary>
public sealed class EventVisitTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private readonly PlayerBetweenRaces _player;

    public EventVisitTests()
    {
        _player = new PlayerBetweenRaces(_host);
        SamplePlayer.Champion.Create();
        _player.GoToRaces();
    }

    private static RaceEvent Derby => RaceEvents.All[0];

    /// <summary>
    /// Wins and losses come from the player's row in the table, and the tickets from the event
    /// itself. Single throws unless exactly one entrant is the player.
    /// </summary>
    private static (int Wins, int Losses, int Tickets) Record
    {
        get
        {
            var player = Derby.Table.Entrants.Single(static entrant => entrant.IsPlayer);
            return (player.Wins, player.Losses, Derby.Tickets.Left);
        }
    }

    public void Dispose()
    {
        // Runs after each test, so an error logged on the way fails a test whose own checks have
        // passed.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1400, 1000)]
    [InlineData(600, 1300)]
    public void The_track_fills_the_title_also_after_the_window_was_resized(int width, int height)
    {
        _player.Tap("Event 1/Content/Open/Enter");
        // Resized only after the screen is open, so the picture has to follow a layout that
        // already exists.
        _host.Resize(width, height);
        _host.Advance(0.5);
        var title = Elements.Find("Event/Content/Title")!.GetScreenArea();
        var track = Elements.Find("Title/Picture/Track")!.GetScreenArea();
        const float pixel = 1;
        // The track may reach beyond the title, but on no side may it leave a gap of a pixel or
        // more.
        Assert.True(track.X < title.X + pixel && track.Y < title.Y + pixel, $"{track} in {title}");
        Assert.True(track.Max.X > title.Max.X - pixel && track.Max.Y > title.Max.Y - pixel, $"{track} in {title}");
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Who_looks_at_the_last_event_by_keys_comes_back_to_it(int width, int height)
    {
        _host.Resize(width, height);
        const string last = "Event 3/Content/Open";
        // The comparison with true also covers the time when nothing has the focus. The limit of
        // 30 presses ends the search if the card cannot be reached, and the checks below then
        // fail.
        for (int press = 0; press < 30 && Focus.Current.OrNone()?.Object.Path.EndsWith(last, StringComparison.Ordinal) != true; press++)
        {
            _host.Press(Key.Next);
            _host.Advance(0.5);
        }
        foreach (var (key, screen) in new[] { (Key.Confirm, "ScreenEventInfo"), (Key.Back, "ScreenRaceMenu") })
        {
            _host.Press(key);
            _host.Advance(2);
            Assert.Equal(screen, ScreenStack.Instance.CurrentLocation);
        }
        Assert.EndsWith(last, Focus.Current!.Object.Path, StringComparison.Ordinal);
        // Having the focus is not enough: the card must also be within reach after the return,
        // although it is the last in the list.
        Assert.True(Elements.CanReach(Focus.Current.Rect));
    }

    [Fact]
    public void An_event_that_has_come_meanwhile_stands_below_the_others()
    {
        // A copy of the first event under its own id, added while the menu is already open. The
        // test leaves the menu and comes back before it looks for the fourth card.
        RaceEvents.Register(Derby.Info with { Id = "REGATTA" });
        _host.Press(Key.Back);
        _host.Advance(2);
        _player.Tap("Tab RACE_AREA");
        ScreenRaceMenu.Instance!.ScrollView.VerticalPosition = 0;
        _host.Frame();
        _player.Tap("Event 4/Content/Open/Enter");
        Assert.Same(RaceEvents.All[^1], RaceEvents.Chosen);
    }

    [Fact]
    public void Each_race_costs_a_ticket_and_leads_back_to_the_table()
    {
        _player.Tap("Event 1/Content/Open/Enter");
        _player.Tap("ScreenEventInfo/Column/Foot/Enter");
        GoToStart();
        // The ticket is spent when the race starts, not when it ends: two of three are left before
        // there is a win or a loss.
        Assert.Equal((0, 0, 2), Record);
        // Slows the opponent to half its speed so that the player wins the race.
        RaceSession.Round!.OpponentShip!.ActorDataShip.SpeedFactor = 0.5f;
        Assert.True(new RacingPlayer(_host).Race());
        Assert.Equal((1, 0, 2), Record);
        _player.WaitFor(static () => !ScreenRaceResults.Instance!.IsIntroSequenceRunning);
        Assert.False(ScreenRaceResults.Instance!.StarBar.Object.IsActive);
        _player.Tap("Continue");

        _player.WaitFor(IsAtTable);
        GoToStart();
        _player.WaitFor(static () => RaceSession.Round!.State == Round.RoundState.Racing);
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.Contains("ticket", ScreenMessagePopup.Instance!.MessageText.Text);
        _player.Tap("Yes");
        _player.WaitFor(IsAtTable);
        // Giving up a race costs its ticket but is not entered as a loss.
        Assert.Equal((1, 0, 1), Record);
    }

    [Fact]
    public void Quick_taps_through_the_result_of_a_race_end_at_the_table()
    {
        _player.Tap("Event 1/Content/Open/Enter");
        // Remembers where the home button stands, because the taps after the race all go to this
        // one spot.
        var home = _host.MiddleOf("Home button");
        _player.Tap("ScreenEventInfo/Column/Foot/Enter");
        GoToStart();
        Assert.True(new RacingPlayer(_host).Race());
        _player.WaitFor(static () => !ScreenRaceResults.Instance!.IsIntroSequenceRunning);
        int tapsAtTable = 0;
        _player.WaitFor(Tap);
        _host.Advance(1);
        Assert.True(IsAtTable());

        bool Tap()
        {
            _host.TapAt(home);
            _host.Advance(0.15);
            // The counter moves only when the table is at rest and input is open, as the
            // conditions before it stop the evaluation. The third such tap ends the wait, and the
            // player must still be at the table although each tap hit the place of the home
            // button.
            return IsAtTable() && !UIInputBlocker.IsInputBlocked && ++tapsAtTable == 3;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_result_comes_by_itself_when_the_event_ends_before_the_players_eyes(bool isAtTable)
    {
        // Wins one race more than MostWins, so the event ends with a prize. The refill keeps
        // tickets from running out on the way.
        for (int i = 0; i <= Derby.Info.MostWins; i++)
        {
            Derby.TryUseTicket();
            Derby.OnRaceOver(isWon: true);
            Derby.Tickets.Refill();
        }
        if (isAtTable)
            _player.Tap("Event 1/Content/Open");
        var other = RaceEvents.All[1];
        // Ends one second after the first event, so that two results are due almost together.
        other.EndIn(Derby.TimeLeft + TimeSpan.FromSeconds(1));
        // Stops five seconds before the end. Nothing may show yet, and the ten seconds that follow
        // carry both events past their end.
        _host.PutAway(Derby.TimeLeft - TimeSpan.FromSeconds(5));
        Assert.False(ScreenEventResults.Instance!.IsShowing);
        _host.Advance(10);
        Assert.True(ScreenEventResults.Instance.IsShowing);

        _player.Tap("ScreenEventResults/Results/Composition/Collect");
        Assert.False(Derby.IsEntered);
        _player.WaitFor(static () => ScreenPrinterBoxReward.Instance!.IsShowing);
        // The event is no longer entered, but its result screen keeps it until the prize has been
        // opened. The other result must wait for that.
        Assert.Same(Derby, ScreenEventResults.Instance.Event);
        _player.WaitFor(static () =>
        {
            // Claims on each pass, since the box may need several steps before the race menu is
            // back.
            ScreenPrinterBoxReward.Instance!.OnClaimButton();
            return ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false };
        });
        _host.Advance(2);
        Assert.True(ScreenEventResults.Instance!.IsShowing);
        Assert.Same(other, ScreenEventResults.Instance.Event);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_result_without_a_prize_the_next_event_is_on_show(bool isAtTable)
    {
        // Using a ticket enters the player. No race follows, so the event ends without a prize.
        Derby.TryUseTicket();
        _player.Tap("Event 1/Content/Open");
        if (!isAtTable)
        {
            _host.Press(Key.Back);
            _player.WaitFor(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false });
        }
        _host.PutAway(Derby.TimeLeft);
        _player.WaitFor(static () => ScreenEventResults.Instance is { IsShowing: true, IsTweening: false });
        Assert.False(ScreenEventResults.Instance!.HasWon);
        // At the table the race button is locked while the result waits. In the other case the
        // table is not open and its button stays as it was.
        Assert.Equal(isAtTable, !ScreenEventStandings.Instance!.RaceButton.IsInteractable);
        _player.Tap("ScreenEventResults/Results/Composition/Collect");
        Assert.False(Derby.IsEntered);
        if (isAtTable)
        {
            // The table must already show the entrants of the next event when the result closes,
            // and the button opens shortly after.
            Assert.Equal(Derby.Table.Entrants, ScreenEventStandings.Instance!.Table.Table.Entrants);
            _host.Advance(0.1);
            Assert.True(ScreenEventStandings.Instance.RaceButton.IsInteractable);
        }
        else
            _player.Tap("Event 1/Content/Open/Enter");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_race_menu_shows_the_next_event_when_one_ends_on_the_way_there(bool isEntered)
    {
        if (isEntered)
            Derby.TryUseTicket();
        Derby.Criterion = new(RaceCriterion.CriterionType.MaxPlayerLevel, Derby.Cup.MaxShipClass) { PlayerLevel = 99 };
        _player.Tap("Event 1/Content/Open");
        _host.Press(Key.Back);
        // A single frame after Back the change of screens is still under way, and the event ends
        // in the middle of it.
        _host.Frame();
        _host.PutAway(Derby.TimeLeft);
        _host.Advance(3);
        // Only a player who has entered gets a result. For anyone else the next event simply takes
        // the place of the old one.
        Assert.Equal(isEntered, ScreenEventResults.Instance!.IsShowing);
        if (isEntered)
            _player.Tap("ScreenEventResults/Results/Composition/Collect");
        // Compares with the rule the event has now, not with the one set above, so the card must
        // have been refreshed.
        Assert.Equal($"{Derby.Criterion}", ((ScreenRaceMenuEventButton)ScreenRaceMenu.Instance!.Events[0]).Rule!.Text);
    }

    [Fact]
    public void Nobody_races_at_once_in_a_next_event_that_asks_for_a_higher_rank()
    {
        Derby.TryUseTicket();
        _player.Tap("Event 1/Content/Open");
        _host.PutAway(Derby.TimeLeft);
        _player.WaitFor(static () => ScreenEventResults.Instance is { IsShowing: true, IsTweening: false });
        _player.Tap("ScreenEventResults/Results/Composition/Collect");
        // The button is open before the rule changes, which shows that the rank of 99 alone closes
        // it.
        Assert.True(ScreenEventStandings.Instance!.RaceButton.IsInteractable);
        Derby.Criterion = new(RaceCriterion.CriterionType.MinPlayerLevel, Derby.Cup.MaxShipClass) { PlayerLevel = 99 };
        _host.Advance(0.1);
        Assert.False(ScreenEventStandings.Instance.RaceButton.IsInteractable);
    }

    [Fact]
    public void The_back_key_leads_from_the_final_table_to_the_result_and_then_away()
    {
        Derby.EndIn(TimeSpan.Zero);
        _player.WaitFor(static () => ScreenEventResults.Instance is { IsShowing: true, IsTweening: false });
        _player.Tap("ScreenEventResults/Results/Composition/Table");
        _host.Press(Key.Back);
        _host.Advance(1);
        // The first Back only leaves the table for the result page. The second one settles the
        // result, as Collect would, so it does not come up again.
        Assert.True(Derby.HasResult && ScreenEventResults.Instance!.ResultPage.IsActive);
        _host.Press(Key.Back);
        _host.Advance(1);
        Assert.False(Derby.HasResult || ScreenEventResults.Instance.IsShowing);
    }

    [Fact]
    public void Results_follow_each_other_at_once_in_the_order_in_which_the_events_ended()
    {
        // The event at index 2 ends after one minute, index 0 after two and index 1 after three.
        // The order differs from that of the list, so results sorted by index would fail.
        int[] order = [2, 0, 1];
        for (int i = 0; i < order.Length; i++)
            RaceEvents.All[order[i]].EndIn(TimeSpan.FromMinutes(i + 1));
        _host.PutAway(TimeSpan.FromMinutes(order.Length));
        _player.WaitFor(static () => ScreenEventResults.Instance is { IsShowing: true });
        foreach (int index in order)
        {
            Assert.Same(RaceEvents.All[index], ScreenEventResults.Instance!.Event);
            _host.Advance(0.6);
            _player.Tap("ScreenEventResults/Results/Composition/Collect");
            _host.Advance(0.4);
        }
        Assert.False(ScreenEventResults.Instance!.IsShowing);
    }

    [Fact]
    public void The_card_of_an_event_that_ended_elsewhere_stays_away_until_its_result_was_seen()
    {
        Derby.TryUseTicket();
        ScreenStack.Instance.ShowScreen<ScreenMainUI>();
        // Waits until the race menu is switched off, so that the event ends while its card is not
        // on show.
        _player.WaitFor(static () => !ScreenRaceMenu.Instance!.Object.IsActive);
        _host.PutAway(Derby.TimeLeft);
        ScreenStack.Instance.ShowScreen<ScreenRaceMenu>();
        for (int frame = 0; frame < 20; frame++)
        {
            _host.Advance(0.03);
            // Looks at 20 steps of 0.03 seconds, so that even a short flash of the card is
            // noticed. A missing FadeGroup gives null, which is not 0 and fails too.
            Assert.Equal(0, ScreenRaceMenu.Instance!.Events[0].Transform.Find("Content")!.Get<FadeGroup>()?.Alpha);
        }
    }

    [Fact]
    public void A_ticket_that_comes_back_shows_on_the_race_menu()
    {
        Derby.TryUseTicket();
        _host.Advance(1);
        Assert.Equal(2, CountTickets());
        _host.PutAway(TimeSpan.FromMinutes(Derby.Info.MinutesPerTicket));
        _host.Advance(1);
        Assert.Equal(3, CountTickets());
    }

    /// <summary>
    /// Counts the shapes on the card instead of asking the event for its tickets, so the test sees
    /// what the player sees.
    /// </summary>
    private static int CountTickets() =>
        ScreenRaceMenu.Instance!.Events[0].GetAllInChildren<Shape>().Count(static shape => shape.Object.Name == "Ticket");

    private static bool IsAtTable() => ScreenEventStandings.Instance is { IsShowing: true, IsTweening: false };

    /// <summary>
    /// Starts from the event's info screen or its table, where input may still be blocked by a
    /// change of screens. It returns once the race is in progress, when the ticket is already
    /// spent.
    /// </summary>
    private void GoToStart()
    {
        _host.Advance(1);
        _player.WaitFor(static () => !UIInputBlocker.IsInputBlocked);
        _player.Tap("Middle/Race");
        _player.Equip();
        _player.Tap("Confirm");
        _player.WaitFor(static () => RaceSession.IsRaceInProgress);
    }
}
