using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>A lesson in which the player prepares a race.</summary>
internal abstract class RaceLesson(LessonId id, Feature feature) : FeatureLesson(id, feature)
{
    protected static ScreenSelectShips Selection => ScreenSelectShips.Instance!;

    protected static bool IsAtSelection => ScreenSelectShips.Instance is { IsShowing: true, IsLeaving: false };

    protected static Loadout Loadout => Selection.Loadout;

    /// <summary>Leads from wherever the player is to the race, until the last choice is confirmed.</summary>
    protected abstract IEnumerator Prepare();

    /// <summary>
    /// Ends when the race is about to begin, or with the question about boosts, which the player answers alone. If the player
    /// leaves the selection before that, the lesson comes again.
    /// </summary>
    protected sealed override IEnumerator Teach() => While(static isOn => Selection.IsTaught = isOn, PrepareUntilDue());

    private IEnumerator PrepareUntilDue()
    {
        bool isDue = false;
        RaceSession.RoundDue += OnDue;
        try
        {
            yield return Prepare();
            yield return Wait.For(() => isDue || Loadout.Phase == SelectionPhase.Boosts);
        }
        finally
        {
            RaceSession.RoundDue -= OnDue;
        }

        void OnDue() => isDue = true;
    }

    /// <summary>Leads the player into the selection, which asks for nothing before the trainer has spoken. After that it is lit.</summary>
    protected IEnumerator LeadToSelection(Func<Component?> findWay, IEnumerator speech)
    {
        return While(static isOn => Selection.HoldsBanner = isOn, Steps());

        IEnumerator Steps()
        {
            yield return LeadOn(findWay, Selection);
            yield return speech;
            LightChoice();
        }
    }

    /// <summary>
    /// Lights all that the player can drag, and the places for it. When nothing is left to choose, the light already lies on the way on, so that
    /// no press there is lost.
    /// </summary>
    protected static void LightChoice() =>
        ShowSpotlight(
            static () => Selection.FullHighlight,
            static () => Loadout.NextRound is null ? Selection.ConfirmButton : Selection.FullHighlight,
            Tight
        );

    /// <summary>
    /// Lets the player choose in a phase, and shows how to confirm it. It ends at once if the selection isn't in that phase.
    /// </summary>
    /// <param name="isDragShown">The hand shows how to choose, too, and the player can still choose anew before confirming.</param>
    protected static IEnumerator Choose(SelectionPhase phase, bool isDragShown)
    {
        while (IsOn())
            if (Selection.IsIntroSequenceRunning)
                yield return null;
            else if (Selection.ConfirmButton.IsInteractable)
                yield return PointAt(
                    static () => Selection.ConfirmButton,
                    () => !IsOn() || !Loadout.CanConfirm,
                    findLit: isDragShown ? static () => Selection.FullHighlight : null
                );
            else if (!isDragShown)
                yield return LetPlayerChoose(() => !IsOn() || Selection.ConfirmButton.IsInteractable);
            else if (Loadout.NextRound is { } round)
                yield return ShowDrag(
                    () => (Selection.FindFreeToken(CanBeTouched), Selection.Slots[round].NextPlace),
                    () => !IsOn() || Loadout.NextRound != round,
                    static () => Selection.FullHighlight
                );
            else
                yield return WatchChoice();

        bool IsOn() => Selection is { IsShowing: true, IsInputBlocked: false } && Loadout.Phase == phase;
    }

    /// <summary>Keeps the light on while the last choice still flies to its place.</summary>
    private static IEnumerator WatchChoice()
    {
        LightChoice();
        yield return null;
        CloseSpotlight();
    }

    /// <summary>Keeps the light on while the player chooses alone. It makes way for whatever covers the selection.</summary>
    private static IEnumerator LetPlayerChoose(Func<bool> until)
    {
        while (!until())
        {
            bool isInFront = Screens.IsInFront(Selection);
            if (isInFront)
                LightChoice();
            else
                CloseSpotlight();
            yield return Wait.For(() => until() || Screens.IsInFront(Selection) != isInFront);
        }
        // The light would keep the player from the button that comes next.
        CloseSpotlight();
    }
}
