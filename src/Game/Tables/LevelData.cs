using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

/// <summary>The pilot's levels from 1 on. Levels beyond the table follow a simple rule.</summary>
public sealed class LevelData : DataAsset
{
    private readonly Dictionary<Feature, int> _levelAtWhichFeatureIsUnlocked = [];
    private Level[] _generatedLevels = [];

    public Feature[] UnlockedByDefault { get; init; } = [];

    public int MinLevel => 1;

    public int MaxLevel { get; init; }

    /// <summary>Begins with level 1.</summary>
    public Level[] Levels { get; init; } = [];

    public Level GetLevel(int level)
    {
        if (level < MinLevel)
        {
            Log.Error($"LevelData.GetLevel() Invalid level: {level} - setting to {MinLevel}");
            level = MinLevel;
        }
        return level <= Levels.Length ? Levels[level - 1] : _generatedLevels[Math.Min(level - Levels.Length, _generatedLevels.Length) - 1];
    }

    /// <summary>The levels that the pilot reaches on the way from one level to another. There are none on the way down.</summary>
    public IEnumerable<Level> GetLevelsBetween(int levelBefore, int level) =>
        Enumerable.Range(levelBefore + 1, Math.Max(0, level - levelBefore)).Select(GetLevel);

    /// <summary>The level that unlocks the feature, or the highest int if none does.</summary>
    public int GetMinPlayerLevelForFeature(Feature feature) => _levelAtWhichFeatureIsUnlocked.GetValueOrDefault(feature, int.MaxValue);

    protected override void OnEnabled()
    {
        foreach (var feature in UnlockedByDefault)
            _levelAtWhichFeatureIsUnlocked[feature] = MinLevel;
        for (int i = 0; i < Levels.Length; i++)
            foreach (var feature in Levels[i].FeaturesToUnlock)
                _levelAtWhichFeatureIsUnlocked.TryAdd(feature, i + 1);
        _generatedLevels = [.. Enumerable.Range(Levels.Length + 1, Math.Max(1, MaxLevel - Levels.Length)).Select(Generate)];
    }

    private Level Generate(int level) =>
        new()
        {
            XP = 50,
            MaxShipsInPlay = Levels.LastOrDefault()?.MaxShipsInPlay ?? 0,
            GemReward = level % 2 == 1 ? 2 : 0,
            PowerCoreReward = 3,
            GoldenCrateReward = level % 2 == 1 ? 1 : 0,
            UncommonPrinterReward = level % 5 == 0 ? 1 : 0,
        };
}
