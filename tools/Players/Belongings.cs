/*
 * Turns the player's current state into lines of text, so that two snapshots can be compared as
 * plain strings. Money and Goods read the live game state on each call and keep nothing, so a
 * snapshot has to be taken before the change it is compared with. Goods gets its line for each
 * track from Ships. A printer's line tells only whether it is locked, so a change between two
 * other phases doesn't show.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Players;

/// <summary>All that a player has, in words that can be compared.</summary>
public static class Belongings
{
    /// <summary>Currencies, without coins: those come all the time.</summary>
    public static string[] Money() =>
        [
            FormattableString.Invariant($"{Wallet.Gems:R} gems"),
            $"{Wallet.Shards} shards",
            $"rank {PilotProgress.PlayerLevel} with {PilotProgress.PlayerXp} XP",
        ];

    /// <summary>Everything else.</summary>
    public static string[] Goods() =>
        [
            .. Enum.GetValues<Rarity>().Select(static rarity => $"{Wallet.GetNumPrinterKeys(rarity)} keys {rarity}"),
            .. Enum.GetValues<StatTier>().Select(static tier => $"{RaceBoosts.GetNumBoosts(tier)} boosts {tier}"),
            .. GameData.Instance.TrackData.Tracks.Select(static track =>
                $"{track.Id}: {string.Join(' ', Ships(track.Id).Select(static ship => (int)ship + 1))}"
            ),
            .. OwnedWeapon.All().CountBy(static weapon => weapon).Select(static weapons => $"{weapons.Value} {weapons.Key}"),
            .. GameData.Instance.ShipData.Ships.Select(static ship =>
                $"{ship.ItemId} level {ShipUpgrades.GetShipLevel(ship.ItemId)}, bought {KnownShips.GetShipPurchaseCount(ship.ItemId)} times"
            ),
            .. PlayersPrinters.Printers.Select(static printer => $"{printer.Name} {printer.Key} {printer.Phase is PrinterPhase.Locked}"),
            $"{CollectedCards.UnlockedCount} cards, {CupProgress.GetTotalRacesWon()} races won",
        ];

    /// <summary>
    /// Yields one item for each slot, in slot order, so a ship that moves to another slot changes
    /// the result. The query is lazy and reads the grid while it is enumerated: a result kept for
    /// later shows the slots as they are then. Goods joins it at once, where items with the values
    /// 0 and 4 become "1 5".
    /// </summary>
    public static IEnumerable<ItemId> Ships(TrackId track) =>
        Enumerable.Range(0, MergeGrid.NumSlots).Select(slot => MergeGrid.Of(track)[slot].Item);
}
