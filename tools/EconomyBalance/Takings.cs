using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.EconomyBalance;

/// <summary>Adds up what a player gets from now on.</summary>
internal sealed class Takings
{
    public Takings()
    {
        Wallet.Gained += (amount, currency, _) => Add(currency, amount);
        Wallet.Spent += (amount, currency, reason) =>
            Worth -= reason == Wallet.CurrencySpendReason.PREMIUM_STORE_PURCHASE ? amount * PriceOf(currency) : 0;
        Wallet.PrinterCardAdded += rarity =>
        {
            Keys++;
            Worth += Shop.GetPrinterKey(rarity)!.HCCost;
        };
        OwnedWeapons.WeaponsAdded += (type, level, count) =>
        {
            Weapons += count;
            Worth += count * Shop.FindWeapon(type, (Rarity)(level - 1))!.HCCost;
        };
    }

    /// <summary>Minutes in which all ships earn as many coins.</summary>
    public double MinutesOfCoins { get; private set; }

    public double Gems { get; private set; }

    public double Shards { get; private set; }

    public int Keys { get; private set; }

    public int Weapons { get; private set; }

    /// <summary>Everything at the shop's prices, in gems, less what the player has paid there.</summary>
    public double Worth { get; private set; }

    private static PremiumStoreData Shop => GameData.Instance.PremiumStoreData;

    private static double CoinsOfMinute => TableRewards.CoinsWithAllShips(minutes: 1);

    private void Add(CurrencyUnit currency, double amount)
    {
        Worth += amount * PriceOf(currency);
        if (currency == CurrencyUnit.CREDIT)
            MinutesOfCoins += amount / CoinsOfMinute;
        else if (currency == CurrencyUnit.GEM)
            Gems += amount;
        else
            Shards += amount;
    }

    /// <summary>The price in gems of a single coin, gem or shard, where the shop has it cheapest.</summary>
    public static double PriceOf(CurrencyUnit currency) =>
        currency switch
        {
            CurrencyUnit.CREDIT => Shop.Items.OfType<PremiumStoreItemEarningsForHours>().Min(static coins => coins.HCCost / coins.Coins),
            CurrencyUnit.SHARD => Shop.Items.OfType<PremiumStoreItemShards>().Min(static shards => shards.HCCost / (double)shards.Count),
            _ => 1,
        };
}
