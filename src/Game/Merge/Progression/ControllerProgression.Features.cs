using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>The features that are open to the player, by rank.</summary>
public sealed partial class ControllerProgression
{
    private const int FeatureOrder = 2;

    /// <summary>Ranks at which features opened in an earlier version, where that was sooner.</summary>
    private static readonly (Feature Feature, int Rank)[] FormerRanks = [(Feature.RACE_AREA, 4), (Feature.QUICK_RACE, 4), (Feature.PRINTER_ROOM, 12)];

    private static readonly Saved<int> _featureOrder = Saved.Int("CP_FO");
    private static readonly SavedList<Feature> _keptFeatures = new("CP_FK", Enum.TryParse);

    public static bool IsFeatureUnlocked(Feature feature) => PlayerLevel >= Levels.GetMinPlayerLevelForFeature(feature) || KeepsFeature(feature);

    /// <summary>Whether the player had the feature before the order of the features changed, and so keeps it.</summary>
    public static bool KeepsFeature(Feature feature) => _keptFeatures.Contains(feature);

    /// <summary>Keeps features open that the player had in an earlier version. Runs once for each change of the order.</summary>
    private static void KeepFormerFeatures()
    {
        if (_featureOrder.Value >= FeatureOrder)
            return;
        foreach (var (feature, rank) in FormerRanks)
            if (PlayerLevel >= rank)
                _keptFeatures.Add(feature);
        _featureOrder.Value = FeatureOrder;
    }
}
