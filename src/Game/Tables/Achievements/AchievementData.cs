using GameDefines;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>The achievements of each track, in the order in which they are shown.</summary>
public sealed class AchievementData : DataAsset
{
    public Achievement[][] _pAchievementsByTrack { get; init; } = [];

    public int _pEarningsPercentBonusPerProgressStar { get; init; }

    public IEnumerable<Achievement> _pAllAchievements => _pAchievementsByTrack.SelectMany(achievements => achievements);

    public IReadOnlyList<Achievement> GetAchievementList(eTrackID track) => _pAchievementsByTrack[(int)track];
}

/// <summary>Of each, one a day.</summary>
public sealed class DailyGoalData : DataAsset
{
    public Achievement[] _pGoals_Easy { get; init; } = [];

    public Achievement[] _pGoals_Medium { get; init; } = [];

    public Achievement[] _pGoals_Hard { get; init; } = [];
}
