/*
 * Checks that nothing shifts or covers the ships while the player handles them. The constructor
 * sets rank, grid and known ships before the hub starts, leaving one of eight slots empty and no
 * two ships alike. Tests then raise the rank or drop a prize, go on dragging by finger or by keys,
 * and expect the extra column or the page only after the hands have come to rest.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Tests.Hub;

/// <summary>What the player has in hand, or is reaching for, stays there.</summary>
public sealed class HandsOnShipsTests : IDisposable
{
    /// <summary>From one ship to the next.</summary>
    private const double SecondsToReach = 0.7;

    private const int Slots = 8;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public HandsOnShipsTests()
    {
        _host.Resize(1600, 900);
        // Eight slots in three columns. The next one needs a fourth.
        PlayersRank.Set(5);
        // Slot 1 gets SHIP_08, slot 2 SHIP_07 and so on down to SHIP_02 in slot 7. Being all
        // different they swap when dragged, and do not merge.
        for (int slot = 0; slot < Slots - 1; slot++)
            MergeGrid.Of(TrackId.VEXHOLT)[slot] = new(ItemId.SHIP_08 - slot, MergeSlotState.Full);
        for (var ship = ItemId.SHIP_01; ship <= ItemId.SHIP_09; ship++)
            KnownShips.Unlock(ship);
        _host.StartOnHub();
        // A daily gift that is never due, so that its page cannot open over the slots.
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        // A crate would land in the empty slot and change what can be taken.
        MergeBoard.RequestDisableCrateGifts(true, this);
        _host.Advance(3);
    }

    private Vector2[] Places => [.. Enumerable.Range(1, Slots).Select(slot => _host.MiddleOf($"Slot {slot}"))];

    /// <summary>
    /// With three columns slot 4 starts the second row. It is level with slot 1 only once there are
    /// four.
    /// </summary>
    private bool IsWide => MathF.Abs(_host.MiddleOf("Slot 1").Y - _host.MiddleOf("Slot 4").Y) < 1;

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_grid_gets_another_column_only_when_the_hands_rest(bool byKeys)
    {
        var before = Places;
        // Rank 6 brings the ninth slot, for which three columns no longer do.
        PlayersRank.Set(6);
        for (int swap = 0; swap < 6; swap++)
        {
            if (byKeys)
                DragByKeys();
            else
                _host.Drag("Slot 1", onto: "Slot 2");
            // The pause is as long as a hand needs from ship to ship, and must not count as rest.
            // Places compares the screen positions of all eight slots.
            _host.Advance(SecondsToReach);
            Assert.Equal(before, Places);
        }
        Assert.True(_host.AdvanceUntil(() => IsWide, 3));
    }

    [Fact]
    public void Who_never_rests_gets_another_column_while_there_is_nothing_to_take()
    {
        PlayersRank.Set(6);
        MakePair();
        // Half a minute of taps, one every 0.7 seconds, makes 43 of them. The grid must hold still
        // because the pair could be merged.
        Hurry(seconds: 30);
        Assert.False(IsWide, "The pair may be what the player reaches for");
        // The merge leaves nothing to take, so further taps no longer hold the column back.
        _host.Drag("Slot 1", onto: "Slot 2");
        Hurry(seconds: 5);
        Assert.True(IsWide);

        void Hurry(double seconds)
        {
            for (double passed = 0; passed < seconds; passed += SecondsToReach)
            {
                _host.TapAt(new(400, 450));
                _host.Advance(SecondsToReach);
            }
        }
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void A_page_waits_for_a_hand_that_is_on_its_way_to_a_ship(bool byKeys, bool isRank)
    {
        MakePair();
        // The tap shows that the player is active just before the page falls due.
        _host.TapAt(new(400, 450));
        if (byKeys)
            GoToFirstSlot();
        if (isRank)
            PilotProgress.SetPlayerLevel(6);
        else
            GoldenShipPrize.Drop(new(RewardKind.Coins, 1000));
        // The hand is still on its way to the ship, so the page has to wait. The drag then takes
        // about three seconds more, and the page may come only after the merge.
        _host.Advance(SecondsToReach);
        bool isMerged = false;
        MergeSlot.MergeStarted += _ => isMerged = true;
        if (byKeys)
            DragByKeys();
        else
            _host.DragFromTo(_host.MiddleOf("Slot 1"), _host.MiddleOf("Slot 2"), seconds: 3);
        Assert.True(isMerged);
        Assert.True(ScreenStack.IsHubUncovered);
        Assert.True(_host.AdvanceUntil(static () => !ScreenStack.IsHubUncovered, 3));
    }

    /// <summary>The first two ships can be merged, and nothing else then.</summary>
    private static void MakePair() => MergeGrid.Of(TrackId.VEXHOLT)[1] = new(ItemId.SHIP_08, MergeSlotState.Full);

    private void GoToFirstSlot()
    {
        Focus.Current = Elements.Find("Slot 1")!.Get<Control>();
        // A key press is needed when the focus is not shown yet. The check below makes sure that
        // it did not move the focus off the slot.
        if (!Focus.IsShown)
            _host.Press(Key.Up);
        Assert.Equal("Slot 1", Focus.Current!.Name);
    }

    /// <summary>Takes the first ship up, holds it for a while and drops it on the second.</summary>
    private void DragByKeys()
    {
        GoToFirstSlot();
        _host.Press(Key.Confirm);
        // Three seconds without input is as long as the grid may take to change at rest, so a ship
        // in hand has to count as activity.
        _host.Advance(3);
        _host.Press(Key.Right);
        _host.Press(Key.Confirm);
    }
}
