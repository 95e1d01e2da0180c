/*
 * Turns the game's global progress into short texts and reports those that weren't there before.
 * Each reading builds the whole list anew, and the set of known texts lets through only what it
 * hasn't held yet. The text itself is therefore the identity of a piece of news: two things with
 * the same wording count as one.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.EconomyBalance;

/// <summary>Tells what the player has for the first time.</summary>
internal sealed class PlayersNews
{
    /// <summary>
    /// Filled on creation, so what the player has by then is never news. FindAll reads the running
    /// game, which is why Life creates its host first.
    /// </summary>
    private readonly HashSet<string> _known = [.. FindAll()];

    /// <summary>What the player has got for the first time since the last call.</summary>
    public string[] Read() => [.. FindAll().Where(_known.Add)];

    private static IEnumerable<string> FindAll()
    {
        // Ranks start at 2, as everybody has the first: rank 4 gives 2, 3 and 4, rank 1 gives
        // none.
        var table = GameData.Instance;
        var ranks = Enumerable.Range(2, PilotProgress.PlayerLevel - 1).Select(table.LevelData.GetLevel);
        var tracks = table.TrackData.Tracks.Where(static track => OpenTracks.IsTrackOpen(track.Id));
        var ships = table.ShipData.Ships.Where(static ship => KnownShips.IsUnlocked(ship.ItemId));
        var beaten =
            from cup in table.ChampionshipData.Cups.Index()
            from race in cup.Item.Races
            where CupProgress.GetRaceWon(cup.Item.Id, race.IndexInCup)
            select race.IsBoss ? $"cup {cup.Index + 1} won" : $"pilot {race.Opponent.Name} beaten in {cup.Item.Name}";
        // Index 0 stands for rank 2, hence the offset. A ship of level 3 gives two texts, for
        // levels 2 and 3, so levels gained between two readings are all told.
        return
        [
            .. ranks.Select((rank, index) => string.Join(" with ", [$"rank {index + 2}", .. rank.FeaturesToUnlock])),
            .. tracks.Select(static track => $"track {track.Name}"),
            .. ships.Select(static ship => $"ship {ship.Number}"),
            .. beaten,
            .. Enum.GetValues<CardId>().Where(CollectedCards.HasUnlockedCard).Select(static card => $"card {card}"),
            .. OwnedWeapon.All().Select(static weapon => $"{(Rarity)(weapon.Level - 1)} {weapon.Type}"),
            .. ships.SelectMany(static ship =>
                Enumerable
                    .Range(2, ShipUpgrades.GetShipLevel(ship.ItemId) - 1)
                    .Select(level => $"{ship.TeamAndModel} upgraded to {ship.Class}{level}")
            ),
            .. PlayersPrinters
                .Printers.Where(static printer => printer.Phase != PrinterPhase.Locked)
                .Select((_, index) => $"printer {index + 1}"),
        ];
    }
}
