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
    /// Price of the first ship in gems. Gems save minutes early and days late, so prices grow with the places between free crate and newest
    /// ship.
    /// </summary>
    private const double FirstGemPrice = 6;
    private const double GemPriceGrowth = 1.67;
    private const double MostGems = 610;

    /// <summary>
    /// Lowest price in gems after the first track. Who comes to a new one has a hundred gems: they are a push there, and not seven ships in a row.
    /// </summary>
    private const double LeastGemsLater = 30;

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
        new(ShipClass.D, GiftGap: 0.35, BuyAhead: 2, FirstPrice: 100, PriceGrowth: 1.25, MostPrice: 260),
        new(ShipClass.C, GiftGap: 0.75, BuyAhead: 1, FirstPrice: 80, PriceGrowth: 3, MostPrice: 600) { ShipsAtFirstPrice = 3 },
        new(ShipClass.B, GiftGap: 1, BuyAhead: 1, FirstPrice: 1500, PriceGrowth: 1.8, MostPrice: 4500),
        new(ShipClass.A, GiftGap: 1, BuyAhead: 1, FirstPrice: 1500, PriceGrowth: 1.8, MostPrice: 6400),
        // The last ship of all may take its time. Quick buy comes to each ship one place later for that, when more is earned: less of that time
        // makes the same prices.
        new(ShipClass.S, GiftGap: 1, BuyAhead: 1, FirstPrice: 1500, PriceGrowth: 1.8, MostPrice: 2700) { MostGap = 10 },
    ];

    public static JsonObject Make() =>
        new() { ["_ships"] = new JsonArray([.. Enumerable.Range(1, Classes.Length * TeamShips.All.Count).Select(Ship)]) };

    private static JsonObject Ship(int number)
    {
        var (index, place) = Math.DivRem(number - 1, TeamShips.All.Count);
        var curve = Classes[index];
        var team = TeamShips.All[place];
        double income = FirstIncome * Math.Pow(IncomeGrowth, number - 1);
        int gap = curve.GapOf(place);
        double leastGems = curve.Class == ShipClass.D ? FirstGemPrice : LeastGemsLater;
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
            ["_baseCost"] = Nice(EarningsAtPurchase() * curve.SecondsFor(place)),
            ["_baseGemCost"] = (int)Nice(Math.Clamp(FirstGemPrice * Math.Pow(GemPriceGrowth, gap), leastGems, MostGems), digits: 2),
            ["_levelQuickBuy"] = number - place + curve.QuickBuyAt(place),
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

        // On the first track these are the earnings of the ship itself: quick buy moves on with each new ship. Later it stays with one for
        // days, so a ship's price is made for the income of the day on which quick buy comes to it. Before that day the garage has it for
        // no less.
        double EarningsAtPurchase()
        {
            if (curve.Class == ShipClass.D)
                return income;
            int newest = Enumerable.Range(place, int.MaxValue - place).First(newest => curve.QuickBuyAt(newest) >= place);
            return income * Math.Pow(IncomeGrowth, newest - place);
        }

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
