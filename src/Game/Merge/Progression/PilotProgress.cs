using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>The pilot's rank, which opens the features of the game, and the experience on the way to the next one.</summary>
public static class PilotProgress
{
    private const string LogTag = "ControllerProgression - ";

    /// <summary>Key of the saved rank. Every player has that after the first steps, so it tells whether there is any progress.</summary>
    public const string PlayerLevelKey = "CP_PL";

    private static readonly Saved<int> _playerLevel = Saved.Int(PlayerLevelKey, 1);
    private static readonly Saved<long> _playerXp = Saved.Long("CP_XP");
    private static readonly Saved<int> _numQuickRaceWins = Saved.Int("CP_QRW");
    private static readonly Saved<bool> _tryShowScreenLevelUp = Saved.Bool("CP_TSLU");

    /// <summary>The last rank whose rewards were given. Only valid while newer ones wait for their celebration.</summary>
    private static readonly Saved<int> _rewardedLevel = Saved.Int("CP_RL", 1);

    public static event Action<int>? PlayerLevelChanged;

    public static int PlayerLevel => Math.Clamp(_playerLevel.Value, Levels.MinLevel, Levels.MaxLevel);

    public static int MaxShipsInPlay => Levels.GetLevel(PlayerLevel).MaxShipsInPlay;

    /// <summary>Experience on the way to the next rank.</summary>
    public static long PlayerXp => _playerXp.Value;

    public static bool HasHighestRank => PlayerLevel >= Levels.MaxLevel;

    /// <summary>Share of the way to the next rank, 0 to 1. At the highest rank it is 0.</summary>
    public static float PlayerLevelProgressNormalised =>
        HasHighestRank ? 0 : Math.Clamp((float)PlayerXp / Levels.GetLevel(PlayerLevel + 1).XP, 0, 1);

    /// <summary>Whether a new rank still has to be celebrated.</summary>
    public static bool TryShowScreenLevelUp => _tryShowScreenLevelUp.Value;

    /// <summary>The highest rank whose rewards the player has got.</summary>
    public static int RewardedLevel => TryShowScreenLevelUp ? Math.Max(Levels.MinLevel, _rewardedLevel.Value) : PlayerLevel;

    public static int NumQuickRaceWins
    {
        get => _numQuickRaceWins.Value;
        set => _numQuickRaceWins.Value = value;
    }

    private static LevelData Levels => GameData.Instance.LevelData;

    public static bool IsFeatureUnlocked(Feature feature) => PlayerLevel >= Levels.GetMinPlayerLevelForFeature(feature);

    /// <summary>Adds experience. That brings one new rank at most, and the rest is lost.</summary>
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
            Log.Error($"{LogTag}Can't set player level to {level}: Must be in the range [{Levels.MinLevel}, {Levels.MaxLevel}]");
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

    /// <summary>Notes that a rank has been celebrated. If the game ends before that, the celebration begins anew.</summary>
    public static void MarkRewarded(int level)
    {
        _rewardedLevel.Value = level;
        _tryShowScreenLevelUp.Value = PlayerLevel > level;
    }
}
