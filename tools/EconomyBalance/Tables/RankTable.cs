using System.Text.Json.Nodes;
using static Quennarvolt.EconomyBalance.Tables.TableText;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>What a pilot's ranks need and bring. A merge gives 5 XP.</summary>
internal static class RankTable
{
    private const int Ranks = 301;
    private const int FirstShipsInPlay = 3;

    /// <summary>Last of the early ranks, which come one after the other, and each bring something for the next one.</summary>
    private const int LastEarlyRank = 9;
    private const int EarlyCrates = 2;

    /// <summary>From this rank on there is nothing to unlock any more: each fifth rank stands out instead.</summary>
    private const int MarksFrom = 25;

    /// <summary>Experience for most ranks: nearly every sitting brings one, for months. Only the last ones get longer.</summary>
    private const int CalmXp = 135;
    private const int LongFrom = 215;
    private const double LongGrowth = 1.0235;

    /// <summary>Experience for the first ranks.</summary>
    private static readonly int[] FirstXp = [0, 5, 10, 15, 20, 20, 45, 45, 45, 45, 45, 45, 50, 60, 80];

    private static readonly int[] RanksWithSlot = [2, 3, 4, 5, 6, 7, 8, 10, 12, 14, 16];

    /// <summary>Ranks that let one more ship fly.</summary>
    private static readonly int[] RanksWithShip = [3, 5, 7, 9, 11, 13, 15, 18, 21, 25, 30, 35];

    private static readonly Dictionary<int, string[]> Features = new()
    {
        [2] = ["PROFILE", "GARAGE"],
        [3] = ["SPY_SHIP", "QTE"],
        [4] = ["PREMIUM_STORE", "TRACK_SELECT"],
        [5] = ["UPGRADES", "ACHIEVEMENTS", "CARD_COLLECTION"],
        [6] = ["RACE_AREA", "QUICK_RACE"],
        [8] = ["PRINTER_ROOM"],
        [9] = ["CAREER", "SEASONS"],
        [10] = ["CHAMPIONSHIP"],
        [15] = ["EVENTS"],
        [18] = ["WEAPON_RESEARCH_LAB"],
    };

    public static JsonObject Make() =>
        new()
        {
            ["_unlockedByDefault"] = new JsonArray("HOME"),
            ["_maxLevel"] = Ranks,
            ["_levels"] = new JsonArray([.. Enumerable.Range(1, Ranks).Select(Rank)]),
        };

    private static JsonObject Rank(int rank) =>
        new()
        {
            ["_XP"] = XpOf(rank),
            ["_maxShipsInPlay"] = FirstShipsInPlay + RanksWithShip.Count(with => with <= rank),
            ["_unlockMergeSlot"] = RanksWithSlot.Contains(rank),
            ["_gemReward"] = GemsOf(rank),
            ["_powerCoreReward"] = ShardsOf(rank),
            ["_featuresToUnlock"] = new JsonArray([
                .. Features.GetValueOrDefault(rank, []).Select(static feature => JsonValue.Create(feature)),
            ]),
            ["_goldenCrateReward"] = CratesOf(rank),
            ["_uncommonPrinterReward"] = KeysOf(rank),
        };

    /// <summary>
    /// Grows with what the player owns by then: any rank pays for a fuse, each tenth one for something in the shop, and the last one for the
    /// dearest thing there.
    /// </summary>
    private static int GemsOf(int rank) =>
        rank switch
        {
            1 => 0,
            Ranks => 2500,
            > MarksFrom when rank % 10 == 0 => 10 + rank / 2,
            > MarksFrom when rank % 10 == 5 => 5 + rank / 5,
            > MarksFrom => 2 + rank / 20,
            _ => rank % 10 == 0 ? 10 : 3 + 2 * (rank % 2),
        };

    private static int ShardsOf(int rank) =>
        rank switch
        {
            < 8 => 0,
            Ranks => 1000,
            > MarksFrom => rank % 10 == 0 ? 5 + rank / 2 : 2 + rank / 10,
            _ => 4 + rank / 6,
        };

    private static int CratesOf(int rank) =>
        rank switch
        {
            < 3 or Ranks => 0,
            <= LastEarlyRank => EarlyCrates,
            _ => rank % 10 == 5 ? 1 : 0,
        };

    private static int KeysOf(int rank) =>
        rank switch
        {
            < 13 or Ranks => 0,
            >= MarksFrom when rank % 10 == 5 => 2,
            > MarksFrom => (rank - 13) % 6 == 0 ? 1 : 0,
            _ => (rank - 13) % 3 == 0 ? 1 : 0,
        };

    private static int XpOf(int rank) =>
        rank <= FirstXp.Length ? FirstXp[rank - 1] : (int)Nice(CalmXp * Math.Pow(LongGrowth, Math.Max(0, rank - LongFrom)), digits: 2);
}
