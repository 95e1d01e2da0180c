using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tutorials.Modules;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Shows the drawer with the goals of the day. It opens by itself for players, so this lesson is for developers.</summary>
internal sealed class ModFtue16GoalsSystem() : FeatureLesson(ModularFtueIds.MODFTUE_16, Feature.ACHIEVEMENTS)
{
    private const float LookSeconds = 1.5f;

    protected override IEnumerator Teach()
    {
        StayOn(Hub);
        var drawer = Hub.DailyGoalsDrawer;
        if (!drawer.IsExpanded)
        {
            yield return PointAt(drawer.BtnTab, () => drawer.IsExpanded);
            yield return Say((YSOLT_POSE_02, "FTUE_MSG_GOALS_1"));
        }
        if (!drawer.IsExpanded)
            yield break;
        ShowSpotlight(drawer.Content);
        yield return Pause(LookSeconds);
        CloseSpotlight();
    }
}
