using GameDefines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>The pilot's levels, from 1 on. Those beyond the table follow a simple rule.</summary>
public sealed class LevelData : DataAsset
{
    private readonly Dictionary<eFeature, int> _levelAtWhichFeatureIsUnlocked = [];
    private Level[] _generatedLevels = [];

    public eFeature[] _pUnlockedByDefault { get; init; } = [];

    public int _pMinLevel => 1;

    public int _pMaxLevel { get; init; }

    /// <summary>The first is that of level 1.</summary>
    public Level[] _pLevels { get; init; } = [];

    public Level GetLevel(int level)
    {
        if (level < _pMinLevel)
        {
            Log.Error($"LevelData.GetLevel() Invalid level: {level} - setting to {_pMinLevel}");
            level = _pMinLevel;
        }
        return level <= _pLevels.Length
            ? _pLevels[level - 1]
            : _generatedLevels[Math.Min(level - _pLevels.Length, _generatedLevels.Length) - 1];
    }

    /// <summary>What the pilot has passed on the way from one level to another, with the latter; nothing on the way down.</summary>
    public IEnumerable<Level> GetLevelsBetween(int levelBefore, int level) =>
        Enumerable.Range(levelBefore + 1, Math.Max(0, level - levelBefore)).Select(GetLevel);

    /// <summary>The highest int for a feature that no level unlocks.</summary>
    public int GetMinPlayerLevelForFeature(eFeature feature) =>
        _levelAtWhichFeatureIsUnlocked.GetValueOrDefault(feature, int.MaxValue);

    protected override void OnEnabled()
    {
        foreach (var feature in _pUnlockedByDefault)
            _levelAtWhichFeatureIsUnlocked[feature] = _pMinLevel;
        for (int i = 0; i < _pLevels.Length; i++)
            foreach (var feature in _pLevels[i]._pFeaturesToUnlock)
                _levelAtWhichFeatureIsUnlocked.TryAdd(feature, i + 1);
        _generatedLevels = [.. Enumerable.Range(_pLevels.Length + 1, Math.Max(1, _pMaxLevel - _pLevels.Length)).Select(Generate)];
    }

    private Level Generate(int level) =>
        new()
        {
            _pXP = 50,
            _pMaxShipsInPlay = _pLevels.LastOrDefault()?._pMaxShipsInPlay ?? 0,
            _pGemReward = level % 2 == 1 ? 2 : 0,
            _pPowerCoreReward = 3,
            _pGoldenCrateReward = level % 2 == 1 ? 1 : 0,
            _pUncommonPrinterReward = level % 5 == 0 ? 1 : 0,
        };
}
