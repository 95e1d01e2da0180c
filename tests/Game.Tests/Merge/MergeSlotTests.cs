/*
 * Drives the merge grid as a player does, with drags, taps and keys on a headless host, and in a
 * few tests through MergeGrid alone, with no board on show. Show writes ships into the VEXHOLT
 * grid and loads the scene whose board the tests then use; Numbers reads the first four slots back
 * in the same form, such as "0 5 0 0". Slots exists just while a board does, so Show or StartOnHub
 * has to come first. Merges and crates take time, so tests advance the host before they read a
 * result.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class MergeSlotTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    /// <summary>
    /// Asks the current board on each use, so it stays right after a second Show. Indexes count
    /// from 0 but the names on screen from 1: Slots[0] is "Slot 1".
    /// </summary>
    private static MergeSlot[] Slots => MergeBoard.Instance!.MergeSlots;

    public void Dispose()
    {
        // Comes before the host is disposed, and fails a test whose own assertions have passed if
        // the host met an error.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData("4 0 0 0", "0 4 0 0")]
    [InlineData("4 4 0 0", "0 5 0 0")]
    [InlineData("4 7 0 0", "7 4 0 0")]
    [InlineData("12 12 0 0", "12 12 0 0")] // Better ships are built on the next track.
    [InlineData("12 3 0 0", "12 3 0 0")]
    public void A_ship_that_is_dropped_moves_merges_or_changes_places(string before, string after)
    {
        Show(before);

        _host.Drag("Slot 1", onto: "Slot 2");
        // Read before any time passes. Just the change of places leaves the icon in the first slot
        // scaled above 1; in the other four cases it is not.
        Assert.Equal(before is "4 7 0 0", Slots[0].IconScale > 1);
        _host.Advance(1);

        Assert.Equal(after, Numbers());
        // A second is enough for a merge to end and for the ships to be in play again, so neither
        // passing state may be left.
        Assert.DoesNotContain(Slots, slot => slot.State is MergeSlotState.Full or MergeSlotState.Merging);
    }

    [Theory]
    [InlineData(MergeSlotState.Crate, ItemId.SHIP_04, ItemId.SHIP_04)]
    [InlineData(MergeSlotState.Merging, ItemId.SHIP_04, ItemId.SHIP_04)]
    [InlineData(MergeSlotState.InPlay, ItemId.UNDEFINED, ItemId.SHIP_05)]
    public void A_grid_that_nobody_sees_merges_what_lies_open(MergeSlotState onto, ItemId first, ItemId second)
    {
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        (grid[0], grid[1]) = (new(ItemId.SHIP_04, MergeSlotState.InPlay), new(ItemId.SHIP_04, onto));

        // Works on the stored content, so the result is there at once, without a frame. Two ships
        // of number 4 become nothing and a 5 if the target is in play; a crate or a running merge
        // as target leaves both as they were.
        grid.Drop(0, onto: 1);

        Assert.Equal((first, second), (grid[0].Item, grid[1].Item));
    }

    [Theory]
    [InlineData(CrateType.PURCHASED, MergeSlotState.Full)]
    [InlineData(CrateType.TIMED, MergeSlotState.Empty)]
    public void On_a_grid_that_nobody_sees_crates_leave_their_ship_and_offers_vanish(CrateType type, MergeSlotState after)
    {
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        grid.PutCrate(0, GameData.Instance.GetShipData(ItemId.SHIP_04)!);
        // The ship is already known while its crate is still closed.
        Assert.True(KnownShips.IsUnlocked(ItemId.SHIP_04));

        // With nobody watching, a purchased crate leaves its ship in the slot as Full, while a
        // timed one leaves the slot Empty.
        grid.OpenCrate(0, type);

        Assert.Equal(after, grid[0].State);
    }

    [Fact]
    public void Who_tries_to_merge_the_best_ships_of_a_track_hears_that_it_builds_no_better_ones()
    {
        var answers = new List<string>();
        Show("12 12 0 0");
        MergeBoard.Refused += answers.Add;
        _host.Drag("Slot 1", onto: "Slot 2");
        // The answer depends on the track. Two ships of number 12 on VEXHOLT get one that begins
        // with the track's name, two SHIP_60 on JANDREL one that begins with "Nobody". The board
        // still shows VEXHOLT here, so OnShow has to follow before the second drag.
        MergeGrid.Of(TrackId.JANDREL)[0] = MergeGrid.Of(TrackId.JANDREL)[1] = new(ItemId.SHIP_60, MergeSlotState.InPlay);
        MergeBoard.Instance!.OnShow(TrackId.JANDREL);
        _host.Drag("Slot 1", onto: "Slot 2");

        Assert.Collection(
            answers,
            static answer => Assert.StartsWith("Vexholt", answer),
            static answer => Assert.StartsWith("Nobody", answer)
        );
    }

    [Fact]
    public void Keys_alone_are_enough_to_merge_and_to_change_places()
    {
        Show("4 4 0 0");
        Press(Key.Down, Key.Confirm, Key.Right, Key.Confirm);
        Assert.Equal("0 5 0 0", Numbers());

        // Back returns the 5 to slot 2 and the focus with it: picked up there again, two steps to
        // the right bring it to slot 4. Had the focus stayed on slot 3, the second Confirm would
        // have found nothing to pick up.
        Press(Key.Confirm, Key.Right, Key.Back, Key.Confirm, Key.Right, Key.Right, Key.Confirm);
        Assert.Equal("0 0 0 5", Numbers());

        void Press(params Key[] keys)
        {
            foreach (var key in keys)
                _host.Press(key);
            // Time passes once, after the whole sequence, so that a merge is over when Numbers is
            // read.
            _host.Advance(1);
        }
    }

    [Fact]
    public void A_crate_opens_by_itself_or_with_a_tap_once_it_lies_there()
    {
        Show("1 0 0 0");
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_03)!, CrateType.GOLD, Slots[1]);
        MergeBoard.Instance.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_03)!, CrateType.GOLD, Slots[2]);

        // The crate has not landed yet, so neither the tap nor the ship dropped on it has an
        // effect, and it is still closed half a second later.
        _host.Tap("Slot 2");
        _host.Drag("Slot 1", onto: "Slot 2");
        _host.Advance(0.5);
        Assert.Equal(MergeSlotState.Crate, Slots[1].State);

        _host.Tap("Slot 2");
        // The tap opens its own crate at once, while the one in slot 3, just as old, stays shut
        // until its time is up.
        Assert.Equal((MergeSlotState.InPlay, MergeSlotState.Crate), (Slots[1].State, Slots[2].State));

        _host.Advance(4);
        // The 1 is still in its place, so the early drop did not move it.
        Assert.Equal("1 3 3 0", Numbers());
    }

    [Fact]
    public void The_key_that_holds_the_grid_still_is_for_developers_alone()
    {
        Show("1 0 0 0");
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_03)!, CrateType.GOLD, Slots[1]);

        // The crate opens by itself within these five seconds, as it would without the key. If the
        // key worked for a player, the slot would still hold a crate.
        _host.Press(GameKeys.StopGrid, seconds: 5);

        Assert.Equal(MergeSlotState.InPlay, Slots[1].State);
    }

    [Fact]
    public void A_finger_that_slips_off_a_crate_opens_it()
    {
        Show("1 0 0 0");
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_03)!, CrateType.GOLD, Slots[1]);
        // Gives the crate time to land, since touches before that do nothing.
        _host.Advance(0.6);

        // The finger goes down on the crate and comes up over slot 4. The crate must open where it
        // lies, and slot 4 must stay empty.
        _host.Drag("Slot 2", onto: "Slot 4");
        _host.Advance(0.2);

        Assert.Equal((MergeSlotState.InPlay, MergeSlotState.Empty), (Slots[1].State, Slots[3].State));
    }

    [Fact]
    public void A_merge_that_the_player_turns_away_from_counts_all_the_same()
    {
        Show("4 4 0 0");
        // At this rank one merge isn't enough for the next one.
        PilotProgress.SetPlayerLevel(5);

        _host.Drag("Slot 1", onto: "Slot 2");
        // The board goes away right after the drop, with no time for the merge to play out. The
        // new ship, the experience and the unlocking must therefore be there without any later
        // frame.
        MergeBoard.Instance!.Object.SetActive(false);

        Assert.Equal("0 5 0 0", Numbers());
        Assert.Equal(5, PilotProgress.PlayerXp);
        Assert.True(KnownShips.IsUnlocked(ItemId.SHIP_05));
    }

    /// <summary>
    /// Merges in both directions, so that the slot that is left empty lies once before and once
    /// after the one with the new ship.
    /// </summary>
    [Theory]
    [InlineData("Slot 1", "Slot 2")]
    [InlineData("Slot 2", "Slot 1")]
    public void A_slot_that_a_new_rank_opens_after_a_merge_is_seen(string from, string onto)
    {
        Show("4 4 0 0");
        int open = OpenSlots().Count();

        _host.Drag(from, onto);
        _host.Advance(2);
        PilotProgress.SetPlayerLevel(5);
        _host.Advance(1);

        Assert.True(OpenSlots().Count() > open);
        // An active slot is not enough: its ground has to lie in the middle of the slot, or the
        // player would not see it where it belongs.
        Assert.All(OpenSlots(), static slot => Assert.Equal(Elements.MiddleOf(slot.Rect), MiddleOfGround(slot)));

        static IEnumerable<MergeSlot> OpenSlots() => Slots.Where(static slot => slot.Object.IsActive);

        // The ground is the first child called "Empty" or "Card"; a slot with neither makes First
        // throw and the test fail.
        static Vector2 MiddleOfGround(MergeSlot slot) =>
            Elements.MiddleOf(slot.GetAllInChildren<InterfaceRect>().First(static part => part.Name is "Empty" or "Card"));
    }

    [Fact]
    public void A_dragged_ship_goes_back_to_its_place_when_the_game_is_put_away()
    {
        Show("4 7 0 0");
        var place = _host.MiddleOf("Slot 1");
        var away = _host.MiddleOf("Slot 2");
        var (finger, isDown) = (place, true);
        // The function reads both variables anew at each call, so assigning to them later moves or
        // lifts the finger. The first frame puts it down on slot 1, the second finds it over slot
        // 2, and the drag has begun.
        InterfaceEvents.TouchSource = () => (finger, isDown);
        _host.Frame();
        finger = away;
        _host.Frame();
        Assert.True(Slots[0].IsDragged);

        _host.SetPaused(true);
        // The finger is lifted while the game is paused. If the release still counted as a drop on
        // slot 2, the ships would change places and Numbers would give "7 4 0 0".
        isDown = false;
        _host.SetPaused(false);
        _host.Frame();

        Assert.Equal((false, "4 7 0 0"), (MergeBoard.Instance!.Dragging, Numbers()));
    }

    [Theory]
    [InlineData("4 0 7 7", 3, 4)]
    [InlineData("12 12 3 3", 3, 4)]
    [InlineData("12 12 3 4", 0, 0)]
    public void The_game_can_point_at_two_ships_that_merge(string ships, int one, int other)
    {
        Show(ships);

        // With notMax a pair that the track can't merge is passed over: in "12 12 3 3" the answer
        // is slots 3 and 4, and in "12 12 3 4" there is none. The test data count slots from 1 and
        // use 0 for no pair.
        var found = MergeBoard.Instance!.FindDuplicates(notMax: true);

        Assert.Equal(one == 0 ? [] : [one, other], found.Select(slot => MergeBoard.Instance.GetSlotIndex(slot) + 1));
    }

    [Fact]
    public void Without_auto_deploy_the_player_sends_ships_to_the_track_and_calls_them_back()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{ "GameData": [{ "Key": "M_AD", "Value": false }] }"""));
        Show("4 7 0 0");

        _host.Tap("Slot 1");
        _host.Drag("Slot 1", onto: "Slot 2");
        // After the tap and the drop slot 1 alone is out of play. The drop on the 7 has not made
        // the ships change places either, as the order at the end is still 4 7.
        Assert.Equal([Slots[0]], MergeBoard.Instance!.SlotsNotInPlay());

        _host.Drag("Slot 1", onto: "Track view");
        Assert.Equal(MergeSlotState.InPlay, Slots[0].State);
        Assert.Equal("4 7 0 0", Numbers());
    }

    [Fact]
    public void The_best_ships_fly_and_a_new_rank_makes_room_for_another()
    {
        Show("1 5 4 3");
        _host.Advance(0.5);
        // Three ships fly at this rank, and the weakest, the 1, rests. SlotsNotInPlay leaves out a
        // ship that rests for want of room, so it is empty all the same.
        Assert.Equal([Slots[0]], Resting());
        Assert.Empty(MergeBoard.Instance!.SlotsNotInPlay());
        double ofThree = RateWhileAway();

        PilotProgress.SetPlayerLevel(3);
        _host.Advance(0.5);
        Assert.Empty(Resting());
        Assert.True(RateWhileAway() > ofThree);

        PilotProgress.SetPlayerLevel(1);
        Slots[0].ResetToEmpty();
        // Back at the first rank there is room for three again. The 6 takes the place of the 1, so
        // 6, 5 and 4 fly and the 3 in the last slot has to rest.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_06, MergeSlotState.Full);
        _host.Advance(0.5);
        Assert.Equal([Slots[3]], Resting());

        Show("4 4 4 4");
        _host.Advance(0.5);
        // Among equal ships the earlier slots go first, so the last one rests.
        Assert.Equal([Slots[3]], Resting());

        static IEnumerable<MergeSlot> Resting() => Slots.Where(static slot => slot is { IsOccupied: true, IsInPlay: false });

        // Resting ships are left out, so the rate can rise just because the fourth ship has
        // joined.
        static double RateWhileAway() => MergeGrid.Of(TrackId.VEXHOLT).GetGoldPerSecond(includeNotInPlay: false, isOfflineEarnings: true);
    }

    [Fact]
    public void Free_crates_come_every_ten_seconds_until_the_grid_is_full_or_somebody_holds_them_back()
    {
        Show("0 0 0 0");
        MergeBoard.RequestDisableCrateGifts(true, this);
        _host.Advance(15);
        Assert.Equal("0 0 0 0", Numbers());

        // Has to name the same holder as the request above. One crate is there after five seconds,
        // less than the interval of ten, so time spent held back counts towards it.
        MergeBoard.RequestDisableCrateGifts(false, this);
        _host.Advance(5);
        Assert.Equal(1, Slots.Count(slot => slot.IsOccupied));
        _host.Advance(40);
        Assert.Equal("1 1 1 1", Numbers());
    }

    [Fact]
    public void A_golden_crate_that_waits_for_room_keeps_its_ship_as_far_as_the_track_allows()
    {
        _host.StartOnHub();
        var board = MergeBoard.Instance!;
        // AddCrate returns false once no slot is free. A full grid makes the golden crates wait.
        while (board.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_01)!, CrateType.PURCHASED)) { }
        int extra = GameData.Instance.GoldenCrateShipsAboveQuickBuy;
        GoldenCrates.AddGoldenCrate(2);
        KnownShips.Unlock(ItemId.SHIP_12);
        GoldenCrates.AddGoldenCrate(1);
        _host.Advance(1);

        // Crates are handed out in the order they came. The first two were added before SHIP_12
        // was known: one gives 1 + extra on VEXHOLT, the other is raised to 13 on QUORMANT. The
        // third, added afterwards, is better, but stops at 12, the best that VEXHOLT builds.
        Assert.Equal(1 + extra, NumberOnFreedSlot(TrackId.VEXHOLT));
        Assert.Equal(13, NumberOnFreedSlot(TrackId.QUORMANT));
        Assert.InRange(NumberOnFreedSlot(TrackId.VEXHOLT), 2 + extra, 12);

        int NumberOnFreedSlot(TrackId track)
        {
            board.OnShow(track);
            while (board.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_13)!, CrateType.PURCHASED)) { }
            // Frees one slot of a full grid, so whatever lands there within a tenth of a second is
            // the waiting golden crate.
            MergeGrid.Of(track)[0] = default;
            _host.Advance(0.1);
            return Slots[0].MergeableObject!.Number;
        }
    }

    [Fact]
    public void The_grid_tells_what_happens_on_it()
    {
        Show("4 4 7 0");
        _host.Advance(0.5);
        var board = MergeBoard.Instance!;
        // Starts the wait for the next free crate anew; the test runs for about six seconds, so
        // none can fall into the list.
        board.ResetFreeShipTimer();
        var told = new List<string>();
        MergeBoard.WillUnloadGrid += track => told.Add($"leaves {track}");
        MergeBoard.GridLoaded += track => told.Add($"shows {track}");
        MergeSlot.CrateOpened += slot => told.Add($"opens {slot.MergeableObject!.Number}");
        MergeSlot.MergeStarted += slot => told.Add($"begins {slot.MergeableObject!.Number}");
        MergeSlot.Merged += slot => told.Add($"has {slot.MergeableObject!.Number}");

        _host.Drag("Slot 1", onto: "Slot 2");
        _host.Advance(1);
        board.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_01)!, CrateType.TIMED);
        // A crate that is cleared away is never opened, which is why "opens 1" is missing from the
        // list.
        Slots.First(static slot => slot.Crate is not null).ResetToEmpty();
        board.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_02)!, CrateType.STANDARD);
        _host.Advance(5);
        // Showing the same track again still leaves and loads it, so both events come a second
        // time.
        board.OnShow(TrackId.VEXHOLT);
        board.OnShow(TrackId.QUORMANT);

        Assert.Equal("begins 5, has 5, opens 2, leaves VEXHOLT, shows VEXHOLT, leaves VEXHOLT, shows QUORMANT", string.Join(", ", told));
    }

    /// <summary>Shows a grid with ships of these numbers, and 0 for a free place.</summary>
    private void Show(string numbers)
    {
        int slot = 0;
        // Fills the stored grid before the scene loads, so the board starts with these ships.
        // Slots beyond the given numbers keep what they had.
        foreach (string number in numbers.Split(' '))
            MergeGrid.Of(TrackId.VEXHOLT)[slot++] =
                number == "0"
                    ? MergeSlotContent.Empty
                    : new(GameData.Instance.GetShipByNumber(int.Parse(number))!.ItemId, MergeSlotState.InPlay);
        Scenes.Load("MergeGallery");
        _host.Frame();
    }

    /// <summary>
    /// A slot without a ship gives 0, so the text can be compared with what Show was given.
    /// </summary>
    private static string Numbers() => string.Join(' ', Slots.Take(4).Select(slot => slot.MergeableObject?.Number ?? 0));
}
