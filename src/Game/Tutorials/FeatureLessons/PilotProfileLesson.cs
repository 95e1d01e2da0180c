/*
 * Leads the player to the profile, where ChooseName takes over: the trainer speaks, points at the
 * button for the name and, once the name screen has come and gone, leads back.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Platform.Interface;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Lets the player choose a name.</summary>
internal sealed class PilotProfileLesson() : FeatureLesson(LessonId.PilotProfile, Feature.PROFILE)
{
    private static ScreenPilotProfile Profile => ScreenPilotProfile.Instance!;

    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.PROFILE, (YSOLT_POSE_01, "FTUE_MSG_PROFILE_1"), rest: 0.5f);
        yield return AsLongAsOn(Profile, ChooseName());
    }

    private IEnumerator ChooseName()
    {
        yield return Say((YSOLT_ROUND_NEUTRAL, "FTUE_MSG_PROFILE_4"));
        // The pointing ends as soon as the name screen shows; no step checks that a name was
        // changed. The button is looked up as "Edit name", which must match the scene.
        yield return SayAt(
            YSOLT_POSE_06,
            "FTUE_MSG_PROFILE_5",
            PointAt(static () => SceneObjectReference.FindComponent<Button>("Edit name"), static () => ScreenPilotName.Instance!.IsShowing)
        );
        yield return Exit(ScreenPilotName.Instance!);
        yield return LeadBack(Profile);
    }
}
