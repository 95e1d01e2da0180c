using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>
/// The pilot's rank, which opens the features of the game, and the ships that the pilot has unlocked and bought. Everything
/// is in the save data as it changes.
/// </summary>
public sealed partial class ControllerProgression : InitialisationObject
{
    private const string DebugLogPrefix = "ControllerProgression - ";

    /// <summary>Every player has it after the first steps.</summary>
    public const string PlayerLevelKey = "CP_PL";

    private static readonly Saved<int> _playerLevel = Saved.Int(PlayerLevelKey, 1);
    private static readonly Saved<long> _playerXp = Saved.Long("CP_XP");
    private static readonly Saved<int> _numQuickRaceWins = Saved.Int("CP_QRW");
    private static readonly Saved<bool> _tryShowScreenLevelUp = Saved.Bool("CP_TSLU");

    /// <summary>Only counts while newer levels wait for their celebration.</summary>
    private static readonly Saved<int> _rewardedLevel = Saved.Int("CP_RL", 1);

    public static event Action<int>? PlayerLevelChanged;

    public static int PlayerLevel => Math.Clamp(_playerLevel.Value, Levels.MinLevel, Levels.MaxLevel);

    /// <summary>Towards the next level.</summary>
    public static long PlayerXp => _playerXp.Value;

    /// <summary>0 to 1; at the highest level 0.</summary>
    public static float PlayerLevelProgressNormalised =>
        PlayerLevel >= Levels.MaxLevel ? 0 : Math.Clamp((float)PlayerXp / Levels.GetLevel(PlayerLevel + 1).XP, 0, 1);

    /// <summary>The player hasn't got the rewards of the last level yet.</summary>
    public static bool TryShowScreenLevelUp => _tryShowScreenLevelUp.Value;

    /// <summary>The player has got the rewards of all ranks up to this one.</summary>
    public static int RewardedLevel => TryShowScreenLevelUp ? _rewardedLevel.Value : PlayerLevel;

    public static int NumQuickRaceWins
    {
        get => _numQuickRaceWins.Value;
        set => _numQuickRaceWins.Value = value;
    }

    private static LevelData Levels => GameData.Instance.LevelData;

    /// <summary>One level at most; what is beyond it is lost.</summary>
    public static void AddXp(long amount)
    {
        _playerXp.Value = Math.Max(0, PlayerXp + amount);
        if (PlayerLevel < Levels.MaxLevel && PlayerXp >= Levels.GetLevel(PlayerLevel + 1).XP)
            SetPlayerLevel(PlayerLevel + 1);
    }

    public static void SetPlayerLevel(int level)
    {
        if (level < Levels.MinLevel || level > Levels.MaxLevel)
        {
            Log.Error(
                $"{DebugLogPrefix}Can't set player level to {level}: Must be in the range [{Levels.MinLevel}, {Levels.MaxLevel}]"
            );
            return;
        }
        if (level == PlayerLevel)
            return;
        for (int slots = RankRewards.Between(PlayerLevel, level).MergeSlots; slots > 0; slots--)
            MergeGrid.UnlockNextMergeSlot();
        _rewardedLevel.Value = Math.Min(RewardedLevel, level - 1);
        _tryShowScreenLevelUp.Value = level > Levels.MinLevel;
        _playerLevel.Value = level;
        _playerXp.Value = 0;
        PlayerLevelChanged.Raise(level);
    }

    /// <summary>Only now the celebration is over; if the game ended before, it begins anew.</summary>
    public static void MarkRewarded(int level)
    {
        _rewardedLevel.Value = level;
        _tryShowScreenLevelUp.Value = PlayerLevel > level;
    }

    protected override void StartInitialising()
    {
        Object.KeepAcrossScenes();
        Screen.StaysOn = true;
        ForgiveOldPurchases();
        KeepFormerFeatures();
        CurrentState = InitialisationState.Finished;
    }
}
