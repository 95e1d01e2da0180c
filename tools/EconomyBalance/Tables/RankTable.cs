using System.Text.Json.Nodes;
using static Quennarvolt.EconomyBalance.Tables.TableText;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>What a pilot's ranks need and bring. A merge gives 5 XP.</summary>
internal static class RankTable
{
    private const int Ranks = 100;
    private const int FirstShipsInPlay = 3;

    /// <summary>From this rank on the need hardly grows, so that ranks come in every other sitting.</summary>
    private const int CalmFrom = 25;
    private const double Growth = 1.075;
    private const double CalmGrowth = 1.01;

    /// <summary>Whoever is there has nearly all ships. The last ranks are for weeks.</summary>
    private const int LongFrom = 60;
    private const double LongGrowth = 1.03;

    /// <summary>From this rank on there is nothing to unlock any more: each fifth rank stands out instead.</summary>
    private const int MarksFrom = 25;

    private static readonly int[] FirstXp = [0, 10, 20, 20, 30, 35, 35, 40, 60, 65, 75, 90, 95, 130, 130, 130, 160, 180, 220, 280];

    private static readonly int[] RanksWithSlot = [2, 3, 4, 5, 6, 7, 8, 10, 12, 14, 16];

    /// <summary>One more ship may fly; the best do.</summary>
    private static readonly int[] RanksWithShip = [3, 5, 7, 9, 11, 13, 15, 18, 21, 25, 30, 35];

    private static readonly Dictionary<int, string[]> Features = new()
    {
        [3] = ["PROFILE"],
        [4] = ["RACE_AREA", "QUICK_RACE"],
        [5] = ["GARAGE"],
        [6] = ["SPY_SHIP"],
        [7] = ["QTE"],
        [8] = ["PREMIUM_STORE"],
        [9] = ["TRACK_SELECT", "UPGRADES"],
        [10] = ["ACHIEVEMENTS"],
        [11] = ["CARD_COLLECTION"],
        [12] = ["PRINTER_ROOM"],
        [13] = ["CAREER", "SEASONS"],
        [14] = ["CHAMPIONSHIP"],
        [15] = ["EVENTS"],
        [18] = ["WEAPON_RESEARCH_LAB"],
    };

    public static JsonObject Make() =>
        new()
        {
            ["_unlockedByDefault"] = new JsonArray("HOME"),
            ["_maxLevel"] = Ranks + 1,
            ["_levels"] = new JsonArray([.. Enumerable.Range(1, Ranks).Select(Rank)]),
        };

    private static JsonObject Rank(int rank)
    {
        bool isGemMark = rank > MarksFrom && rank % 10 == 0;
        bool isCrateMark = rank >= MarksFrom && rank % 10 == 5;
        return new JsonObject
        {
            ["_XP"] = XpOf(rank),
            ["_maxShipsInPlay"] = FirstShipsInPlay + RanksWithShip.Count(with => with <= rank),
            ["_unlockMergeSlot"] = RanksWithSlot.Contains(rank),
            ["_gemReward"] = rank == 1 ? 0 : rank == Ranks ? 500 : isGemMark ? rank * 3 / 2 : rank % 10 == 0 ? 10 : rank % 2 == 0 ? 3 : 5,
            ["_powerCoreReward"] = rank < 8 ? 0 : rank == Ranks ? 500 : isGemMark ? rank : 4 + rank / 6,
            ["_featuresToUnlock"] = new JsonArray([.. Features.GetValueOrDefault(rank, []).Select(static feature => JsonValue.Create(feature))]),
            ["_goldenCrateReward"] = isCrateMark ? 2 + rank / 15 : rank >= 5 && rank % 2 == 1 ? 1 : 0,
            ["_uncommonPrinterReward"] = isCrateMark ? 1 + rank / 20 : rank >= 13 && (rank - 13) % 3 == 0 ? 1 : 0,
        };
    }

    private static int XpOf(int rank)
    {
        if (rank <= FirstXp.Length)
            return FirstXp[rank - 1];
        double steep = Math.Pow(Growth, Math.Min(rank, CalmFrom) - FirstXp.Length);
        return (int)Nice(FirstXp[^1] * steep * Math.Pow(CalmGrowth, Math.Clamp(rank - CalmFrom, 0, LongFrom - CalmFrom)) * Math.Pow(LongGrowth, Math.Max(0, rank - LongFrom)), digits: 2);
    }
}
