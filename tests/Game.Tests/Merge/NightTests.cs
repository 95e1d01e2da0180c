/*
 * Interrupts a merge, a drag or a delivery with eight hours of absence and checks what the ships
 * have earned meanwhile. The constructor lays two SHIP_09 on the grid before the hub starts and
 * holds free crates back, so that no other ship earns. Each test then begins something and passes
 * SleepAndCount the numbers of the ships that should be paid for. It runs once with a restart and
 * once with the game just put away.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>What the player does last before going to bed, and what has come of it in the morning.</summary>
public sealed class NightTests : IDisposable
{
    private const int Hours = 8;

    private readonly HeadlessHost _host = new(GameContent.Register);

    public NightTests()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = MergeGrid.Of(TrackId.VEXHOLT)[1] = new(ItemId.SHIP_09, MergeSlotState.InPlay);
        _host.StartOnHub();
        MergeBoard.RequestDisableCrateGifts(true, this);
        _host.Advance(2);
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_ships_that_were_being_merged_earn_as_the_new_one(bool isQuit)
    {
        _host.Drag("Slot 1", onto: "Slot 2");
        Assert.Equal(MergeSlotState.Merging, MergeBoard.Instance!.MergeSlots[1].State);
        SleepAndCount(isQuit, 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ship_under_the_finger_earns_like_the_others(bool isQuit)
    {
        var finger = _host.MiddleOf("Slot 1");
        // The finger moves one unit to the right each time it is read, until the board takes it
        // for a drag.
        InterfaceEvents.TouchSource = () => (finger += Vector2.UnitX, true);
        Assert.True(_host.AdvanceUntil(() => MergeBoard.Instance!.Dragging));
        SleepAndCount(isQuit, 9, 9);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ship_that_was_just_delivered_earns_too(bool isQuit)
    {
        MergeBoard.Instance!.AddCrate(GameData.Instance.GetShipData(ItemId.SHIP_08)!, CrateType.GOLD);
        SleepAndCount(isQuit, 9, 9, 8);
    }

    private void SleepAndCount(bool isQuit, params int[] ships)
    {
        if (isQuit)
        {
            _host.Restart(TimeSpan.FromHours(Hours));
            _host.StartOnHub();
        }
        else
        {
            _host.PutAway(TimeSpan.FromHours(Hours));
        }
        double rate =
            ships.Sum(number => GameData.Instance.GetShipByNumber(number)!.GoldPerSecond) * GameData.Instance.OfflineEarningsMultiplier;
        // The merge may have completed an achievement, which raises the income.
        rate *= 1 + Earnings.BonusOfTrack.Call(TrackId.VEXHOLT);
        // Turns the earnings back into hours: divided by the rate per second and by 3600 they must
        // give 8, within 0.01. A ship left out or counted twice would shift the result.
        Assert.Equal(Hours, GridIncome.Instance.OfflineEarnings / rate / 3600, 0.01);
    }
}
