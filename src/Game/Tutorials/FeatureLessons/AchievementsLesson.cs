/*
 * Leads the player by way of the pilot's profile to the achievements and has the trainer speak
 * there, each step beginning when the one before has finished.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Platform.Interface;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the achievements, which lie behind the pilot's page.</summary>
internal sealed class AchievementsLesson() : FeatureLesson(LessonId.Achievements, Feature.ACHIEVEMENTS)
{
    protected override IEnumerator Teach()
    {
        var (profile, achievements) = (ScreenPilotProfile.Instance!, ScreenAchievements.Instance!);
        yield return LeadTo(Feature.PROFILE, (YSOLT_POSE_05, "FTUE_MSG_ACHIEVEMENTS_1"), rest: 0.5f, staysDark: true);
        // The lookup is passed as a function, so it runs when LeadOn asks for the button. It
        // depends on the scene object's name.
        yield return LeadOn(() => SceneObjectReference.FindComponent<Button>("Achievements"), achievements);
        yield return Say((YSOLT_POSE_01, "FTUE_MSG_ACHIEVEMENTS_2"));
    }
}
