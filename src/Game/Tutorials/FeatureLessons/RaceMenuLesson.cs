using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Shows the way to the first race.</summary>
internal sealed class RaceMenuLesson() : FeatureLesson(LessonId.RaceMenu, Feature.RACE_AREA)
{
    protected override IEnumerator Teach()
    {
        yield return LeadTo(Feature.RACE_AREA, (YSOLT_LARGE_JUMPING, "FTUE_MSG_RACEHUB_1"), isPressEnough: true);
        // A player who begins the race at once finds there what the next lesson shows.
        StayOn(Hub, ScreenRaceMenu.Instance, ScreenSelectShips.Instance);
        ShowSpotlight(static () => ScreenRaceMenu.Instance!.QuickRace);
        yield return SayBefore(ScreenRaceMenu.Instance!.QuickRaceButton, (YSOLT_POSE_01, "FTUE_MSG_RACEHUB_2"));
        // She goes as soon as the button is pressed, but it counts when it is let go.
        yield return FreeHands();
    }
}
