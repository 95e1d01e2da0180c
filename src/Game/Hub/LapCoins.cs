/*
 * Pays coins by the level of the ship in a slot, as a swarm of icons from there, or at once if the
 * last swarm began too recently.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>A few coins for each lap, as a present for those who watch. They don't hide the ships, however many fly.</summary>
internal static class LapCoins
{
    private const float CoinsPerLapAndLevel = 0.25f;
    private const int MostIcons = 5;
    private const float SecondsBetweenSwarms = 1.5f;

    /// <summary>
    /// So low that the first payment after a reset gets a swarm.
    /// </summary>
    private static double _lastSwarm = double.MinValue;

    static LapCoins() => StaticState.OnReset(static () => _lastSwarm = double.MinValue);

    public static void Give(MergeSlot slot)
    {
        if (!ScreenHelper.HudOnTop || slot.MergeableObject is not { } ship)
            return;
        // Rounded up: level 1 gives 1 coin, level 5 gives 2.
        double coins = Math.Ceiling(ship.ItemLevel * CoinsPerLapAndLevel);
        if (Clock.RealTime - _lastSwarm < SecondsBetweenSwarms)
        {
            Rewards.GiveAtOnce(new(RewardKind.Coins, coins), RewardSource.IDLE_LAP);
            return;
        }
        // Laps paid at once leave this time alone, so frequent laps can't put off the next swarm.
        _lastSwarm = Clock.RealTime;
        var place = Elements.MiddleOf((InterfaceRect)slot.Transform);
        // Level 40 gives 10 coins, but 5 icons.
        Rewards.Give(RewardKind.Coins, coins, RewardSource.IDLE_LAP, place, InitialImpulse.Aside, (int)Math.Min(coins, MostIcons));
    }
}
