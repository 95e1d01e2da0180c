using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Prepares the first race, without boosts. It begins in the race menu. Players who have gone to a race alone are only helped in the
/// selection.
/// </summary>
internal sealed class ShipSelectionLesson() : RaceLesson(LessonId.ShipSelection, Feature.RACE_AREA)
{
    private const float LookSeconds = 1;

    public override bool ComesEarly => true;

    public override Type BeginsOn => IsAtSelection ? typeof(ScreenSelectShips) : typeof(ScreenRaceMenu);

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    public override bool CheckTrigger() =>
        base.CheckTrigger() && (IsAtSelection || (IsAtRaceMenu && Lessons.HasCompleted(LessonId.RaceMenu)));

    protected override IEnumerator Prepare()
    {
        StayOn(Menu, Selection);
        if (!IsAtSelection)
            Menu.StartRoutine(LookAtWay());
        yield return LeadToSelection(static () => Menu.QuickRace, AskForShips());
        yield return While(static isOn => Selection.OffersBoosts = Selection.CanGoBack = !isOn, ChooseAll());
    }

    /// <summary>Holds the menu for a moment, while light and hand come. Who presses the lit button meanwhile is only held up by that.</summary>
    private IEnumerator LookAtWay()
    {
        double end = Clock.RealTime + LookSeconds;
        bool isPressed = false;
        yield return WithoutTouches(
            Wait.For(() =>
            {
                isPressed |= Pointer.IsPressed && Menu.QuickRace.Rect.ContainsScreenPoint(Pointer.Position);
                return Clock.RealTime >= end;
            })
        );
        if (isPressed)
            Menu.QuickRaceButton.Click();
    }

    private static IEnumerator AskForShips()
    {
        string how = Loadout.Rounds > 1 ? "FTUE_MSG_CHAMPIONSHIP_5" : "FTUE_MSG_SHIPSELECT_4";
        yield return SayBefore(Selection.Tokens, (YSOLT_POSE_04, "FTUE_MSG_SHIPSELECT_1"), (YSOLT_SMALL_NEUTRAL, how));
    }

    private static IEnumerator ChooseAll()
    {
        yield return Choose(SelectionPhase.Ship, isDragShown: true);
        yield return Choose(SelectionPhase.Weapon, isDragShown: true);
    }
}
