using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Prepares the first race, against an easy rival and without boosts. It begins in the race menu.</summary>
internal sealed class ShipSelectionLesson() : RaceLesson(LessonId.ShipSelection, Feature.RACE_AREA)
{
    private const float LookSeconds = 1;

    public override Type BeginsOn => typeof(ScreenRaceMenu);

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    public override bool CheckTrigger() => base.CheckTrigger() && IsAtRaceMenu;

    protected override IEnumerator Prepare()
    {
        StayOn(Menu, Selection);
        ShowSpotlight(Menu.QuickRace);
        yield return Pause(LookSeconds);
        using (new EasyRival(missileLevel: 1))
            yield return LeadToSelection(static () => Menu.QuickRace, Say((YSOLT_POSE_04, "FTUE_MSG_SHIPSELECT_1"), (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_SHIPSELECT_4")));
        var selection = Selection;
        selection.OffersBoosts = false;
        try
        {
            selection.CanGoBack = false;
            yield return Choose(SelectionPhase.Ship, isDragShown: true);
            yield return Choose(SelectionPhase.Weapon, isDragShown: true);
        }
        finally
        {
            selection.OffersBoosts = selection.CanGoBack = true;
        }
    }
}
