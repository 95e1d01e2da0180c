using System.Text.Json.Nodes;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Texts;
using static Quennarvolt.EconomyBalance.Tables.TableText;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>Sixty ships in five classes, one of each team in a class.</summary>
internal static class ShipTable
{
    /// <summary>Coins a second of the first ship. A merge turns two into a little more than two: always worth it, never a jump.</summary>
    private const double FirstIncome = 5;
    private const double IncomeGrowth = 2.2;

    /// <summary>
    /// Values of the first ship. They grow so that a ship wins 62 of a hundred races against the one a place behind it, 78 with two places
    /// between them, and 92 with four.
    /// </summary>
    private const double FirstStat = 95;
    private const double StatGrowth = 1.036;

    /// <summary>
    /// Number of ships in a row that share their colours: those of the plate behind a ship and of the one with its number, each with middle
    /// and edge.
    /// </summary>
    private const int ShipsOfColor = 4;

    private static readonly (string Panel, string PanelEdge, string Number, string NumberEdge)[] Colors =
    [
        ("566D98", "BEC9DB", "1F2631", "C5CFDF"),
        ("1DA15A", "A0DEC0", "0C3320", "AAE2C7"),
        ("0E83D5", "96D2F1", "062B3F", "A2D7F3"),
        ("3544EA", "AEB6F8", "151A43", "B7BEF9"),
        ("8231EA", "D2ABF8", "2B1343", "D7B5F9"),
        ("D52782", "F1A5D2", "3F102B", "F3AFD7"),
        ("EA3B1F", "F8B1A1", "43170D", "F9B9AB"),
        ("F1820D", "FBD295", "452B06", "FBD7A1"),
    ];

    private static readonly ClassCurve[] Classes =
    [
        new(ShipClass.D, GiftGap: 0.35, MostGiftGap: 6, FirstPrice: 100, PriceGrowth: 1.8, MostPrice: 260)
        {
            QuickBuy = [0, 0, 1, 1, 2, 3, 4, 5, 6, 7, 8, 9],
            GemPrices = [4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4],
        },
        new(ShipClass.C, GiftGap: 1, MostGiftGap: 9, FirstPrice: 100, PriceGrowth: 2.2, MostPrice: 27_000)
        {
            QuickBuy = [0, 0, 1, 1, 2, 2, 3, 3, 4, 5, 6, 7],
            GemPrices = [2, 3, 4, 5, 8, 16, 30, 60, 130, 200, 280, 400],
        },
        Late(ShipClass.B),
        Late(ShipClass.A),
        Late(ShipClass.S),
    ];

    public static JsonObject Make() =>
        new() { ["_ships"] = new JsonArray([.. Enumerable.Range(1, Classes.Length * TeamShips.All.Count).Select(Ship)]) };

    /// <summary>A class that brings most of its ships on its first day, and the last ones a day or more apart.</summary>
    private static ClassCurve Late(ShipClass shipClass) =>
        new(shipClass, GiftGap: 1, MostGiftGap: 11, FirstPrice: 1700, PriceGrowth: 2.9, MostPrice: 1.2e6)
        {
            QuickBuy = [0, 0, 1, 1, 1, 1, 1, 2, 3, 4, 4, 5],
            GemPrices = [14, 20, 30, 54, 100, 230, 800, 2000, 5000, 9000, 12_000, 16_000],
        };

    private static JsonObject Ship(int number)
    {
        var (index, place) = Math.DivRem(number - 1, TeamShips.All.Count);
        var curve = Classes[index];
        var team = TeamShips.All[place];
        double income = FirstIncome * Math.Pow(IncomeGrowth, number - 1);
        int gap = curve.GapOf(place);
        bool isLast = number == Classes.Length * TeamShips.All.Count;
        var (panel, panelEdge, plate, plateEdge) = Colors[(number - 1) / ShipsOfColor % Colors.Length];
        return new JsonObject
        {
            ["_name"] = $"{team.Name[0]}{team.Name[1..].ToLowerInvariant()} {team.Ships[index].Name}",
            ["_itemID"] = Id(number),
            ["_usedInGame"] = true,
            ["_itemLevel"] = number,
            ["_class"] = $"{curve.Class}",
            ["_team"] = $"{team.Team}",
            ["_color"] = ColorOf(ShipModels.DesignOf((ItemId)(number - 1)).Paint),
            ["_mergeData"] = isLast ? [] : new JsonArray(new JsonObject { ["_mergesWith"] = Id(number), ["_creates"] = Id(number + 1) }),
            ["_goldPerSecond"] = Nice(income),
            ["_baseCost"] = Nice(income * curve.SecondsFor(place)),
            ["_baseGemCost"] = curve.GemPrices[place],
            ["_levelQuickBuy"] = number - place + curve.QuickBuy[place],
            ["_levelFreeGift"] = number - gap,
            ["_statSpeed"] = Stat(team.Strengths.Speed),
            ["_statThrust"] = Stat(team.Strengths.Thrust),
            ["_statShield"] = Stat(team.Strengths.Shield),
            ["_statHandling"] = Stat(team.Strengths.Handling),
            ["_colorPanelMain"] = panel,
            ["_colorPanelEdge"] = panelEdge,
            ["_colorPanelLevelMain"] = plate,
            ["_colorPanelLevelEdge"] = plateEdge,
        };

        int Stat(int percentMore) => (int)Math.Round(FirstStat * Math.Pow(StatGrowth, number - 1) * (100 + percentMore) / 100);
    }

    /// <summary>The colour by which people call a ship that is painted so. White, grey and black give way to the second one.</summary>
    private static string ColorOf(ShipPaint paint)
    {
        var (r, g, b, _) = paint.Main;
        bool isColorful = Math.Max(r, Math.Max(g, b)) - Math.Min(r, Math.Min(g, b)) > 0.15f;
        return (isColorful ? paint.Main : paint.Second).ToRGBHash()[1..];
    }

    private static string Id(int number) => $"SHIP_{number:00}";
}
