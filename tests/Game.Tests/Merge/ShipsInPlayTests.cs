/*
 * Plays the hub on a headless host and checks how merge slots, flying ships and gift crates work
 * together. The constructor connects test ads and fills two slots before the hub starts, then
 * waits until no screen covers it. The tests act through drags and taps on named elements or
 * through MergeBoard, let time pass, and compare slots, events and money. Dispose also fails a
 * test during which the host recorded errors.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class ShipsInPlayTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public ShipsInPlayTests()
    {
        AdSystems.Connect(new AdNetwork(new TestAds()));
        // Has to be in place before the hub starts, which builds its slots from the stored grid.
        // Both ships are expected to fly, though only the second is stored as in play.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_09, MergeSlotState.Full);
        MergeGrid.Of(TrackId.VEXHOLT)[1] = new(ItemId.SHIP_02, MergeSlotState.InPlay);
        _host.StartOnHub();
        Assert.True(_host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
    }

    /// <summary>
    /// Counted from 0, while the names on screen count from 1: Slots[1] is dragged as "Slot 2".
    /// </summary>
    private static MergeSlot[] Slots => MergeBoard.Instance!.MergeSlots;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Every_ship_flies_laps_that_pay_by_its_level()
    {
        MergeBoard.RequestDisableCrateGifts(true, this);
        // The lap events belong to the flying ships, so both have to be out before anyone can
        // listen.
        Assert.True(_host.AdvanceUntil(() => Slots[0].GameShip && Slots[1].GameShip, 10));
        int owed = 0;
        int paid = 0;
        Slots[0].GameShip!.MergeModeLapCompleted += _ => owed += 3;
        Slots[1].GameShip!.MergeModeLapCompleted += _ => owed += 1;
        // Only amounts of 1 and 3 are counted, which keeps other income out of the sum.
        Wallet.Gained += (amount, _, _) => paid += amount is 1 or 3 ? (int)amount : 0;

        Assert.True(_host.AdvanceUntil(() => owed >= 8, 100));
        // Gives the payment for the last lap time to arrive.
        _host.Advance(1);

        Assert.Equal(owed, paid);
    }

    [Fact]
    public void A_dragged_ship_leaves_the_track_and_flies_again_from_its_new_place()
    {
        Assert.True(_host.AdvanceUntil(() => Slots[1].GameShip, 5));
        // Kept because the slot lets go of it. A destroyed object counts as false, which is what
        // the check after the drag relies on.
        var flying = Slots[1].GameShip!;
        int sent = 0;
        int returned = 0;
        MergeSlot.ItemSentIntoPlay += () => sent++;
        MergeSlot.ItemReturnedFromPlay += () => returned++;

        _host.Drag("Slot 2", onto: "Slot 4");

        Assert.False(flying);
        Assert.Equal((1, 1), (sent, returned));
        Assert.Equal((MergeSlotState.Empty, MergeSlotState.InPlay), (Slots[1].State, Slots[3].State));
        Assert.True(_host.AdvanceUntil(() => Slots[3].GameShip, 5));
        Assert.Equal(ItemId.SHIP_02, Slots[3].GameShip!.ShipId);

        // Too quick for a launch. The first drag calls back a flying ship and sends it again,
        // making 2 and 2. The second only sends, making 3 and 2, because a ship still in its tube
        // does not count as returned.
        _host.Drag("Slot 4", onto: "Slot 2", seconds: 0.05);
        _host.Drag("Slot 2", onto: "Slot 4", seconds: 0.05);
        // The second time it was still waiting for its tube.
        Assert.Equal((3, 2), (sent, returned));
    }

    [Fact]
    public void A_ship_called_back_before_it_left_its_tube_never_flies_nor_keeps_others_waiting()
    {
        // Twenty launches are called off, and the ship ends where it began, in slot 2.
        for (int i = 0; i < 10; i++)
        {
            _host.Drag("Slot 2", onto: "Slot 4", seconds: 0.05);
            _host.Drag("Slot 4", onto: "Slot 2", seconds: 0.05);
        }

        // The short limit is the point: launches that were called off but still queued would hold
        // up both ships for longer.
        Assert.True(_host.AdvanceUntil(() => Slots[0].GameShip && Slots[1].GameShip, 1.2));
        // Time for a stray ship to show up before they are counted.
        _host.Advance(5);
        Assert.Equal(2, World.FindAll<ActorLogicShip>().Count(ship => ship.Allegiance == Allegiance.Player));
    }

    [Fact]
    public void A_ship_that_flies_already_can_take_the_place_of_the_slots_own()
    {
        // This ship is launched without a slot, so none of them owns it until it is forced into
        // the first.
        ActorLogicShip? star = null;
        ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_05, Allegiance.Player, ship => star = ship);
        Assert.True(_host.AdvanceUntil(() => star && Slots[0].GameShip, 10));
        var old = Slots[0].GameShip;

        Slots[0].ForceItemAlreadyInPlay(star!, ItemId.SHIP_05);
        _host.Advance(2);

        Assert.False(old);
        Assert.Equal((star, MergeSlotState.InPlay, ItemId.SHIP_05), (Slots[0].GameShip, Slots[0].State, star!.ShipId));
    }

    /// <summary>
    /// Both the gems and the video lead to the better ship, but only "Upgrade" costs anything.
    /// "Keep" leaves the ship that was in the crate.
    /// </summary>
    [Theory]
    [InlineData("Upgrade", ItemId.SHIP_05, 3)]
    [InlineData("Watch", ItemId.SHIP_05, 0)]
    [InlineData("Keep", ItemId.SHIP_01, 0)]
    public void A_timed_crate_waits_while_the_player_looks_at_its_offer_and_gives_the_chosen_ship(string button, ItemId ship, int price)
    {
        KnownShips.Unlock(ItemId.SHIP_09);
        double gems = Wallet.Gems;
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_01)!, CrateType.TIMED, Slots[2]);
        _host.Advance(1);

        _host.Tap("Slot 3");
        // Far longer than the 22 seconds after which an untouched timed crate is gone, so the open
        // offer must have stopped its time.
        _host.Advance(60);
        _host.Tap(button);
        _host.Advance(7);
        // Lets the same steps serve all three buttons, whether or not an ad came up.
        if (ScreenFakeAd.Instance!.IsShowing)
            _host.Tap("ScreenFakeAd/Close");
        _host.Advance(1);

        Assert.Equal((ship, gems - price), (Slots[2].MergeableObject?.ItemId, Wallet.Gems));
    }

    [Fact]
    public void After_a_hundred_seconds_a_free_crate_offers_a_better_ship()
    {
        KnownShips.Unlock(ItemId.SHIP_09);
        double start = Clock.RealTime;

        Assert.True(_host.AdvanceUntil(HasOffer, 200));
        // Leaves some room around the hundred seconds for the crate to arrive and for the steps of
        // the clock.
        Assert.InRange(Clock.RealTime - start, 98, 112);
    }

    [Fact]
    public void Where_there_are_no_ads_the_better_ship_lies_in_the_free_crate()
    {
        // Takes away the one system that the constructor connected. Single fails if there is any
        // other number.
        AdSystems.Disconnect(AdSystems.Systems.Single());
        KnownShips.Unlock(ItemId.SHIP_09);
        int given = 0;
        MergeBoard.BetterShipGiven += () => given++;

        // An offer ends the wait as well, so the wrong kind of crate fails at the check below
        // instead of using up the time.
        Assert.True(_host.AdvanceUntil(() => HasOffer() || given > 0, 200));
        Assert.Contains(Slots, static slot => slot.Crate is { Type: CrateType.STANDARD } && slot.MergeableObject?.ItemId == ItemId.SHIP_05);
    }

    /// <summary>Each look makes the wait begin anew.</summary>
    [Fact]
    public void Who_looks_into_a_menu_every_minute_and_a_half_is_offered_better_ships_all_the_same()
    {
        // Shorter than the wait of about a hundred seconds, so a wait that began in full after
        // each look would never end.
        const double secondsBetweenLooks = 90;
        KnownShips.Unlock(ItemId.SHIP_09);
        PlayersRank.Set(2);
        DailyGifts.Collect(OnceADay.Today, default);
        _host.Advance(secondsBetweenLooks);
        for (int look = 0; look < 3; look++)
        {
            _host.Tap("Tab GARAGE");
            _host.Advance(2);
            _host.Tap("Back");
            double start = Clock.RealTime;
            Assert.True(_host.AdvanceUntil(HasOffer, secondsBetweenLooks));
            // Fills up the rest, so the looks stay evenly spaced: after an offer at 30 seconds, 60
            // more pass.
            _host.Advance(start + secondsBetweenLooks - Clock.RealTime);
        }
    }

    [Fact]
    public void The_offer_of_a_timed_crate_is_soon_over()
    {
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_01)!, CrateType.TIMED, Slots[2]);
        // Keeps a new gift from landing in the slot. The crate that is already there still runs
        // out.
        MergeBoard.RequestDisableCrateGifts(true, this);

        _host.Advance(22);

        Assert.Equal(MergeSlotState.Empty, Slots[2].State);
    }

    /// <summary>Whether a crate offers a better ship. Always leaves room for the next one.</summary>
    private static bool HasOffer()
    {
        // Runs at each poll of AdvanceUntil, so asking changes the grid. The first two occupied
        // slots, those of the constructor, are spared.
        foreach (var slot in Slots.Where(slot => slot.IsOccupied).Skip(2))
            slot.ResetToEmpty();
        return Slots.Any(slot => slot.Crate is { Type: CrateType.TIMED });
    }
}
