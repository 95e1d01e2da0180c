using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>The achievements of each track, in the order in which they are shown.</summary>
public sealed class AchievementData : DataAsset
{
    public Achievement[][] AchievementsByTrack { get; init; } = [];

    public int EarningsPercentBonusPerProgressStar { get; init; }

    public IEnumerable<Achievement> AllAchievements => AchievementsByTrack.SelectMany(achievements => achievements);

    /// <summary>Null for what isn't a track.</summary>
    public IReadOnlyList<Achievement>? GetAchievementList(TrackId track)
    {
        if ((uint)track < AchievementsByTrack.Length)
            return AchievementsByTrack[(int)track];
        Log.Error($"AchievementData.GetAchievementList() - unhandled case: {track}");
        return null;
    }
}
