using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Pilot;

/// <summary>What the pilot finds on the hub from a rank on.</summary>
internal static class RankFeatures
{
    /// <summary>For all ranks above one up to another.</summary>
    public static Feature[] Between(int rankBefore, int rank) =>
        [.. GameData.Instance.LevelData.GetLevelsBetween(rankBefore, rank).SelectMany(level => level.FeaturesToUnlock).Where(HasButton)];

    private static bool HasButton(Feature feature)
    {
        var button = ScreenMainUI.Instance.OrNone()?.GetFeatureButton(feature).OrNone();
        return button?.Get<NavigationTab>() is { Opens.Exists: true } || button?.Get<FeatureButton>() is { Opens.Exists: true };
    }
}
