using System.Collections;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials;

/// <summary>What lessons are made of. The steps are to be yielded: <c>yield return Press(button);</c></summary>
public abstract partial class Lesson
{
    /// <summary>Where nothing beside the target shall be touched.</summary>
    protected const float Tight = 12;

    /// <summary>Asks for the hand and the light. There is one lesson at a time.</summary>
    private static readonly object Teacher = typeof(Lesson);

    private static readonly List<SceneObject> _hits = [];

    /// <summary>The trainer speaks, until the player has tapped the last line away.</summary>
    /// <param name="lines">Her pose and the text key.</param>
    protected static IEnumerator Say(params (ComicCharacter Pose, string Text)[] lines)
    {
        yield return FreeHands();
        ScreenCharacterPopup.ShowYsolt(tapToContinue: true, Array.ConvertAll(lines, static line => new CharacterPopupData.ComicNode(line.Pose, line.Text)));
        yield return Wait.While(static () => ScreenCharacterPopup.Instance is { IsShowing: true, IsSilent: false });
    }

    /// <summary>Nothing gets between the player and a ship that is being dragged.</summary>
    protected static Wait FreeHands() => Wait.While(static () => HubMoments.AreHandsFull);

    /// <summary>
    /// She speaks of something while it is lit. Once the player has tapped the line away, the hand comes; who does at once what
    /// she speaks of needs neither.
    /// </summary>
    protected IEnumerator SayAt(ComicCharacter pose, string text, IEnumerator step) => Speak(tapToContinue: true, pose, text, step);

    /// <summary>She says what to do while the hand shows it; the line stays until it is done.</summary>
    protected IEnumerator Tell(ComicCharacter pose, string text, IEnumerator step) => Speak(tapToContinue: false, pose, text, step);

    private IEnumerator Speak(bool tapToContinue, ComicCharacter pose, string text, IEnumerator step)
    {
        // A line that still waited for its turn couldn't be closed, and over the player's settings it would only darken them.
        yield return Wait.While(() => HubMoments.AreHandsFull || ScreenCharacterPopup.Instance is { IsShowing: true, IsSilent: false } || !IsRequiredScreenInFront());
        ScreenCharacterPopup.ShowYsolt(tapToContinue, new CharacterPopupData.ComicNode(pose, text));
        try
        {
            yield return step;
        }
        finally
        {
            ScreenCharacterPopup.CloseScreen();
        }
    }

    /// <summary>A bright place in the dark with the hand on it, the only one that takes touches, until something has happened.</summary>
    /// <param name="isHandAtOnce">It doesn't wait for the end of what the trainer says.</param>
    protected static IEnumerator PointAt(Component target, Func<bool> until, float margin = ScreenLayerSpotlight.Margin, bool isHandAtOnce = false) =>
        Show(
            target,
            () => ShowSpotlight(target, margin: margin),
            () => ShowFinger(target),
            until,
            isHandAtOnce
        );

    /// <summary>The target grows and shrinks all the while.</summary>
    protected static IEnumerator Pulsing(Component target, IEnumerator step)
    {
        var pulse = UIAnimScale.Pulse(target.Object);
        try
        {
            yield return step;
        }
        finally
        {
            pulse.Destroy();
        }
    }

    /// <summary>The hand drags one thing onto another in a bright place, until something has happened.</summary>
    /// <param name="place">Where on that.</param>
    /// <param name="bright">What is lit with them.</param>
    protected static IEnumerator ShowDrag(Component what, Component onto, Func<bool> until, Component? place = null, Component? bright = null) =>
        Show(
            what,
            () => ShowSpotlight(what, bright ?? onto, Tight),
            () => ScreenLayerTutorialHand.DoDragAnim(Teacher, what.Transform, (place ?? onto).Transform),
            until
        );

    /// <summary>The same, until the player has pressed the button.</summary>
    protected static IEnumerator Press(Button button)
    {
        bool isPressed = false;
        button.Clicked += OnClicked;
        try
        {
            yield return PointAt(button, () => isPressed);
        }
        finally
        {
            button.Clicked -= OnClicked;
        }

        void OnClicked() => isPressed = true;
    }

    /// <summary>Nothing can be touched meanwhile.</summary>
    protected IEnumerator Pause(float seconds) => WithoutTouches(Wait.Seconds(seconds));

    protected IEnumerator WithoutTouches(Wait wait)
    {
        UIInputBlocker.RequestInputBlocked(true, this);
        try
        {
            yield return wait;
        }
        finally
        {
            UIInputBlocker.RequestInputBlocked(false, this);
        }
    }

    /// <param name="upTo">The bright place reaches from the target to this.</param>
    protected static void ShowSpotlight(Component target, Component? upTo = null, float margin = ScreenLayerSpotlight.Margin) =>
        ScreenLayerSpotlight.ShowSpotlight(Teacher, (InterfaceRect)target.Transform, (InterfaceRect?)upTo.OrNone()?.Transform, margin);

    protected static void CloseSpotlight() => ScreenLayerSpotlight.Withdraw(Teacher);

    /// <param name="tapFrequency">Seconds from one tap to the next.</param>
    protected static void ShowFinger(Component target, float tapFrequency = 1) => ScreenLayerTutorialHand.DoTapAnim(Teacher, target.Transform, tapFrequency);

    protected static void CloseFinger() => ScreenLayerTutorialHand.Withdraw(Teacher);

    /// <summary>
    /// For as long as the player can reach it: in the dark, nobody could close a popup that came over it, or leave a screen
    /// that it isn't on.
    /// </summary>
    private static IEnumerator Show(Component target, Action light, Action hand, Func<bool> until, bool isHandAtOnce = false)
    {
        while (target && !until())
            if (CanBeTouched(target))
            {
                light();
                bool isShown = false;
                do
                {
                    if (!isShown && (isHandAtOnce || ScreenCharacterPopup.Instance is not { IsWaitingForTap: true }))
                    {
                        hand();
                        isShown = true;
                    }
                    yield return null;
                } while (!IsOver());
                CloseFinger();
                CloseSpotlight();
            }
            else
                yield return null;
        // It may have been bright before the hand came.
        CloseSpotlight();

        // What goes away can't be touched any more.
        bool IsOver() => !target || until() || (!Pointer.IsHeld && !CanBeTouched(target));
    }

    /// <summary>Whoever speaks of it makes room for the finger.</summary>
    protected static bool CanBeTouched(Component target)
    {
        HitTest.All(Elements.MiddleOf((InterfaceRect)target.Transform), _hits);
        return _hits.Find(static hit => !hit.Transform.IsBelowOrSame(ScreenCharacterPopup.Instance!.Transform)).OrNone()?.Transform.IsBelowOrSame(target.Transform) ?? false;
    }

    private static void CloseAll()
    {
        CloseFinger();
        CloseSpotlight();
        ScreenCharacterPopup.CloseScreen();
    }
}
