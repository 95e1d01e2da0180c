/*
 * Leads the player to the track selection, lets the trainer speak one last line there and then
 * shows the way back. The steps run in order, each yield waiting for the one before.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Tracks;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows that there are more tracks.</summary>
internal sealed class TrackSelectionLesson() : FeatureLesson(LessonId.TrackSelection, Feature.TRACK_SELECT)
{
    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.TRACK_SELECT, (YSOLT_POSE_02, "FTUE_MSG_TRACKSELECT_1"), look: 1.5f);
        var map = ScreenMergeTrackSelect.Instance!;
        yield return SayLast(map, (YSOLT_POSE_01, "FTUE_MSG_TRACKSELECT_2"));
        yield return LeadBack(map);
    }
}
