using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Data.Defines.ComicCharacter;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>
/// Prepares the first race, against an easy rival and without boosts. It begins in the race menu, or in the selection if the player is there
/// already.
/// </summary>
internal sealed class ShipSelectionLesson() : RaceLesson(LessonId.ShipSelection, Feature.RACE_AREA)
{
    private const float LookSeconds = 1;

    public override Type BeginsOn => IsAtSelection ? typeof(ScreenSelectShips) : typeof(ScreenRaceMenu);

    private static ScreenRaceMenu Menu => ScreenRaceMenu.Instance!;

    private static bool IsAtSelection => ScreenSelectShips.Instance is { IsShowing: true, IsLeaving: false };

    public override bool CheckTrigger() => base.CheckTrigger() && (IsAtRaceMenu || IsAtSelection);

    protected override IEnumerator Prepare()
    {
        StayOn(Menu, Selection);
        if (!IsAtSelection)
            Menu.StartRoutine(LookAtWay());
        using (new EasyRival(missileLevel: 1))
            yield return LeadToSelection(
                static () => Menu.QuickRace,
                SayBefore(Selection.Tokens, (YSOLT_POSE_04, "FTUE_MSG_SHIPSELECT_1"), (YSOLT_SMALL_NEUTRAL, "FTUE_MSG_SHIPSELECT_4"))
            );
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

    private static IEnumerator ChooseAll()
    {
        yield return Choose(SelectionPhase.Ship, isDragShown: true);
        yield return Choose(SelectionPhase.Weapon, isDragShown: true);
    }
}
