/*
 * Checks how tracks are opened, chosen, looked at and visited on the track selection screen, where
 * a row of cards and a map of markers follow each other. Tests drive the screen by taps, swipes,
 * wheel and keys through a headless host and advance its time until the gliding ends. OpenChoice
 * brings up the screen and GoTo also visits a track, and both need the hub to be running. The
 * constructor prepares the player's progress but leaves the start to each test, since some first
 * set the window's size or check progress before the hub exists.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class TrackSelectTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// The rank makes the menus available and SHIP_12 on the first track gives that track an
    /// income, on which the earnings check below relies.
    /// </summary>
    public TrackSelectTests()
    {
        const int rankWithAllMenus = 30;
        PlayersRank.Set(rankWithAllMenus);
        MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_12);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_best_ship_of_a_track_opens_the_next_where_a_gift_waits_and_both_earn()
    {
        // Only the step to SHIP_12 opens the second track. The third stays closed, so one ship
        // does not open more than the next.
        KnownShips.Unlock(ItemId.SHIP_11);
        Assert.False(OpenTracks.IsTrackOpen(TrackId.QUORMANT));
        KnownShips.Unlock(ItemId.SHIP_12);
        Assert.True(OpenTracks.IsTrackOpen(TrackId.QUORMANT));
        Assert.False(OpenTracks.IsTrackOpen(TrackId.DRELSPIRE));

        _host.StartOnHub();
        _host.Advance(1);
        GoTo(TrackId.QUORMANT);
        Assert.True(_host.AdvanceUntil(() => ScreenNewTrackBonusesPopup.Instance!.IsShowing));
        // Restarts with the popup open and the gift not collected: the gift must still be waiting
        // after the next start.
        _host.Restart();
        _host.StartOnHub();
        Assert.True(_host.AdvanceUntil(() => ScreenNewTrackBonusesPopup.Instance is { IsShowing: true, IsTweening: false }));
        double coins = Wallet.Coins;
        double gift = NewTrackBonus.GetCoins(TrackId.QUORMANT);
        // The player gets what the popup says, whatever the track before earns by now.
        var (vexholt, lastSlot) = (MergeGrid.Of(TrackId.VEXHOLT), MergeGrid.NumSlots - 1);
        // A second SHIP_12 raises the first track's income just while "Collect" is tapped, after
        // the expected gift has been read. The slot is put back right away, so that the three
        // seconds that follow earn little beside the gift.
        var free = vexholt[lastSlot];
        vexholt[lastSlot] = new(ItemId.SHIP_12, MergeSlotState.InPlay);
        _host.Tap("Collect");
        vexholt[lastSlot] = free;
        _host.Advance(3);

        // The player gets the gift in full, and up to a tenth more leaves room for income during
        // the wait.
        Assert.InRange(Wallet.Coins - coins, gift, gift * 1.1);
        Assert.Contains(ItemId.SHIP_13, Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => MergeGrid.Of(TrackId.QUORMANT)[slot].Item));
        Assert.True(ScreenShipReveal.Instance!.IsShowing);
        Assert.False(NewTrackBonus.IsWaitingAt(TrackId.QUORMANT));
        // A gift can be taken once: after the popup has paid it out, another request is refused.
        Assert.False(NewTrackBonus.Take(TrackId.QUORMANT, default));

        _host.PutAway(TimeSpan.FromHours(1));
        // One SHIP_12 on the first track for 3600 seconds. At 2 gold a second and a multiplier of
        // 0.5, for instance, this would be 3600 coins. The tenth allowed above it covers time
        // beyond the hour.
        double perHour = 3600 * GameData.Instance.GetShipData(ItemId.SHIP_12)!.GoldPerSecond * GameData.Instance.OfflineEarningsMultiplier;
        Assert.InRange(GridIncome.Instance.CalculateEarningsSinceLastMergeGridSessionEnded(TrackId.VEXHOLT), perHour, perHour * 1.1);
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_closed_track_can_be_looked_at_but_not_played()
    {
        _host.StartOnHub();
        GoTo(TrackId.DRELSPIRE);
        Assert.True(_host.AdvanceUntil(() => ScreenMergeTrackPreview.Instance is { IsShowing: true, IsInputBlocked: false }));
        Assert.Equal("TrackDrelspire", Scenes.Active.Name);
        // The scene changes to the closed track but the player's current track does not. The
        // preview therefore has no grid in use and no pickup pad, and Back returns to the first
        // track's scene.
        Assert.Equal(TrackId.VEXHOLT, Travel.CurrentMergeTrack);
        _host.Advance(2);
        Assert.Null(GridIncome.Instance.CurrentGrid);
        Assert.Null(World.FindFirst<PickupPad>());

        _host.Tap("Back");
        Assert.True(_host.AdvanceUntil(() => ScreenMergeTrackSelect.Instance!.IsShowing));
        Assert.Equal("TrackVexholt", Scenes.Active.Name);
        _host.AssertNoErrors();
    }

    [Fact]
    public void Cards_and_map_go_together_whichever_the_player_moves()
    {
        _host.StartOnHub();
        var screen = OpenChoice();

        _host.Tap("Cards/Content/QUORMANT");
        _host.Advance(1);
        Assert.Equal((TrackId.QUORMANT, TrackId.QUORMANT), (screen.Cards.Centred, screen.Map.Centred));

        _host.Tap("Tabs/Content/TORVENNA");
        _host.Advance(1);
        Assert.Equal((TrackId.TORVENNA, TrackId.TORVENNA), (screen.Cards.Centred, screen.Map.Centred));
        _host.Tap("Tabs/Content/QUORMANT");
        _host.Advance(1);

        // A tap on the map calls cards back that are still gliding.
        var middle = screen.Cards.Spots[(int)TrackId.QUORMANT].Rect.GetScreenArea().Centre;
        // A swipe of 0.1 seconds leaves the cards gliding away, so the tap that follows has to win
        // against that movement.
        _host.DragFromTo(middle, middle - new Vector2(250, 0), seconds: 0.1);
        _host.Tap("Map/Content/QUORMANT");
        _host.Advance(1);
        Assert.Equal((TrackId.QUORMANT, TrackId.QUORMANT), (screen.Cards.Centred, screen.Map.Centred));

        // The cards wait until the map has come to rest.
        _host.Drag("Map/Content/QUORMANT", onto: "Back", seconds: 0.5);
        _host.Advance(1);
        // The map is still moving after one second, so the cards keep the old track. Once it rests
        // they take over its track, and the last check makes sure that the drag did move the map.
        Assert.Equal(TrackId.QUORMANT, screen.Cards.Centred);
        _host.Advance(5);
        Assert.Equal(screen.Map.Centred, screen.Cards.Centred);
        Assert.NotEqual(TrackId.QUORMANT, screen.Cards.Centred);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Cards_glide_on_after_a_swipe_and_one_comes_to_the_middle_as_after_each_turn_of_the_wheel_and_key(int width, int height)
    {
        _host.Resize(width, height);
        _host.StartOnHub();
        var cards = OpenChoice().Cards;
        var middle = cards.Spots[0].Rect.GetScreenArea().Centre;
        // The swipe is a little under half a card wide, so distance alone carries the cards hardly
        // further than their neighbour. What goes beyond that comes from speed.
        var swipe = new Vector2(cards.Spots[0].Rect.GetScreenArea().Width * 0.45f, 0);

        Swipe(-swipe, seconds: 0.5);
        var near = ChosenInTheMiddle();
        // Twice the way back returns the cards to the first track, the common start for comparing
        // the slow swipe with the fast one.
        Swipe(swipe * 2, seconds: 0.1);
        Assert.Equal(TrackId.VEXHOLT, ChosenInTheMiddle());
        Swipe(-swipe, seconds: 0.1);
        // The same distance in 0.1 instead of 0.5 seconds must lead at least one card further,
        // which shows that the cards glide on.
        Assert.InRange(ChosenInTheMiddle(), near + 1, TrackId.NUM_TRACKS - 1);
        for (int i = 0; i < 3; i++)
            Swipe(-swipe, seconds: 0.1);
        Assert.Equal(TrackId.NUM_TRACKS - 1, ChosenInTheMiddle());
        for (int i = 0; i < 5; i++)
            Swipe(swipe, seconds: 0.1);
        Assert.Equal(TrackId.VEXHOLT, ChosenInTheMiddle());

        _host.Scroll(-1);
        _host.Advance(0.6);
        Assert.Equal(TrackId.QUORMANT, ChosenInTheMiddle());
        _host.Scroll(1);
        // The second turn has nowhere to go: the row ends at the first card and does not wrap
        // round, unlike the map.
        _host.Scroll(1);
        _host.Advance(0.6);
        Assert.Equal(TrackId.VEXHOLT, ChosenInTheMiddle());

        Focus.Current = cards.Spots[0].Get<Control>();
        _host.Press(Key.Right);
        // Two presses from the first card bring the second one to the middle, not the third.
        _host.Press(Key.Right);
        _host.Advance(0.6);
        Assert.Equal(TrackId.QUORMANT, ChosenInTheMiddle());

        void Swipe(Vector2 way, double seconds)
        {
            _host.DragFromTo(middle, middle + way, seconds);
            // Three seconds let the glide come to rest, since ChosenInTheMiddle needs a card that
            // has settled.
            _host.Advance(3);
        }

        TrackId ChosenInTheMiddle()
        {
            // Exactly one card may lie within 2 units of the middle, and it must be the one the
            // row itself reports as centred.
            var card = Assert.Single(cards.Spots, spot => Vector2.Distance(spot.Rect.GetScreenArea().Centre, middle) < 2);
            Assert.Equal(card.Track, cards.Centred);
            return card.Track;
        }
    }

    [Fact]
    public void The_map_goes_on_where_the_wheel_turns_it_and_to_the_very_marker_that_is_tapped()
    {
        _host.Resize(2560, 1080);
        _host.StartOnHub();
        var map = OpenChoice().Map;
        var view = map.Rect.GetScreenArea();

        // The same track lies nearer on the other side.
        var marker = map.Spots.First(spot =>
            spot.Track == TrackId.TORVENNA && view.Contains(MiddleOf(spot) - new Vector2(view.Width / 2, 0))
        );
        float start = MiddleOf(marker).X;
        _host.Advance(0.3);
        _host.TapAt(MiddleOf(marker));
        _host.Advance(0.1);
        // After 0.1 seconds the marker must have moved left without passing the middle. Had the
        // map turned to the nearer one on the other side, this X would have grown.
        Assert.InRange(MiddleOf(marker).X, view.Centre.X, start - 1);
        _host.Advance(1);
        Assert.Equal(TrackId.TORVENNA, map.Centred);

        var passed = new List<TrackId>();
        map.Passed += () => passed.Add(map.Centred);
        for (int turn = 0; turn < 12; turn++)
        {
            _host.Scroll(-1);
            _host.Advance(0.2);
        }
        _host.Advance(1);
        Assert.Equal(12, passed.Count);
        // The remainder leads from the last track on to number 0, so twelve turns must pass the
        // tracks in order around the world, with none skipped or reported twice.
        Assert.Equal(
            Enumerable.Range(1, 12).Select(static step => (TrackId)(((int)TrackId.TORVENNA + step) % (int)TrackId.NUM_TRACKS)),
            passed
        );

        // What the keys have chosen stays in sight, however often they lead around the world.
        Focus.Current = map.Spots.MinBy(spot => Vector2.Distance(MiddleOf(spot), view.Centre))!.Get<Control>();
        for (int press = 0; press < 8; press++)
        {
            _host.Press(Key.Right);
            _host.Advance(0.6);
            Assert.InRange(Focus.Current!.Rect.GetScreenArea().Centre.X, view.Min.X, view.Max.X);
        }

        static Vector2 MiddleOf(TrackSpot spot) => spot.Rect.GetScreenArea().Centre;
    }

    [Fact]
    public void A_finger_holds_cards_that_were_on_their_way()
    {
        _host.StartOnHub();
        var cards = OpenChoice().Cards;
        var middle = cards.Spots[0].Rect.GetScreenArea().Centre;
        _host.Tap("Tabs/Content/JANDREL");
        _host.Advance(0.2);

        // The cards only move sideways, so this finger pulls them nowhere.
        _host.DragFromTo(middle, middle + new Vector2(0, 300), seconds: 1);

        // The tab has sent the cards off towards JANDREL. The finger must stop them on the way,
        // past the first card but short of that goal.
        Assert.InRange(cards.Centred, TrackId.QUORMANT, TrackId.TORVENNA);
        _host.Advance(1);
        // After the finger lets go, the nearest card still has to settle in the middle instead of
        // staying where it was held.
        Assert.InRange(Vector2.Distance(cards.Spots[(int)cards.Centred].Rect.GetScreenArea().Centre, middle), 0, 2);
    }

    private ScreenMergeTrackSelect OpenChoice()
    {
        Features.Open(Feature.TRACK_SELECT);
        _host.Advance(1);
        return ScreenMergeTrackSelect.Instance!;
    }

    /// <summary>
    /// The visit goes to the centred card, so the second of waiting is needed before the handler is
    /// called. The journey is still under way on return, and callers wait for its result
    /// themselves.
    /// </summary>
    private void GoTo(TrackId track)
    {
        var screen = OpenChoice();
        screen.Cards.MoveTo(track);
        _host.Advance(1);
        screen.OnVisitTrackButton();
    }
}
