using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>A lesson in which the player prepares a race.</summary>
internal abstract class RaceLesson(ModularFtueIds id, Feature feature) : FeatureLesson(id, feature)
{
    protected static ScreenSelectShips Selection => ScreenSelectShips.Instance!;

    private static Loadout Loadout => Selection.Loadout;

    /// <summary>Leads from wherever the player is to the race, until the last choice is confirmed.</summary>
    protected abstract IEnumerator Prepare();

    /// <summary>
    /// Ends when the race is about to begin, or with the question about boosts, which the player answers alone. If the player
    /// leaves the selection before that, the lesson comes again.
    /// </summary>
    protected sealed override IEnumerator Teach()
    {
        bool isDue = false;
        var selection = Selection;
        selection.IsTaught = true;
        ControllerRace.ChallengeDue += OnDue;
        try
        {
            yield return Prepare();
            yield return Wait.For(() => isDue || selection.Loadout.Phase == SelectionPhase.Boosts);
        }
        finally
        {
            ControllerRace.ChallengeDue -= OnDue;
            selection.IsTaught = false;
        }

        void OnDue() => isDue = true;
    }

    /// <summary>Leads the player into the selection, which asks for nothing before the trainer has spoken.</summary>
    protected IEnumerator LeadToSelection(Func<Component?> findWay, params (ComicCharacter Pose, string Text)[] lines)
    {
        var selection = Selection;
        selection.HoldsBanner = true;
        try
        {
            yield return LeadOn(findWay, selection);
            yield return Say(lines);
        }
        finally
        {
            selection.HoldsBanner = false;
        }
    }

    /// <summary>Waits until the screen asks the player to choose for a round.</summary>
    protected static Wait Question() => Wait.For(static () => Selection is { IsShowing: true, PromptedRound: not null });

    /// <summary>
    /// Shows how to choose in a phase, until the player has confirmed it. It ends at once if the selection isn't in that phase.
    /// </summary>
    protected static IEnumerator Choose(SelectionPhase phase)
    {
        while (IsOn())
            if (Selection.IsIntroSequenceRunning)
                yield return null;
            else if (Loadout.CanConfirm)
                yield return PointAt(Selection.BtnConfirm, () => !IsOn() || !Loadout.CanConfirm);
            else if (Loadout is { Choice: { } choice, NextRound: { } round } && FindElement(Selection.Tokens, Selection.ElementOf(FindFree(choice))).OrNone() is { } token)
                yield return ShowDrag(
                    token,
                    Selection.Slots[round],
                    () => !IsOn() || Loadout.NextRound != round,
                    Selection.Slots[round].NextPlace,
                    Selection.FullHighlight
                );
            else
                yield return null;

        bool IsOn() => Selection is { IsShowing: true, IsInputBlocked: false } && Loadout.Phase == phase;
    }

    private static int FindFree(RoundChoice choice) => Enumerable.Range(0, choice.Count).First(option => !choice.IsTaken(option));
}
