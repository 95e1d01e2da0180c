using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the way to the first race.</summary>
internal sealed class RaceMenuLesson() : FeatureLesson(LessonId.RaceMenu, Feature.RACE_AREA)
{
    /// <summary>Who turns back before the first launch is led there again, since all further lessons wait for that race.</summary>
    public override bool IsLearnt => base.IsLearnt && (IsGivenUp || Lessons.HasLearntToRace);

    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_RACEHUB_1"), isPressEnough: true);
        // A player who begins the race at once finds there what the next lesson shows.
        StayOn(Hub, ScreenRaceMenu.Instance, ScreenSelectShips.Instance);
        ShowSpotlight(static () => ScreenRaceMenu.Instance!.QuickRace);
        yield return SayBefore(ScreenRaceMenu.Instance!.QuickRaceButton, (YSOLT_POSE_01, "FTUE_MSG_RACEHUB_2"));
        // She goes as soon as the button is pressed, but it counts when it is let go.
        yield return FreeHands();
        // To others, the next lesson shows the way from here.
        if (!Lessons.HasCompleted(LessonId.ShipSelection))
            yield break;
        yield return LeadOn(static () => ScreenRaceMenu.Instance!.QuickRace, ScreenSelectShips.Instance!);
        CloseSpotlight();
        // Who turns back there, too, is left alone from then on.
        yield return Exit(ScreenSelectShips.Instance!);
    }
}
