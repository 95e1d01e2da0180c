/*
 * Begins on the level-up screen, marks itself as completed, then lets Explain speak for as long as
 * that screen is on.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Explains ranks, over the celebration of the first new one.</summary>
internal sealed class PilotRankLesson() : FeatureLesson(LessonId.PilotRank, Feature.HOME)
{
    public override Type BeginsOn => typeof(ScreenLevelUp);

    /// <summary>
    /// The base check isn't called here. Level 1 doesn't pass; level 2 does, once the screen
    /// exists, shows and has stopped tweening.
    /// </summary>
    public override bool CheckTrigger() =>
        PilotProgress.PlayerLevel > 1 && ScreenLevelUp.Instance is { IsShowing: true, IsTweening: false };

    protected override IEnumerator Teach()
    {
        var celebration = ScreenLevelUp.Instance!;
        StayOn(Hub, celebration);
        // Comes before the words, so the lesson counts even if the celebration closes early.
        MarkAsCompleted();
        yield return AsLongAsOn(celebration, Explain(celebration));
    }

    private static IEnumerator Explain(ScreenLevelUp celebration)
    {
        yield return Wait.While(() => celebration.IsIntroSequenceRunning);
        yield return SayBefore(celebration.OkButton, (YSOLT_POSE_01, "FTUE_MSG_LEVELUP_1"));
    }
}
