/*
 * Keeps the player's balances in save data values and tells listeners about changes. The methods
 * for coins, gems and shards forward to CurrencyAdd and CurrencyRemove, which check the input,
 * write through Set and then raise _OnGained or _OnSpent with the difference between the balances
 * before and after. Set raises the gem and shard events itself, so their listeners run first.
 * Customisation packs and printer keys have counters of their own and bypass this path, including
 * its reasons.
 */
using System.Runtime.CompilerServices;
using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>All that the player has earned and not yet spent. Every change says why, and is in the save data at once.</summary>
public static partial class ControllerCurrency
{
    private const string DEBUG_LOG_PREFIX = "ControllerCurrency - ";

    /// <summary>
    /// The text is the key in the save data, so changing it would lose touch with balances already
    /// saved. The starting amount is passed as a function, which leaves it to SaveDataValue when
    /// GameData is read.
    /// </summary>
    private static readonly SaveDataValue<double> _coins = new(
        "COINS",
        SaveDataFacade.GetDouble,
        SaveDataFacade.SetDouble,
        () => GameData._pInstance._pInitialCoins
    );
    private static readonly SaveDataValue<double> _gems = new(
        "GEMS",
        SaveDataFacade.GetDouble,
        SaveDataFacade.SetDouble,
        () => GameData._pInstance._pInitialGems
    );
    private static readonly SaveDataValue<int> _shards = new(
        "SHARDS",
        SaveDataFacade.GetInt,
        SaveDataFacade.SetInt,
        () => GameData._pInstance._pInitialShards
    );
    private static readonly SaveDataValue<int> _customisationPacks = new("PACKS", SaveDataFacade.GetInt, SaveDataFacade.SetInt, 0);

    /// <summary>By rarity.</summary>
    private static readonly SaveDataValue<int>[] _printerKeys = Array.ConvertAll<string, SaveDataValue<int>>(
        ["LBKC", "LBKU", "LBKR", "LBKE", "LBKL"],
        key => new(key, SaveDataFacade.GetInt, SaveDataFacade.SetInt, 0)
    );

    /// <summary>
    /// Drops the subscribers on a reset, but leaves the balances alone. An event added to this
    /// class has to be cleared here too, or its old subscribers would outlive the reset.
    /// </summary>
    static ControllerCurrency() =>
        StaticState.OnReset(() =>
        {
            _OnGained = null;
            _OnSpent = null;
            _OnGemsChanged = _OnShardsChanged = null;
            _OnPrinterCardAdded = null;
        });

    /// <summary>With the amount by which the currency really grew.</summary>
    public static event Action<double, eCurrencyUnit, ECurrencySource>? _OnGained;

    /// <summary>With the amount by which the currency really shrank.</summary>
    public static event Action<double, eCurrencyUnit, ECurrencySpendReason>? _OnSpent;

    public static event Action? _OnGemsChanged;

    public static event Action? _OnShardsChanged;

    public static event Action<eRarity>? _OnPrinterCardAdded;

    public static double _pCoins => _coins._pValue;

    public static double _pGems => _gems._pValue;

    public static int _pShards => _shards._pValue;

    public static int _pCustomisationPacks => _customisationPacks._pValue;

    public static bool CoinsCanAfford(double amount) => CurrencyCanAfford(amount, eCurrencyUnit.CREDIT);

    public static bool GemsCanAfford(double amount) => CurrencyCanAfford(amount, eCurrencyUnit.GEM);

    public static bool ShardsCanAfford(double count) => CurrencyCanAfford(count, eCurrencyUnit.SHARD);

    /// <summary>
    /// An unsupported currency is refused even at a price of 0, which the 0 from GetCurrency alone
    /// would allow. Shards are compared unrounded: with 2 held, 2.5 is too much.
    /// </summary>
    public static bool CurrencyCanAfford(double value, eCurrencyUnit currency) => IsSupported(currency) && value <= GetCurrency(currency);

    public static void CoinsAdd(double amount, ECurrencySource source) => CurrencyAdd(amount, eCurrencyUnit.CREDIT, source);

    public static void GemsAdd(double amount, ECurrencySource source) => CurrencyAdd(amount, eCurrencyUnit.GEM, source);

    public static void ShardsAdd(int count, ECurrencySource source) => CurrencyAdd(count, eCurrencyUnit.SHARD, source);

    /// <summary>What doesn't fit any more is lost.</summary>
    public static void CurrencyAdd(double value, eCurrencyUnit currency, ECurrencySource source)
    {
        // Zero coins or gems end here silently, while zero shards still reach the listeners of
        // _OnGained.
        if (!IsSupported(currency) || !IsAmount(value) || (value == 0 && currency != eCurrencyUnit.SHARD))
            return;
        double before = GetCurrency(currency);
        Set(currency, before + WholeIfShards(value, currency));
        // The balance is read again because it may have grown by less than the value:
        // 2,147,483,000 shards plus 1,000 stop at int.MaxValue, and 647 are reported.
        _OnGained.Raise(GetCurrency(currency) - before, currency, source);
    }

    public static void CoinsRemove(double amount, ECurrencySpendReason reason) => CurrencyRemove(amount, eCurrencyUnit.CREDIT, reason);

    public static void GemsRemove(double amount, ECurrencySpendReason reason) => CurrencyRemove(amount, eCurrencyUnit.GEM, reason);

    public static void ShardsRemove(int count, ECurrencySpendReason reason) => CurrencyRemove(count, eCurrencyUnit.SHARD, reason);

    /// <summary>Something that was free is told, too, unless it costs coins.</summary>
    public static void CurrencyRemove(double value, eCurrencyUnit currency, ECurrencySpendReason reason)
    {
        if (!IsSupported(currency) || !IsAmount(value) || (value == 0 && currency == eCurrencyUnit.CREDIT))
            return;
        double before = GetCurrency(currency);
        // Rounding comes before the comparison, so removing 3.9 shards from 3 takes 3 without an
        // error.
        Set(currency, before - NoMoreThanHeld(WholeIfShards(value, currency), before, NameOf(currency)));
        _OnSpent.Raise(before - GetCurrency(currency), currency, reason);
    }

    public static double GetCurrency(eCurrencyUnit currency)
    {
        if (!IsSupported(currency))
            return 0;
        // A unit added to the enum would pass IsSupported and be read as shards here, so it needs
        // its own arm, and a case in Set.
        return currency switch
        {
            eCurrencyUnit.CREDIT => _pCoins,
            eCurrencyUnit.GEM => _pGems,
            _ => _pShards,
        };
    }

    public static void CustomisationPackAdd(int count) => _customisationPacks._pValue += count;

    public static void CustomisationPackRemove(int count) =>
        _customisationPacks._pValue -= (int)NoMoreThanHeld(count, _pCustomisationPacks, "customisation packs");

    public static void PrinterKeyAdd(eRarity rarity, int count)
    {
        if (count <= 0)
            return;
        _printerKeys[(int)rarity]._pValue += count;
        // Raised once per call, whatever the count, and after the new number is written.
        _OnPrinterCardAdded.Raise(rarity);
    }

    /// <summary>
    /// The rarity is the index into _printerKeys, so the order of the save keys there has to follow
    /// the values of eRarity.
    /// </summary>
    public static void PrinterKeyRemove(eRarity rarity, int count) =>
        _printerKeys[(int)rarity]._pValue -= (int)NoMoreThanHeld(count, GetNumPrinterKeys(rarity), $"{rarity} printer keys");

    /// <summary>Of all rarities, unless one is given.</summary>
    public static int GetNumPrinterKeys(eRarity? rarity = null) =>
        rarity is { } one ? _printerKeys[(int)one]._pValue : _printerKeys.Sum(keys => keys._pValue);

    /// <summary>Callers ask first whether the player can afford it; whoever doesn't takes all there is.</summary>
    private static double NoMoreThanHeld(double amount, double held, string what)
    {
        if (amount <= held)
            return amount;
        // Removing 50 gems from 30 logs this and returns 30, so the balance ends at 0 and never
        // below.
        Log.Error($"{DEBUG_LOG_PREFIX}tried to remove more {what} ({amount}) than the user has ({held})");
        return held;
    }

    private static string NameOf(eCurrencyUnit currency) =>
        currency switch
        {
            eCurrencyUnit.CREDIT => "credits",
            eCurrencyUnit.GEM => "gems",
            _ => "shards",
        };

    /// <summary>
    /// Shards are stored as int, and rounding the change instead of the result keeps removal from
    /// taking too much: 10 - 2.9 would be cut from 7.1 to 7, a loss of 3, whereas 10 - 2 leaves 8.
    /// </summary>
    private static double WholeIfShards(double value, eCurrencyUnit currency) =>
        currency == eCurrencyUnit.SHARD ? Math.Floor(value) : value;

    /// <summary>A wrong calculation must not cost the player anything.</summary>
    private static bool IsAmount(double value)
    {
        // NaN fails this comparison as well, so it is logged and refused like a negative number; a
        // test for value < 0 would let it through.
        if (value >= 0)
            return true;
        Log.Error($"{DEBUG_LOG_PREFIX}{value} is no amount");
        return false;
    }

    /// <summary>
    /// The compiler fills in the calling method's name, so a bad unit is logged under CurrencyAdd
    /// or GetCurrency, for example.
    /// </summary>
    private static bool IsSupported(eCurrencyUnit currency, [CallerMemberName] string operation = "")
    {
        if (Enum.IsDefined(currency))
            return true;
        Log.Error($"{DEBUG_LOG_PREFIX}{operation}: Unsupported currency: {currency}");
        return false;
    }

    private static void Set(eCurrencyUnit currency, double value)
    {
        switch (currency)
        {
            case eCurrencyUnit.CREDIT:
                // The limit keeps the balance finite. An infinite one would turn the difference in
                // CurrencyAdd into NaN.
                _coins._pValue = Math.Min(value, double.MaxValue);
                break;
            case eCurrencyUnit.GEM:
                _gems._pValue = Math.Min(value, double.MaxValue);
                _OnGemsChanged.Raise();
                break;
            case eCurrencyUnit.SHARD:
                // The limit has to be applied before the cast, since a double beyond the range of
                // int has no dependable result when cast.
                _shards._pValue = (int)Math.Min(value, int.MaxValue);
                _OnShardsChanged.Raise();
                break;
        }
    }
}
