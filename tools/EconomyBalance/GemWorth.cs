/*
 * Reports what a gem brings through coins, time warps, cheers and ships, each turned into minutes
 * of earnings so that they compare. Make first plays an hour to count gems, then a whole regular
 * life, whose ShipFound event notes prices at the moment when each ship is found. Only after that
 * does it write the lines, from those notes and from the store's goods. CoinsFor and
 * CountQuickBuys work out purchases on copies of the prices and buy nothing in the game.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.EconomyBalance;

/// <summary>How much gems bring of what coins bring, too. All of it is counted in minutes in which all ships earn as much.</summary>
internal static class GemWorth
{
    private const double SecondsOfFirstHour = 60 * 60;
    private const double ShareOfRaces = 0.2;

    private static PremiumStoreItem[] Goods => GameData.Instance.PremiumStoreData.Items;

    /// <summary>
    /// The coin offer that costs the fewest gems, the yardstick for what a gem is worth in coins.
    /// The store must have at least one such offer.
    /// </summary>
    private static PremiumStoreItemEarningsForHours FewestCoins =>
        Goods.OfType<PremiumStoreItemEarningsForHours>().MinBy(static coins => coins.HCCost)!;

    public static IEnumerable<string> Make()
    {
        double gems = CountGemsOfFirstHour();
        var quickBuys = new List<string>();
        var ships = new List<GarageOffer>();
        using var life = new Life(Habits.Regular);
        // Must be attached before the life is played. Prices are taken inside the handler because
        // they hold only for that moment.
        life.ShipFound += newest =>
        {
            if (newest.Class == ShipClass.D)
                quickBuys.Add($"{newest.Number}: {CountQuickBuys(newest.Class, FewestCoins.Coins)}");
            // The ship below the newest is the one for sale. The first ship of a track has none
            // below it in its class, so it adds no offer.
            if (GameData.Instance.GetShipByNumber(newest.Number - 1) is { } forSale && forSale.Class == newest.Class)
                ships.Add(new(forSale, CoinsFor(forSale) / TableRewards.CoinsWithAllShips(minutes: 1)));
        };
        foreach (var _ in life.Live()) { }
        double minutesForGem = FewestCoins.Hours / (double)FewestCoins.HCCost;

        yield return $"{FewestCoins.HCCost} gems of coins buy so many ships with the button on the hub, when a ship is found: {string.Join(", ", quickBuys)}";
        yield return Text($"The first hour brings {gems:0} gems. As coins they are {gems * minutesForGem:0} minutes of all earnings.");
        yield return "";
        yield return "| minutes of all earnings for a gem | least | usual | most |";
        yield return "|---|---|---|---|";
        yield return Row(
            "coins",
            Goods.OfType<PremiumStoreItemEarningsForHours>().Select(static coins => coins.Hours / (double)coins.HCCost)
        );
        yield return Row(
            "time warps, without what they print",
            Goods.OfType<PremiumStoreItemTimeWarp>().Select(static warp => warp.Hours * 60.0 / warp.HCCost)
        );
        // Only what the cheer adds counts: a multiplier of 2 for 30 minutes is worth 30 minutes,
        // not 60.
        yield return Row(
            "cheers, without what is found or bought meanwhile",
            Goods.OfType<PremiumStoreItemEarningsBoost>().Select(static cheer => cheer.Minutes * (cheer.Multiplier - 1.0) / cheer.HCCost)
        );
        foreach (var track in ships.GroupBy(static offer => offer.Ship.Class))
            yield return Row($"ships, track {(int)track.Key + 1}", track.Select(static offer => offer.Minutes / offer.Ship.BaseGemCost));
        yield return "";
        yield return "A ship's price in gems, and for how many gems coins bring as much:";
        // Turns minutes back into gems: 30 minutes, at half a minute for a gem, are 60 gems.
        foreach (var track in ships.GroupBy(static offer => offer.Ship.Class))
            yield return string.Join(
                ", ",
                track.Select(offer => Text($"{offer.Ship.Number}: {offer.Ship.BaseGemCost} {offer.Minutes / minutesForGem:0}"))
            );
    }

    private static double CountGemsOfFirstHour()
    {
        using var host = new HeadlessHost(Life.Register);
        var takings = new Takings();
        new RegularPlayer(host, ShareOfRaces).Play(SecondsOfFirstHour);
        return GameData.Instance.InitialGems + takings.Gems;
    }

    private static int CountQuickBuys(ShipClass shipClass, double coins)
    {
        int count = 0;
        // With 250 coins, a price of 100 and a growth of 1.1, it buys at 100 and 110; the 40 coins
        // left don't pay 121, so the count is 2.
        for (
            double price = KnownShips.GetShipPurchaseCost(KnownShips.GetQuickBuyShip(shipClass));
            coins >= price;
            price *= KnownShips.PriceGrowth
        )
        {
            coins -= price;
            count++;
        }
        return count;
    }

    /// <summary>
    /// What the strength of a ship costs in coins, on the hub and in the garage, if each time the best offer is taken. Two of a ship make one of
    /// the next, so it is bought in pairs.
    /// </summary>
    private static double CoinsFor(Ship ship)
    {
        // Keys are strengths measured by the wanted ship: 1 for itself, 0.5 for the one below,
        // 0.25 for the next.
        var prices = GameData
            .Instance.ShipData.Ships.Where(other => other.Class == ship.Class && other.Number <= ship.Number && IsSoldForCoins(other))
            .ToDictionary(other => Math.Pow(2, other.Number - ship.Number), KnownShips.GetShipPurchaseCost);
        double coins = 0;
        // Strengths are powers of two, which a double holds exactly, so missing comes down to
        // exactly 0.
        for (double missing = 2; missing > 0; )
        {
            // Offers stronger than what is missing are left out. At prices of 300 for strength 1
            // and 100 for 0.5, with a growth of 1.1, four halves are bought for 464.1, so one ship
            // costs 232.05. MinBy throws if no offer fits, so some ship up to the wanted one must
            // be sold for coins.
            double strength = prices.Keys.Where(strength => strength <= missing).MinBy(strength => prices[strength] / strength);
            coins += prices[strength];
            prices[strength] *= KnownShips.PriceGrowth;
            missing -= strength;
        }
        return coins / 2;
    }

    /// <summary>
    /// The hub sells the quick buy ship whatever state the garage gives it.
    /// </summary>
    private static bool IsSoldForCoins(Ship ship) =>
        ship == KnownShips.GetQuickBuyShip(ship.Class) || GarageSlot.FindState(ship) == PurchasableState.CoinPurchase;

    private static string Row(string name, IEnumerable<double> minutes)
    {
        double[] sorted = [.. minutes.Order()];
        // Needs at least one value. Of an even count, the usual one is the upper of the middle
        // two: the third of four.
        return Text($"| {name} | {sorted[0]:0.00} | {sorted[sorted.Length / 2]:0.00} | {sorted[^1]:0.00} |");
    }

    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    /// <summary>The ship that the garage sells for gems when a newer one is found.</summary>
    /// <param name="Minutes">What the same strength costs in coins by then.</param>
    private readonly record struct GarageOffer(Ship Ship, double Minutes);
}
