/*
 * Keeps the player's level and XP, the best unlocked ship of each class and the purchase counts in
 * static fields that mirror the save data. EnsureLoaded fills these fields on first use, so a
 * method that touches them calls it first or goes through a member that does. A change is written
 * to field and save together, and events are raised last. AddXp can lead to SetPlayerLevel, which
 * raises the flag for the level-up screen; MarkRewarded later records how far rewards were given.
 * That flag, the rewarded level and the quick race wins have no field and go straight to the save.
 */
using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>
/// The pilot's rank, which opens the features of the game, and the ships that the pilot has unlocked and bought.
/// Everything is saved as it changes.
/// </summary>
public static class ControllerProgression
{
    /// <summary>
    /// These strings name saved values. With a changed key, an existing save would read as its
    /// default.
    /// </summary>
    private const string SAVE_KEY_LEVEL = "CP_PL";
    private const string SAVE_KEY_XP = "CP_XP";
    private const string SAVE_KEY_TRY_SHOW_LEVEL_UP = "CP_TSLU";
    /// <summary>
    /// Followed by the name of the class, such as CP_ML_D, so renaming a member of eShipClass also
    /// changes the key.
    /// </summary>
    private const string SAVE_KEY_PREFIX_HIGHEST_UNLOCKED_SHIP_LEVEL = "CP_ML_";
    /// <summary>
    /// Followed by the level of the ship, such as CP_SPC_7.
    /// </summary>
    private const string SAVE_KEY_PREFIX_SHIP_PURCHASE_COUNT = "CP_SPC_";
    private const string SAVE_KEY_REWARDED_LEVEL = "CP_RL";
    private const string SAVE_KEY_QUICK_RACE_WINS = "CP_QRW";
    private const string DEBUG_LOG_PREFIX = "ControllerProgression - ";
    /// <summary>
    /// Factor for each purchase already made: after three, a ship costs 1.2 * 1.2 * 1.2 = 1.728
    /// times its base cost.
    /// </summary>
    private const double PriceGrowth = 1.2;
    private const int ShipCount = (int)eItemID.NUM_ITEM_IDS;

    /// <summary>
    /// Indexed by class; 0 means that no ship of the class is unlocked.
    /// </summary>
    private static readonly int[] _highestUnlockedShipLevel = new int[(int)eShipClass.NUM_CLASSES];
    /// <summary>
    /// Indexed by ship level, which starts at 1. The extra slot makes room for the highest level,
    /// and slot 0 stays unused.
    /// </summary>
    private static readonly int[] _shipPurchaseCount = new int[ShipCount + 1];
    private static bool _isLoaded;
    private static int _playerLevel;
    private static long _playerXp;

    /// <summary>
    /// The numbers needn't be cleared on a reset, because the next EnsureLoaded reads them from the
    /// save again. Dropping the events releases listeners from before the reset.
    /// </summary>
    static ControllerProgression() =>
        StaticState.OnReset(() =>
        {
            _isLoaded = false;
            _OnPlayerLevelChanged = null;
            _OnShipUnlocked = null;
        });

    /// <summary>
    /// Raised with the new level once it is saved and the XP is back at 0.
    /// </summary>
    public static event Action<int>? _OnPlayerLevelChanged;

    /// <summary>A class has a new best ship: its level.</summary>
    public static event Action<eShipClass, int>? _OnShipUnlocked;

    public static int _pPlayerLevel
    {
        get
        {
            EnsureLoaded();
            return _playerLevel;
        }
    }

    /// <summary>Towards the next level.</summary>
    public static long _pPlayerXp
    {
        get
        {
            EnsureLoaded();
            return _playerXp;
        }
    }

    /// <summary>0 to 1; at the highest level 0.</summary>
    public static float _pPlayerLevelProgressNormalised =>
        _pPlayerLevel >= Levels._pMaxLevel ? 0 : Math.Clamp((float)_playerXp / Levels.GetLevel(_playerLevel + 1)._pXP, 0, 1);

    /// <summary>The player hasn't been told of the last level yet.</summary>
    public static bool _pTryShowScreenLevelUp
    {
        get => SaveDataFacade.GetBool(SAVE_KEY_TRY_SHOW_LEVEL_UP, false);
        set => SaveDataFacade.SetBool(SAVE_KEY_TRY_SHOW_LEVEL_UP, value);
    }

    /// <summary>The player has got the rewards of all ranks up to this one.</summary>
    public static int _pRewardedLevel => SaveDataFacade.GetInt(SAVE_KEY_REWARDED_LEVEL, Levels._pMinLevel);

    public static int _pNumQuickRaceWins
    {
        get => SaveDataFacade.GetInt(SAVE_KEY_QUICK_RACE_WINS, 0);
        set => SaveDataFacade.SetInt(SAVE_KEY_QUICK_RACE_WINS, value);
    }

    private static LevelData Levels => GameData._pInstance._pLevelData;

    /// <summary>One level at most; what is beyond it is lost.</summary>
    public static void AddXp(long amount)
    {
        // Without this the sum would start from an XP of 0 and overwrite the saved one.
        EnsureLoaded();
        // A negative amount takes XP away, but not below 0: 30 with -50 gives 0.
        _playerXp = Math.Max(0, _playerXp + amount);
        SaveDataFacade.SetLong(SAVE_KEY_XP, _playerXp);
        // The check against the highest level comes first, so that no level beyond the table is
        // looked up. With 90 XP, a gain of 50 and a threshold of 100, the player rises one level
        // and starts it at 0, not at 40.
        if (_playerLevel < Levels._pMaxLevel && _playerXp >= Levels.GetLevel(_playerLevel + 1)._pXP)
            SetPlayerLevel(_playerLevel + 1);
    }

    public static void SetPlayerLevel(int level)
    {
        EnsureLoaded();
        if (level < Levels._pMinLevel || level > Levels._pMaxLevel)
        {
            Log.Error(
                $"{DEBUG_LOG_PREFIX}Can't set player level to {level}: Must be in the range [{Levels._pMinLevel}, {Levels._pMaxLevel}]"
            );
            return;
        }
        if (level == _playerLevel)
            return;
        _playerLevel = level;
        _playerXp = 0;
        SaveDataFacade.SetInt(SAVE_KEY_LEVEL, level);
        SaveDataFacade.SetLong(SAVE_KEY_XP, 0);
        if (level > Levels._pMinLevel)
            _pTryShowScreenLevelUp = true;
        // Last, so that a listener who reads the level, the XP or the flag sees the new state.
        _OnPlayerLevelChanged.Raise(level);
    }

    public static void MarkRewarded(int level)
    {
        SaveDataFacade.SetInt(SAVE_KEY_REWARDED_LEVEL, level);
        // The player may have risen again while the screen was open. If rank 5 is rewarded and the
        // player is already at 6, the flag stays set and the screen is still due for rank 6.
        _pTryShowScreenLevelUp = _pPlayerLevel > level;
    }

    public static bool IsFeatureUnlocked(eFeature feature) => _pPlayerLevel >= Levels.GetMinPlayerLevelForFeature(feature);

    /// <summary>True when it is the best ship of its class so far.</summary>
    public static bool UnlockShip(int level)
    {
        EnsureLoaded();
        if (level is < 1 or > ShipCount)
        {
            Log.Error($"{nameof(UnlockShip)}() - {nameof(level)} is out of range [1, {ShipCount}]");
            return false;
        }
        // The range check above is what allows the null-forgiving lookup here.
        var shipClass = GameData._pInstance.GetShipData(level)!._pClass;
        // Only the best level of a class is kept, so a lower or equal one changes nothing and
        // raises no event.
        if (_highestUnlockedShipLevel[(int)shipClass] >= level)
            return false;
        _highestUnlockedShipLevel[(int)shipClass] = level;
        SaveDataFacade.SetInt(SAVE_KEY_PREFIX_HIGHEST_UNLOCKED_SHIP_LEVEL + shipClass, level);
        _OnShipUnlocked.Raise(shipClass, level);
        return true;
    }

    /// <summary>
    /// A ship has no entry of its own: if the best of its class is 7, a ship of level 5 in that
    /// class counts as unlocked too. An unknown level gives false.
    /// </summary>
    public static bool GetShipUnlocked(int level) =>
        GameData._pInstance.GetShipData(level) is { } ship && GetHighestUnlockedShipLevel(ship._pClass) >= level;

    public static int GetNumShipsUnlocked() => Enumerable.Range(1, ShipCount).Count(GetShipUnlocked);

    public static float GetNormalizedNumberOfUnlockedShips() =>
        (float)GetNumShipsUnlocked() / GameData._pInstance._pShipData._pShips.Length;

    /// <summary>Of the class, or of the best class that has one; 0 for none.</summary>
    public static int GetHighestUnlockedShipLevel(eShipClass? shipClass = null)
    {
        EnsureLoaded();
        // FindLast relies on the array being in class order and takes the highest class with an
        // entry: 4, 9, 0 gives 9. If none is above 0, it returns the default, 0.
        return shipClass is { } one ? _highestUnlockedShipLevel[(int)one] : Array.FindLast(_highestUnlockedShipLevel, level => level > 0);
    }

    /// <summary>Up to the best ship of a class, if one is given.</summary>
    public static int GetNumberOfUnlockedShipsWithTeam(eShipClass? maxShipClass, params eTeam[] teams)
    {
        // With nothing unlocked this is 0, the range below is empty and the result is 0.
        int highest = GetHighestUnlockedShipLevel();
        if (maxShipClass is { } limit)
            highest = Math.Min(highest, GameData._pInstance._pShipData.GetHighestShipLevelInClass(limit));
        return Enumerable
            .Range(1, highest)
            .Count(level => GetShipUnlocked(level) && teams.Contains(GameData._pInstance.GetShipData(level)!._pTeam));
    }

    public static void IncreaseShipPurchaseCount(int level)
    {
        EnsureLoaded();
        // Incremented before it is passed on, so the save gets the new count.
        SaveDataFacade.SetInt(SAVE_KEY_PREFIX_SHIP_PURCHASE_COUNT + level, ++_shipPurchaseCount[level]);
    }

    public static int GetShipPurchaseCount(int level)
    {
        EnsureLoaded();
        return _shipPurchaseCount[level];
    }

    /// <summary>In coins. Every purchase makes the next one of the same ship dearer.</summary>
    public static double GetShipPurchaseCost(int level) =>
        GameData._pInstance.GetShipData(level) is { } ship ? ship._pBaseCost * Math.Pow(PriceGrowth, GetShipPurchaseCount(level)) : 0;

    public static int GetShipLevelQuickBuy(eShipClass shipClass) =>
        BestShipOf(shipClass)?._pLevelQuickBuy ?? GameData._pInstance._pShipData.GetLowestShipLevelInClass(shipClass);

    /// <summary>
    /// Follows the ship that quick buy offers at the moment, so a new best ship of the class can
    /// change the price as well as a purchase can.
    /// </summary>
    public static double GetShipCostQuickBuy(eShipClass shipClass) => GetShipPurchaseCost(GetShipLevelQuickBuy(shipClass));

    public static int GetShipLevelFreeGift(eShipClass shipClass) =>
        BestShipOf(shipClass)?._pLevelFreeGift ?? GameData._pInstance._pShipData.GetLowestShipLevelInClass(shipClass);

    /// <summary>
    /// Null while the class has no unlocked ship; both callers then fall back to the lowest ship of
    /// the class.
    /// </summary>
    private static Ship? BestShipOf(eShipClass shipClass) =>
        GetHighestUnlockedShipLevel(shipClass) is > 0 and var level ? GameData._pInstance.GetShipData(level) : null;

    private static void EnsureLoaded()
    {
        if (_isLoaded)
            return;
        _isLoaded = true;
        // Clamped so that later lookups stay within the level table: a saved 60 becomes 50 if the
        // table ends there.
        _playerLevel = Math.Clamp(SaveDataFacade.GetInt(SAVE_KEY_LEVEL, Levels._pMinLevel), Levels._pMinLevel, Levels._pMaxLevel);
        _playerXp = SaveDataFacade.GetLong(SAVE_KEY_XP, 0);
        for (var shipClass = eShipClass.D; shipClass < eShipClass.NUM_CLASSES; shipClass++)
            _highestUnlockedShipLevel[(int)shipClass] = SaveDataFacade.GetInt(SAVE_KEY_PREFIX_HIGHEST_UNLOCKED_SHIP_LEVEL + shipClass, 0);
        for (int level = 1; level <= ShipCount; level++)
            _shipPurchaseCount[level] = SaveDataFacade.GetInt(SAVE_KEY_PREFIX_SHIP_PURCHASE_COUNT + level, 0);
    }
}
