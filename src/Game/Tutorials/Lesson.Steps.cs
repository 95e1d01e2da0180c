using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials;

/// <summary>The steps of which lessons are made. A lesson yields them: <c>yield return Press(button);</c></summary>
public abstract partial class Lesson
{
    /// <summary>Margin of the bright place where nothing beside the target may be touched.</summary>
    protected const float Tight = 12;

    /// <summary>Growth of a light that leaves nothing in the dark.</summary>
    protected static readonly Vector2 Everywhere = new(10_000);

    /// <summary>Seconds for which a target that flickers in may not be touchable.</summary>
    private const float SecondsOfFlicker = 0.1f;

    /// <summary>The one who asks for hand and spotlight. All lessons share it, since only one runs at a time.</summary>
    private static readonly object Teacher = typeof(Lesson);

    private static readonly List<SceneObject> _hits = [];

    /// <summary>Lets the trainer speak, until the player has tapped the last line away.</summary>
    /// <param name="lines">Her pose and the text's key for each line.</param>
    protected static IEnumerator Say(params (ComicCharacter Pose, string Text)[] lines)
    {
        yield return FreeHands();
        ScreenCharacterPopup.ShowYsolt(tapToContinue: true, ToNodes(lines));
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
    }

    /// <summary>Lets the trainer speak of something that the player may use at once, without hearing her out.</summary>
    protected static IEnumerator SayBefore(Component wayOn, params (ComicCharacter Pose, string Text)[] lines)
    {
        yield return FreeHands();
        ScreenCharacterPopup.ShowYsoltBefore(wayOn, ToNodes(lines));
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
    }

    /// <summary>Waits while the player drags a ship.</summary>
    protected static Wait FreeHands() => Wait.While(static () => PlayerOnHub.AreHandsFull);

    /// <summary>Waits on the hub until the player pauses, so that nothing that has just begun is cut off. But it doesn't wait for ever.</summary>
    /// <param name="when">What else has to be so.</param>
    /// <param name="unless">Ends the wait earlier.</param>
    protected static Wait Lull(Func<bool> when, Func<bool>? unless = null)
    {
        const float secondsOfPause = 1.5f;
        const double longestWait = 8;
        double end = Clock.RealTime + longestWait;
        return Wait.For(() =>
            unless?.Invoke() == true
            || (!PlayerOnHub.AreHandsFull && when() && (PlayerOnHub.SecondsOfRest >= secondsOfPause || Clock.RealTime > end))
        );
    }

    /// <summary>
    /// Lets the trainer speak of something that is lit. The hand only comes when the player has tapped the line away. Both go as
    /// soon as the step is done.
    /// </summary>
    protected IEnumerator SayAt(ComicCharacter pose, string text, IEnumerator step) =>
        Speak(static line => ScreenCharacterPopup.ShowYsoltBefore(wayOn: null, line), pose, text, step);

    /// <summary>Lets the trainer say what to do while the hand shows it. The line stays until the step is done.</summary>
    protected IEnumerator Tell(ComicCharacter pose, string text, IEnumerator step) =>
        Speak(static line => ScreenCharacterPopup.ShowYsolt(tapToContinue: false, line), pose, text, step);

    private IEnumerator Speak(Action<CharacterPopupData.ComicNode> speak, ComicCharacter pose, string text, IEnumerator step)
    {
        yield return Wait.While(() => PlayerOnHub.AreHandsFull || !MaySpeak());
        var line = new CharacterPopupData.ComicNode(pose, text);
        speak(line);
        var reminder = LastingRoutines.Instance.StartRoutine(Remind());
        try
        {
            yield return step;
        }
        finally
        {
            reminder.Stop();
            ScreenCharacterPopup.CloseScreen();
        }

        // A line that waits behind another speaker's can't be closed. One that comes over the settings would only darken them.
        bool MaySpeak() => !ScreenCharacterPopup.IsAnybodyThere && IsRequiredScreenInFront();

        // Who has tapped her away and then presses in the dark doesn't know what the hand is about. Then she stays.
        IEnumerator Remind()
        {
            while (true)
            {
                yield return Wait.For(() => ScreenLayerSpotlight.IsPressedAside && MaySpeak());
                ScreenCharacterPopup.Remind(line);
                yield return null;
            }
        }
    }

    /// <summary>Switches something on for as long as a step takes, however that ends.</summary>
    /// <param name="step">Steps, or a <see cref="Wait"/>.</param>
    protected static IEnumerator While(Action<bool> switchOn, object step)
    {
        switchOn(true);
        try
        {
            yield return step;
        }
        finally
        {
            switchOn(false);
        }
    }

    /// <summary>
    /// Points the hand at a target in the dark until something has happened. Only the bright place around it takes touches.
    /// </summary>
    /// <param name="find">Asked in each frame, because the target may be scrolled away or drawn anew at any time.</param>
    /// <param name="isHandAtOnce">Whether the hand comes while the trainer still speaks.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="findLit">Extends the bright place from this element to the target.</param>
    /// <param name="isOpen">Everything else can be touched, too.</param>
    protected static IEnumerator PointAt(
        Func<Component?> find,
        Func<bool> until,
        float margin = ScreenLayerSpotlight.Margin,
        bool isHandAtOnce = false,
        Vector2 growth = default,
        Func<Component?>? findLit = null,
        bool isOpen = false
    ) =>
        Show(
            () => (find(), null),
            target =>
            {
                ShowSpotlight(findLit ?? find, find, margin, growth, isOpen);
                if (isOpen)
                    OfferFocus(target);
            },
            static (target, _) => ScreenLayerTutorialHand.DoTapAnim(Teacher, target.Transform),
            until,
            isHandAtOnce
        );

    /// <summary>Lets the hand tap something until something has happened. Nothing gets dark.</summary>
    /// <param name="tapFrequency">Seconds from one tap of the hand to the next.</param>
    protected static IEnumerator TapInLight(Func<Component?> find, Func<bool> until, float tapFrequency) =>
        Show(
            () => (find(), null),
            static _ => { },
            (target, _) => ScreenLayerTutorialHand.DoTapAnim(Teacher, target.Transform, tapFrequency),
            until
        );

    /// <summary>Leaves the track bright and in sight during a step in which the trainer speaks of what happens there.</summary>
    protected static IEnumerator WithTrackInSight(IEnumerator step) => While(ScreenMainUI.Instance!.ExplainedTrack.SetActive, step);

    /// <summary>Lets a target grow and shrink during a step.</summary>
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

    /// <summary>
    /// Shows the hand dragging one thing onto another, in a bright place, until something has happened. The confirm key takes the thing up.
    /// </summary>
    /// <param name="find">Asked in each frame, because both things may be scrolled away or drawn anew at any time.</param>
    /// <param name="findLit">What is lit; by default both things and all that is between them.</param>
    /// <param name="findLitEnd">Extends the bright place to this element.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="delay">Seconds until the hand comes.</param>
    /// <param name="makesWay">The hand is hidden while the player's own finger is down.</param>
    protected static IEnumerator ShowDrag(
        Func<(Component? What, Component? Onto)> find,
        Func<bool> until,
        Func<Component?>? findLit = null,
        Func<Component?>? findLitEnd = null,
        Vector2 growth = default,
        float delay = 0,
        bool makesWay = false
    ) =>
        Show(
            find,
            what =>
            {
                ShowSpotlight(findLit ?? (() => find().What), findLitEnd ?? findLit ?? (() => find().Onto), Tight, growth);
                OfferFocus(what);
            },
            (what, onto) => ScreenLayerTutorialHand.DoDragAnim(Teacher, what.Transform, onto!.Transform, delay, makesWay),
            until
        );

    /// <summary>Shows how to merge two ships until that is done, with these or any others. If the player puts one elsewhere, the hand follows.</summary>
    protected IEnumerator ShowMerge(Func<bool> until)
    {
        while (!until() && MergeBoard.Instance!.FindDuplicates(notMax: true) is [var one, var other])
        {
            var grid = one.Transform.Parent!;
            yield return ShowDrag(() => (one, other), () => until() || !IsPair(one, other), () => grid, makesWay: true);
            // The trainer and the light stay until both ships have become one, and nobody takes that up with one press too many.
            ShowSpotlight(() => grid, margin: Tight);
            yield return WithoutTouches(WaitForMerges());
        }
        CloseSpotlight();

        static bool IsPair(MergeSlot one, MergeSlot other) =>
            one.IsOccupied && other.IsOccupied && one.MergeableObject == other.MergeableObject;
    }

    protected static Wait WaitForMerges() => Wait.While(static () => MergeBoard.Instance!.IsMerging);

    /// <summary>Points the hand at a button until the player has pressed it.</summary>
    /// <param name="onPressed">Called in the same moment, after the button has done its work.</param>
    protected static IEnumerator Press(Func<Button?> find, Action? onPressed = null)
    {
        Button? button = null;
        bool isPressed = false;
        try
        {
            yield return PointAt(() => Watch(find()), () => isPressed);
        }
        finally
        {
            Watch(null);
        }

        Button? Watch(Button? next)
        {
            if (next == button)
                return next;
            if (button.Exists())
                button.Clicked -= OnClicked;
            if (next.Exists())
                next.Clicked += OnClicked;
            return button = next;
        }

        void OnClicked()
        {
            if (!isPressed)
                onPressed?.Invoke();
            isPressed = true;
        }
    }

    /// <summary>Waits. Nothing can be touched meanwhile.</summary>
    protected IEnumerator Pause(float seconds) => WithoutTouches(Wait.Seconds(seconds));

    protected IEnumerator WithoutTouches(Wait wait) => While(isOn => UIInputBlocker.RequestInputBlocked(isOn, this), wait);

    /// <param name="find">Asked in each frame, because the target may be drawn anew at any time.</param>
    /// <param name="findLast">Extends the bright place from the target to this element.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="isOpen">Everything in the dark can be touched, too.</param>
    protected static void ShowSpotlight(
        Func<Component?> find,
        Func<Component?>? findLast = null,
        float margin = ScreenLayerSpotlight.Margin,
        Vector2 growth = default,
        bool isOpen = false
    ) =>
        ScreenLayerSpotlight.ShowSpotlight(
            Teacher,
            () => find().OrNone()?.Rect,
            () => (findLast ?? find)().OrNone()?.Rect,
            margin,
            growth,
            isOpen
        );

    /// <summary>Shows in a spot of light where a feature's button was, which the current screen hides.</summary>
    protected static void ShowSpot(InterfaceRect button, Feature feature) => ScreenLayerSpotlight.ShowSpot(Teacher, button, feature);

    protected static void CloseSpotlight() => ScreenLayerSpotlight.Withdraw(Teacher);

    protected static void CloseFinger() => ScreenLayerTutorialHand.Withdraw(Teacher);

    /// <summary>Makes the confirm key use what the hand shows, where it could use other things, too.</summary>
    private static void OfferFocus(Component target)
    {
        if (target.Get<Control>() is { } control && !Focus.IsCarrying)
            Focus.Offer(control);
    }

    /// <summary>
    /// Shows light and hand while the player can reach the target. Otherwise nobody could close a popup that came over it, or leave
    /// a screen on which it isn't.
    /// </summary>
    /// <param name="find">The target, and where to drag it.</param>
    private static IEnumerator Show(
        Func<(Component? Target, Component? Onto)> find,
        Action<Component> light,
        Action<Component, Component?> hand,
        Func<bool> until,
        bool isHandAtOnce = false
    )
    {
        while (!until())
            if (find() is var shown && shown.Target.OrNone() is { } target && CanBeTouched(target))
            {
                light(target);
                float secondsCovered = 0;
                bool isHandShown = false;
                do
                {
                    if (!isHandShown && (isHandAtOnce || ScreenCharacterPopup.Instance is not { GoesWithTap: true }))
                    {
                        hand(target, shown.Onto);
                        isHandShown = true;
                    }
                    yield return null;
                    secondsCovered =
                        Pointer.IsHeld || (target && find() == shown && CanBeTouched(target)) ? 0 : secondsCovered + Clock.UnscaledDelta;
                } while (!until() && secondsCovered < SecondsOfFlicker);
                CloseFinger();
                CloseSpotlight();
            }
            else
            {
                // The drawer may cover the target, and couldn't be shut in the dark.
                if (shown.Target.Exists())
                    ScreenMainUI.Instance?.DailyGoalsDrawer.MakeRoomFor(shown.Target);
                yield return null;
            }
        // A target that nobody could reach may still be lit from an earlier step.
        CloseSpotlight();
    }

    /// <summary>
    /// Whether a touch would reach the target. Speaker and spotlight don't count, since they make room for it: so the light can go
    /// straight from one thing to the next.
    /// </summary>
    protected static bool CanBeTouched(Component target)
    {
        var middle = Elements.MiddleOf(target.Rect);
        if (!Screen.SafeArea.Contains(middle))
            return false;
        HitTest.All(middle, _hits);
        var first = _hits.Find(static hit =>
            !IsPartOf(ScreenCharacterPopup.Instance!, hit) && !IsPartOf(ScreenLayerSpotlight.Instance!, hit)
        );
        return first.Exists() && first.Transform.IsBelowOrSame(target.Transform);

        static bool IsPartOf(ScreenBase layer, SceneObject hit) => hit.Transform.IsBelowOrSame(layer.Transform);
    }

    protected static CharacterPopupData.ComicNode[] ToNodes((ComicCharacter Pose, string Text)[] lines) =>
        Array.ConvertAll(lines, static line => new CharacterPopupData.ComicNode(line.Pose, line.Text));

    private static void CloseAll()
    {
        CloseFinger();
        CloseSpotlight();
        ScreenCharacterPopup.CloseScreen();
    }
}
