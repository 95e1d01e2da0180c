using GameDefines;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>What the pilot finds on the hub from a rank on.</summary>
internal static class RankFeatures
{
    /// <summary>For all ranks above one up to another.</summary>
    public static eFeature[] Between(int rankBefore, int rank) =>
        [.. GameData._pInstance._pLevelData.GetLevelsBetween(rankBefore, rank).SelectMany(level => level._pFeaturesToUnlock).Where(HasButton)];

    private static bool HasButton(eFeature feature)
    {
        var button = ScreenMainUI._pInstance.OrNone()?.GetFeatureButton(feature).OrNone();
        return button?.Get<NavigationTab>() is { Opens.Exists: true } || button?.Get<FeatureButton>() is { Opens.Exists: true };
    }
}
