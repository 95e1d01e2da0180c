/*
 * Leads to the career screen, lights the first free prize and lets the player claim it while the
 * trainer speaks. If it can't be claimed, she only speaks.
 */
using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the career, which begins with a prize.</summary>
internal sealed class CareerLesson() : FeatureLesson(LessonId.Career, Feature.CAREER)
{
    private static ScreenCareer Career => ScreenCareer.Instance!;

    /// <summary>
    /// True whenever the first free prize can't be claimed. It both chooses the branch in Teach and
    /// ends the pointing at the button.
    /// </summary>
    private static bool IsFirstPrizeGone => !PilotCareer.Road!.CanClaim(TrophyRoadSide.Free, 0);

    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.CAREER, (YSOLT_POSE_04, "FTUE_MSG_CAREER_1"), look: 2, isHandAtOnce: true, staysDark: true);
        Career.ScrollView.VerticalPosition = 1;
        // The spotlight gets the lookups themselves, not the prize found here, which only shows
        // that there is something to light.
        if (FindFirstPrize().OrNone() is { } prize)
            ShowSpotlight(FindFirstPrize, FindClaim);
        if (IsFirstPrizeGone)
            yield return Say((YSOLT_POSE_05, "FTUE_MSG_CAREER_2"));
        else
            yield return SayAt(
                YSOLT_POSE_05,
                "FTUE_MSG_CAREER_2",
                PointAt(FindClaim, static () => IsFirstPrizeGone, findLit: FindFirstPrize)
            );
    }

    /// <summary>
    /// Relies on a child of the first notch being named like the enum member, here "Free";
    /// FindClaim searches below it.
    /// </summary>
    private static Transform? FindFirstPrize() => Career.Notches[0].Transform.FindDeep($"{TrophyRoadSide.Free}");

    /// <summary>The button on the prize.</summary>
    private static Button? FindClaim() => FindFirstPrize().OrNone() is { } prize ? FindButton(prize, "Claim") : null;
}
