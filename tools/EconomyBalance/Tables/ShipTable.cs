using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using static Quennarvolt.EconomyBalance.Tables.TableText;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>Sixty ships in five classes, one of each team in a class.</summary>
internal static class ShipTable
{
    /// <summary>Coins a second of the first ship. A merge turns two into a little more than two: always worth it, never a jump.</summary>
    private const double FirstIncome = 5;
    private const double IncomeGrowth = 2.2;

    /// <summary>The free crate lies so many places below the newest ship at most: else the last two ships of a class take days each.</summary>
    private const int MostGap = 9;

    /// <summary>For the first ships of a class it falls back one place a ship, then by the class's share of a place.</summary>
    private const int ShipsWithFullGap = 4;

    /// <summary>Quick buy, golden and timed crates lie so many places above the free crate: each is worth four of it.</summary>
    private const int BuyAhead = 2;

    /// <summary>A ship that is two better gains 0.75 s a lap, about 73 % of the races; four to five better 90 %.</summary>
    private const double FirstStat = 150;
    private const double StatGrowth = 1.026;

    /// <summary>Gems save minutes early and days late: the growth is that of a place between free crate and newest ship.</summary>
    private const double FirstGemPrice = 6;
    private const double GemPriceGrowth = 1.67;

    /// <summary>Four ships in a row share them: the plate behind a ship and the one with its level, each with middle and edge.</summary>
    private const int ShipsOfColour = 4;

    private static readonly (string Panel, string PanelEdge, string Level, string LevelEdge)[] Colours =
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

    /// <summary>Each further ship that quick buy never offers costs so many times more, or coins would replace the crates.</summary>
    private const double PriceGrowthBeyondQuickBuy = 10;

    /// <summary>
    /// The share of a place by which the free crate falls back: one place doubles the crates that a new ship needs, so this is the
    /// calendar. Prices are seconds of income: that of the class's first ship, the growth a place, and the most.
    /// </summary>
    private static readonly (ShipClass Class, double GiftGap, double FirstPrice, double PriceGrowth, double MostPrice)[] Classes =
    [
        (ShipClass.D, 0.35, 45, 1.9, 300),
        (ShipClass.C, 0.8, 120, 1.3, 200),
        (ShipClass.B, 1, 500, 1.8, 1500),
        (ShipClass.A, 1, 500, 1.8, 2500),
        (ShipClass.S, 1, 500, 1.8, 2500),
    ];

    public static JsonObject Make() => new() { ["_ships"] = new JsonArray([.. Enumerable.Range(1, Classes.Length * Teams.All.Length).Select(Ship)]) };

    private static JsonObject Ship(int level)
    {
        var (index, place) = Math.DivRem(level - 1, Teams.All.Length);
        var (shipClass, giftGap, firstPrice, priceGrowth, mostPrice) = Classes[index];
        var team = Teams.All[place];
        double income = FirstIncome * Math.Pow(IncomeGrowth, level - 1);
        int gap = GapOf(place, giftGap);
        bool isLast = level == Classes.Length * Teams.All.Length;
        var (panel, panelEdge, plate, plateEdge) = Colours[(level - 1) / ShipsOfColour % Colours.Length];
        return new JsonObject
        {
            ["_name"] = $"{team.Name} {team.Ships[index]}",
            ["_itemID"] = Id(level),
            ["_usedInGame"] = true,
            ["_itemLevel"] = level,
            ["_class"] = $"{shipClass}",
            ["_team"] = $"{team.Id}",
            ["_mergeData"] = isLast ? [] : new JsonArray(new JsonObject { ["_mergesWith"] = Id(level), ["_creates"] = Id(level + 1) }),
            ["_goldPerSecond"] = Nice(income),
            ["_baseCost"] = Nice(EarningsAtPurchase() * Math.Min(firstPrice * Math.Pow(priceGrowth, place), mostPrice)),
            ["_baseGemCost"] = (int)Nice(FirstGemPrice * Math.Pow(GemPriceGrowth, gap), digits: 2),
            ["_levelQuickBuy"] = level - place + QuickBuyAt(place, giftGap),
            ["_levelFreeGift"] = level - gap,
            ["_statSpeed"] = Stat(team.Speed),
            ["_statThrust"] = Stat(team.Thrust),
            ["_statShield"] = Stat(team.Shield),
            ["_statHandling"] = Stat(team.Handling),
            ["_colourPanelMain"] = panel,
            ["_colourPanelEdge"] = panelEdge,
            ["_colourPanelLevelMain"] = plate,
            ["_colourPanelLevelEdge"] = plateEdge,
        };

        // Of the ship itself on the first track, where quick buy moves on with each new ship. Later it stays with one for days: a ship's
        // price is made for the income of the day on which quick buy comes to it. Before that day the garage has it for no less.
        double EarningsAtPurchase()
        {
            if (shipClass == ShipClass.D)
                return income;
            int newest = Enumerable.Range(place, int.MaxValue - place).First(newest => QuickBuyAt(newest, giftGap) >= place);
            return income * Math.Pow(IncomeGrowth, newest - place) * Math.Pow(PriceGrowthBeyondQuickBuy, Math.Max(0, newest - Teams.All.Length + 1));
        }

        int Stat(int percentMore) => (int)Math.Round(FirstStat * Math.Pow(StatGrowth, level - 1) * (100 + percentMore) / 100);
    }

    /// <summary>How far the free crate lies below the newest ship.</summary>
    private static int GapOf(int newest, double giftGap) =>
        Math.Min(MostGap, Math.Min(newest, ShipsWithFullGap) + (int)(Math.Max(0, newest - ShipsWithFullGap) * giftGap));

    /// <summary>
    /// Its place in the class, as that of the newest ship. The first ships come so quickly that it moves on with every other one:
    /// the player's income has to follow.
    /// </summary>
    private static int QuickBuyAt(int newest, double giftGap)
    {
        int gift = newest - GapOf(newest, giftGap);
        return Math.Max(gift, Math.Min(gift + BuyAhead, newest < ShipsWithFullGap ? newest / 2 : newest - 1));
    }

    private static string Id(int level) => $"SHIP_{level:00}";
}
