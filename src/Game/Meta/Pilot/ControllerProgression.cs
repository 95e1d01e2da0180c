using GameDefines;
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>
/// The pilot's rank, which opens the features of the game, and the ships that the pilot has unlocked and bought. Everything
/// is in the save data as it changes. The component lives for the whole run and celebrates new ranks.
/// </summary>
public sealed partial class ControllerProgression : InitialisationObject
{
    private const string DEBUG_LOG_PREFIX = "ControllerProgression - ";

    private static readonly SaveDataValue<int> _playerLevel = Number("CP_PL", 1);
    private static readonly SaveDataValue<long> _playerXp = new("CP_XP", SaveDataFacade.GetLong, SaveDataFacade.SetLong, 0);
    private static readonly SaveDataValue<int> _numQuickRaceWins = Number("CP_QRW", 0);

    private static readonly SaveDataValue<bool> _tryShowScreenLevelUp = new(
        "CP_TSLU",
        SaveDataFacade.GetBool,
        SaveDataFacade.SetBool,
        defaultValue: false
    );

    /// <summary>Only counts while newer levels wait for their celebration.</summary>
    private static readonly SaveDataValue<int> _rewardedLevel = Number("CP_RL", 1);

    static ControllerProgression() =>
        StaticState.OnReset(() =>
        {
            _OnPlayerLevelChanged = null;
            _OnShipUnlocked = null;
        });

    public static event Action<int>? _OnPlayerLevelChanged;

    public static int _pPlayerLevel => Math.Clamp(_playerLevel._pValue, Levels._pMinLevel, Levels._pMaxLevel);

    /// <summary>Towards the next level.</summary>
    public static long _pPlayerXp => _playerXp._pValue;

    /// <summary>0 to 1; at the highest level 0.</summary>
    public static float _pPlayerLevelProgressNormalised =>
        _pPlayerLevel >= Levels._pMaxLevel ? 0 : Math.Clamp((float)_pPlayerXp / Levels.GetLevel(_pPlayerLevel + 1)._pXP, 0, 1);

    /// <summary>The player hasn't got the rewards of the last level yet.</summary>
    public static bool _pTryShowScreenLevelUp => _tryShowScreenLevelUp._pValue;

    /// <summary>The player has got the rewards of all ranks up to this one.</summary>
    public static int _pRewardedLevel => _pTryShowScreenLevelUp ? _rewardedLevel._pValue : _pPlayerLevel;

    public static int _pNumQuickRaceWins
    {
        get => _numQuickRaceWins._pValue;
        set => _numQuickRaceWins._pValue = value;
    }

    private static LevelData Levels => GameData._pInstance._pLevelData;

    /// <summary>One level at most; what is beyond it is lost.</summary>
    public static void AddXp(long amount)
    {
        _playerXp._pValue = Math.Max(0, _pPlayerXp + amount);
        if (_pPlayerLevel < Levels._pMaxLevel && _pPlayerXp >= Levels.GetLevel(_pPlayerLevel + 1)._pXP)
            SetPlayerLevel(_pPlayerLevel + 1);
    }

    public static void SetPlayerLevel(int level)
    {
        if (level < Levels._pMinLevel || level > Levels._pMaxLevel)
        {
            Log.Error(
                $"{DEBUG_LOG_PREFIX}Can't set player level to {level}: Must be in the range [{Levels._pMinLevel}, {Levels._pMaxLevel}]"
            );
            return;
        }
        if (level == _pPlayerLevel)
            return;
        for (int slots = RankRewards.Between(_pPlayerLevel, level).MergeSlots; slots > 0; slots--)
            MergeGrid.UnlockNextMergeSlot();
        _rewardedLevel._pValue = Math.Min(_pRewardedLevel, level - 1);
        _tryShowScreenLevelUp._pValue = level > Levels._pMinLevel;
        _playerLevel._pValue = level;
        _playerXp._pValue = 0;
        _OnPlayerLevelChanged.Raise(level);
    }

    /// <summary>Only now the celebration is over; if the game ended before, it begins anew.</summary>
    public static void MarkRewarded(int level)
    {
        _rewardedLevel._pValue = level;
        _tryShowScreenLevelUp._pValue = _pPlayerLevel > level;
    }

    public static bool IsFeatureUnlocked(eFeature feature) => _pPlayerLevel >= Levels.GetMinPlayerLevelForFeature(feature);

    protected override void startInitialising()
    {
        Object.KeepAcrossScenes();
        Screen.StaysOn = true;
        _currentState = InitialisationState.FINISHED;
    }

    protected override void OnUpdate()
    {
        if (_pTryShowScreenLevelUp && CanShowScreenLevelUp() && ScreenLevelUp._pInstance.OrNone() is { } celebration)
            Facades<ScreenFacade>.Instance.ShowPopupOverlay(celebration);
    }

    /// <summary>Nothing else wants the player's attention.</summary>
    private static bool CanShowScreenLevelUp() =>
        ScreenHelper._pHudOnTop
        && MergeManager._pInstance is not { _pDragging: true }
        && GameCameraManager._pInstance.OrNone() is not { _pIsShipSpawnCam: true };

    private static SaveDataValue<int> Number(string key, int defaultValue) =>
        new(key, SaveDataFacade.GetInt, SaveDataFacade.SetInt, defaultValue);
}
