using System.Collections;
using Quennarvolt.Game.Data.Defines;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the drawer with the goals of the day. It opens by itself for players, so this lesson is for developers.</summary>
internal sealed class DailyGoalsLesson() : FeatureLesson(LessonId.DailyGoals, Feature.ACHIEVEMENTS)
{
    private const float LookSeconds = 1.5f;

    protected override IEnumerator Teach()
    {
        var drawer = Hub.DailyGoalsDrawer;
        if (!drawer.IsExpanded)
        {
            yield return PointAt(() => drawer.TabButton, () => drawer.IsExpanded);
            yield return Say((YSOLT_POSE_02, "FTUE_MSG_GOALS_1"));
        }
        if (!drawer.IsExpanded)
            yield break;
        ShowSpotlight(() => drawer.Content);
        yield return Pause(LookSeconds);
        CloseSpotlight();
    }
}
