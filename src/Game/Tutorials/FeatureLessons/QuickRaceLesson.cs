using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Shows only the way into a quick race, against a rival with a better missile. Players learn that in the lesson about ships, so
/// this one is for developers.
/// </summary>
internal sealed class QuickRaceLesson() : FeatureLesson(LessonId.QuickRace, Feature.QUICK_RACE)
{
    private const float LookSeconds = 1;

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    public override Type BeginsOn => typeof(ScreenRaceMenu);

    public override bool CheckTrigger() => base.CheckTrigger() && IsAtRaceMenu;

    protected override IEnumerator Teach()
    {
        StayOn(Menu, ScreenSelectShips.Instance);
        ShowSpotlight(static () => Menu.QuickRace);
        yield return Pause(LookSeconds);
        yield return PointAt(static () => Menu.QuickRace, static () => !Menu.IsShowing || ScreenSelectShips.Instance!.IsShowing);
    }
}
