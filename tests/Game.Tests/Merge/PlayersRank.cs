using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Tests.Merge;

/// <summary>Gives the player a rank that was already celebrated: a celebration would lie over what a test looks at.</summary>
internal static class PlayersRank
{
    public static void Set(int rank)
    {
        PilotProgress.SetPlayerLevel(rank);
        PilotProgress.MarkRewarded(rank);
    }

    /// <summary>Sets the first rank that has this feature.</summary>
    public static void SetFor(Feature feature) => Set(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(feature));
}
