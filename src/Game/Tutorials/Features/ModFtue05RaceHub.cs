/*
 * Leads the player to the race area, where a press is enough to end that step, and has the trainer
 * say one line before the lesson ends.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tutorials.Modules;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Shows the way to the first race.</summary>
internal sealed class ModFtue05RaceHub() : FeatureLesson(ModularFtueIds.MODFTUE_05, Feature.RACE_AREA)
{
    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_RACEHUB_1"), isPressEnough: true);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_RACEHUB_2"));
    }
}
