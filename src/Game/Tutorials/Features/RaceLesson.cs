using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Features;

/// <summary>Prepares a race with the player.</summary>
internal abstract class RaceLesson(ModularFtueIds id, Feature feature) : FeatureLesson(id, feature)
{
    protected static ScreenSelectShips Selection => ScreenSelectShips.Instance!;

    private static Loadout Loadout => Selection.Loadout;

    /// <summary>From wherever the player is until the last choice is confirmed.</summary>
    protected abstract IEnumerator Prepare();

    /// <summary>Learnt once the race is due: whoever leaves the selection before is led there again.</summary>
    protected sealed override IEnumerator Teach()
    {
        bool isDue = false;
        var selection = Selection;
        selection.IsTaught = true;
        ControllerRace.ChallengeDue += OnDue;
        try
        {
            yield return Prepare();
            yield return Wait.For(() => isDue);
        }
        finally
        {
            ControllerRace.ChallengeDue -= OnDue;
            selection.IsTaught = false;
        }

        void OnDue() => isDue = true;
    }

    /// <summary>Into the selection, which asks for nothing before the trainer has spoken.</summary>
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

    /// <summary>The screen has told what it is about, and asks the player for the first round.</summary>
    protected static Wait Question() => Wait.For(static () => Selection is { IsShowing: true, PromptedRound: not null });

    /// <summary>Until the player has confirmed what is chosen in that phase. One that the player doesn't need is over at once.</summary>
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
