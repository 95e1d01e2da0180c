/*
 * Pays coins for the ship in a merge slot, but only while the hub is uncovered and that ship earns
 * on the track.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>A few coins for each lap, as a present for those who watch.</summary>
internal static class LapCoins
{
    private const float CoinsPerLapAndShipNumber = 0.25f;

    public static void Give(MergeSlot slot)
    {
        if (!ScreenStack.IsHubUncovered || slot is not { MergeableObject: { } ship, GameShip.ActorDataShip.EarnsCoinsOnMergeTrack: true })
            return;
        // Rounded up, so the lowest ship still brings something: ship 1 gives 0.25, paid as 1, and
        // ship 5 gives 1.25, paid as 2.
        int coins = (int)MathF.Ceiling(ship.Number * CoinsPerLapAndShipNumber);
        var place = Elements.MiddleOf(slot.Rect);
        Rewards.Give(RewardKind.Coins, coins, RewardSource.IDLE_LAP, place, InitialImpulse.Small, icons: coins);
    }
}
