using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>All currencies that the player has. Every change names its reason, and is in the save data at once.</summary>
public static partial class Wallet
{
    private const string LogTag = "ControllerCurrency - ";

    private static readonly Saved<double> _coins = Saved.Double("COINS", () => GameData.Instance.InitialCoins);
    private static readonly Saved<double> _gems = Saved.Double("GEMS", () => GameData.Instance.InitialGems);
    private static readonly Saved<int> _shards = Saved.Int("SHARDS", () => GameData.Instance.InitialShards);
    private static readonly Saved<int> _customisationPacks = Saved.Int("PACKS");

    /// <summary>Keys by rarity.</summary>
    private static readonly Saved<int>[] _printerKeys = Array.ConvertAll<string, Saved<int>>(
        ["LBKC", "LBKU", "LBKR", "LBKE", "LBKL"],
        key => Saved.Int(key)
    );

    /// <summary>Raised with the amount by which a currency really grew.</summary>
    public static event Action<double, CurrencyUnit, CurrencySource>? Gained;

    /// <summary>Raised with the amount by which a currency really shrank.</summary>
    public static event Action<double, CurrencyUnit, CurrencySpendReason>? Spent;

    public static event Action? GemsChanged;

    public static event Action? ShardsChanged;

    public static event Action<Rarity>? PrinterCardAdded;

    public static double Coins => _coins.Value;

    public static double Gems => _gems.Value;

    public static int Shards => _shards.Value;

    /// <summary>Packs that only developers can give.</summary>
    public static int CustomisationPacks => _customisationPacks.Value;

    public static bool CurrencyCanAfford(double value, CurrencyUnit currency) =>
        IsSupported(currency) && value >= 0 && value <= GetCurrency(currency);

    public static void CoinsAdd(double amount, CurrencySource source) => CurrencyAdd(amount, CurrencyUnit.CREDIT, source);

    public static void GemsAdd(double amount, CurrencySource source) => CurrencyAdd(amount, CurrencyUnit.GEM, source);

    public static void ShardsAdd(int count, CurrencySource source) => CurrencyAdd(count, CurrencyUnit.SHARD, source);

    /// <summary>Adds to a currency. What is beyond its limit is lost.</summary>
    public static void CurrencyAdd(double value, CurrencyUnit currency, CurrencySource source)
    {
        if (!IsSupported(currency) || !IsAmount(value) || (value == 0 && currency != CurrencyUnit.SHARD))
            return;
        double before = GetCurrency(currency);
        Set(currency, before + (currency == CurrencyUnit.SHARD ? Math.Floor(value) : value));
        Gained.Raise(GetCurrency(currency) - before, currency, source);
    }

    /// <summary>Takes coins, or all if the player has fewer. Listeners don't hear of something that was free.</summary>
    public static void CoinsRemove(double amount, CurrencySpendReason reason)
    {
        if (amount != 0)
            Remove(amount, CurrencyUnit.CREDIT, reason);
    }

    /// <summary>Takes gems, or all if the player has fewer.</summary>
    public static void GemsRemove(double amount, CurrencySpendReason reason) => Remove(amount, CurrencyUnit.GEM, reason);

    /// <summary>Takes shards, or all if the player has fewer.</summary>
    public static void ShardsRemove(int count, CurrencySpendReason reason) => Remove(count, CurrencyUnit.SHARD, reason);

    /// <summary>Takes from a currency, or all of it if the player has less. To buy something, use <see cref="Price"/>.</summary>
    public static void CurrencyRemove(double value, CurrencyUnit currency, CurrencySpendReason reason)
    {
        if (!IsSupported(currency))
            return;
        switch (currency)
        {
            case CurrencyUnit.CREDIT:
                CoinsRemove(value, reason);
                break;
            case CurrencyUnit.GEM:
                GemsRemove(value, reason);
                break;
            case CurrencyUnit.SHARD:
                ShardsRemove((int)value, reason);
                break;
        }
    }

    public static double GetCurrency(CurrencyUnit currency)
    {
        if (!IsSupported(currency))
            return 0;
        return currency switch
        {
            CurrencyUnit.CREDIT => Coins,
            CurrencyUnit.GEM => Gems,
            CurrencyUnit.SHARD => Shards,
        };
    }

    public static void CustomisationPackAdd(int count) => _customisationPacks.Value += count;

    public static void CustomisationPackRemove(int count)
    {
        if (IsAmount(count))
            _customisationPacks.Value -= AtMostHeld(count, CustomisationPacks, "customisation packs");
    }

    public static void PrinterKeyAdd(Rarity rarity, int count)
    {
        if (count <= 0)
            return;
        _printerKeys[(int)rarity].Value += count;
        PrinterCardAdded.Raise(rarity);
    }

    public static void PrinterKeyRemove(Rarity rarity, int count)
    {
        if (IsAmount(count))
            _printerKeys[(int)rarity].Value -= AtMostHeld(count, GetNumPrinterKeys(rarity), $"{rarity} printer keys");
    }

    /// <summary>Number of keys of a rarity, or of all when none is given.</summary>
    public static int GetNumPrinterKeys(Rarity? rarity = null)
    {
        if (rarity is { } one)
            return _printerKeys[(int)one].Value;
        int sum = 0;
        foreach (var keys in _printerKeys)
            sum += keys.Value;
        return sum;
    }

    private static void Remove(double amount, CurrencyUnit currency, CurrencySpendReason reason)
    {
        if (!IsAmount(amount))
            return;
        double before = GetCurrency(currency);
        Set(currency, before - AtMostHeld(amount, before, NameOf(currency)));
        Spent.Raise(before - GetCurrency(currency), currency, reason);
    }

    private static T AtMostHeld<T>(T amount, T held, string what)
        where T : INumber<T>
    {
        if (amount <= held)
            return amount;
        Log.Error($"{LogTag}tried to remove more {what} ({amount}) than the user has ({held})");
        return held;
    }

    private static string NameOf(CurrencyUnit currency) =>
        currency switch
        {
            CurrencyUnit.CREDIT => "credits",
            CurrencyUnit.GEM => "gems",
            CurrencyUnit.SHARD => "shards",
        };

    /// <summary>Whether a value is an amount. A calculation that went wrong must not cost the player anything.</summary>
    private static bool IsAmount(double value)
    {
        if (value >= 0)
            return true;
        Log.Error($"{LogTag}{value} is no amount");
        return false;
    }

    private static bool IsSupported(CurrencyUnit currency, [CallerMemberName] string operation = "")
    {
        if (Enum.IsDefined(currency))
            return true;
        Log.Error($"{LogTag}{operation}: Unsupported currency: {currency}");
        return false;
    }

    private static void Set(CurrencyUnit currency, double value)
    {
        switch (currency)
        {
            case CurrencyUnit.CREDIT:
                _coins.Value = Math.Min(value, double.MaxValue);
                break;
            case CurrencyUnit.GEM:
                _gems.Value = Math.Min(value, double.MaxValue);
                GemsChanged.Raise();
                break;
            case CurrencyUnit.SHARD:
                _shards.Value = (int)Math.Min(value, int.MaxValue);
                ShardsChanged.Raise();
                break;
        }
    }
}
