using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Services.Monetisation.Ads;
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
        MergeGrid.Of(eTrackID.VEXHOLT)[0] = new(eItemID.SHIP_09, eMergeSlotState.FULL);
        MergeGrid.Of(eTrackID.VEXHOLT)[1] = new(eItemID.SHIP_02, eMergeSlotState.INPLAY);
        ProjectGDPRFacade.GiveConsent();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenHelper._pHudOnTop));
    }

    private static MergeSlot[] Slots => MergeManager._pInstance!._mergeSlots;

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Every_ship_flies_laps_that_pay_by_its_level()
    {
        MergeManager.RequestDisableCrateGifts(true, this);
        _host.AdvanceUntil(() => Slots[0]._pGameShip && Slots[1]._pGameShip, 10);
        int owed = 0;
        int paid = 0;
        Slots[0]._pGameShip!._OnMergeModeLapCompleted += _ => owed += 3;
        Slots[1]._pGameShip!._OnMergeModeLapCompleted += _ => owed += 1;
        ControllerCurrency._OnGained += (amount, _, _) => paid += amount == 1 ? 1 : 0;

        Assert.True(_host.AdvanceUntil(() => owed >= 8, 100));
        _host.Advance(1);

        Assert.Equal(owed, paid);
    }

    [Fact]
    public void A_dragged_ship_leaves_the_track_and_flies_again_from_its_new_place()
    {
        _host.AdvanceUntil(() => Slots[1]._pGameShip, 5);
        var flying = Slots[1]._pGameShip!;

        _host.Drag("Slot 2", onto: "Slot 4");

        Assert.False(flying);
        Assert.Equal((eMergeSlotState.EMPTY, eMergeSlotState.INPLAY), (Slots[1]._pState, Slots[3]._pState));
        Assert.True(_host.AdvanceUntil(() => Slots[3]._pGameShip, 5));
        Assert.Equal(eItemID.SHIP_02, Slots[3]._pGameShip!._pMergeItemId);
    }

    [Fact]
    public void A_ship_called_back_before_it_left_its_tube_never_flies_nor_keeps_others_waiting()
    {
        for (int i = 0; i < 10; i++)
        {
            _host.Drag("Slot 2", onto: "Slot 4", seconds: 0.05);
            _host.Drag("Slot 4", onto: "Slot 2", seconds: 0.05);
        }

        Assert.True(_host.AdvanceUntil(() => Slots[0]._pGameShip && Slots[1]._pGameShip, 1.2));
        _host.Advance(5);
        Assert.Equal(2, World.FindAll<ActorLogicShip>().Length);
    }

    [Fact]
    public void A_ship_that_flies_already_can_take_the_place_of_the_slots_own()
    {
        ActorLogicShip? star = null;
        ControllerSpawning.ScheduleShipSpawn(eItemID.SHIP_05, eAllegiance.PLAYER, ship => star = ship);
        _host.AdvanceUntil(() => star && Slots[0]._pGameShip, 10);
        var old = Slots[0]._pGameShip;

        Slots[0].ForceItemAlreadyInPlay(star!, eItemID.SHIP_05);
        _host.Advance(2);

        Assert.False(old);
        Assert.Equal((star, eMergeSlotState.INPLAY, eItemID.SHIP_05), (Slots[0]._pGameShip, Slots[0]._pState, star!._pMergeItemId));
    }

    [Theory]
    [InlineData("Upgrade", eItemID.SHIP_06, 3)]
    [InlineData("Watch", eItemID.SHIP_06, 0)]
    [InlineData("Keep", eItemID.SHIP_01, 0)]
    public void A_timed_crate_waits_while_the_player_looks_at_its_offer_and_gives_the_chosen_ship(string button, eItemID ship, int price)
    {
        ControllerProgression.UnlockShip(9);
        double gems = ControllerCurrency._pGems;
        MergeManager._pInstance!.AddCrate(1, eCrateType.TIMED, Slots[2]);
        _host.Advance(1);

        _host.Tap("Slot 3");
        _host.Advance(60);
        _host.Tap(button);
        _host.Advance(7);
        if (ScreenFakeAd._pInstance!._pIsShowing)
            _host.Tap("ScreenFakeAd/Close");
        _host.Advance(1);

        Assert.Equal((ship, gems - price), (Slots[2]._pMergeableObject?._pItemID, ControllerCurrency._pGems));
    }

    [Fact]
    public void After_three_minutes_a_free_crate_offers_a_better_ship()
    {
        ControllerProgression.UnlockShip(9);
        double start = Clock.RealTime;

        Assert.True(_host.AdvanceUntil(HasOffer, 200));
        Assert.InRange(Clock.RealTime - start, 170, 190);

        static bool HasOffer()
        {
            foreach (var slot in Slots.Where(slot => slot._pIsOccupied).Skip(2))
                slot.ResetToEmpty();
            return Slots.Any(slot => slot._pCrate is { _pType: eCrateType.TIMED });
        }
    }

    [Fact]
    public void The_offer_of_a_timed_crate_is_soon_over()
    {
        MergeManager._pInstance!.AddCrate(1, eCrateType.TIMED, Slots[2]);
        MergeManager.RequestDisableCrateGifts(true, this);

        _host.Advance(22);

        Assert.Equal(eMergeSlotState.EMPTY, Slots[2]._pState);
    }
}
