using System.Collections;
using Quennarvolt.Game.Data.Defines;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the way to the first race.</summary>
internal sealed class RaceMenuLesson() : FeatureLesson(LessonId.RaceMenu, Feature.RACE_AREA)
{
    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_RACEHUB_1"), isPressEnough: true);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_RACEHUB_2"));
    }
}
