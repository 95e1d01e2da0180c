using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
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
        ScreenCharacterPopup.ShowYsolt(tapToContinue: true, Array.ConvertAll(lines, static line => new CharacterPopupData.ComicNode(line.Pose, line.Text)));
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
    }

    /// <summary>Lets the trainer say a line about a screen that a button closes. The player may press that at once.</summary>
    protected static IEnumerator SayBefore(Button wayOn, ComicCharacter pose, string text)
    {
        yield return FreeHands();
        ScreenCharacterPopup.ShowYsoltBefore(wayOn, new CharacterPopupData.ComicNode(pose, text));
        yield return ScreenCharacterPopup.UntilNobodySpeaks();
    }

    /// <summary>Waits while the player drags a ship.</summary>
    protected static Wait FreeHands() => Wait.While(static () => PlayerOnHub.AreHandsFull);

    /// <summary>
    /// Lets the trainer speak of something that is lit. The hand only comes when the player has tapped the line away. Both go as
    /// soon as the step is done.
    /// </summary>
    protected IEnumerator SayAt(ComicCharacter pose, string text, IEnumerator step) => Speak(tapToContinue: true, pose, text, step);

    /// <summary>Lets the trainer say what to do while the hand shows it. The line stays until the step is done.</summary>
    protected IEnumerator Tell(ComicCharacter pose, string text, IEnumerator step) => Speak(tapToContinue: false, pose, text, step);

    private IEnumerator Speak(bool tapToContinue, ComicCharacter pose, string text, IEnumerator step)
    {
        // A line that waits behind another speaker's can't be closed. One that comes over the settings would only darken them.
        yield return Wait.While(() => PlayerOnHub.AreHandsFull || ScreenCharacterPopup.IsAnybodyThere || !IsRequiredScreenInFront());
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

    /// <summary>
    /// Points the hand at a target in the dark until something has happened. Only the bright place around it takes touches.
    /// </summary>
    /// <param name="isHandAtOnce">Whether the hand comes while the trainer still speaks.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="litFrom">Extends the bright place from this element to the target.</param>
    /// <param name="isOpen">The player can look around first. With the first touch elsewhere it gets light.</param>
    protected static IEnumerator PointAt(
        Component target,
        Func<bool> until,
        float margin = ScreenLayerSpotlight.Margin,
        bool isHandAtOnce = false,
        Vector2 growth = default,
        Component? litFrom = null,
        bool isOpen = false
    ) =>
        Show(
            target,
            () =>
            {
                ShowSpotlight(litFrom ?? target, target, margin, growth, isOpen);
                if (isOpen)
                    OfferFocus(target);
            },
            () => ShowFinger(target),
            until,
            isHandAtOnce,
            isOpen
        );

    /// <summary>Leaves the track bright and in sight during a step in which the trainer speaks of what happens there.</summary>
    protected static IEnumerator WithTrackInSight(IEnumerator step)
    {
        var track = ScreenMainUI.Instance!.ExplainedTrack;
        track.SetActive(true);
        try
        {
            yield return step;
        }
        finally
        {
            // When the game closes, the hub may be gone before the lesson.
            if (track)
                track.SetActive(false);
        }
    }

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
    /// <param name="place">Where on the second thing the drag ends; by default in its middle.</param>
    /// <param name="bright">What is lit; by default both things and all that is between them.</param>
    /// <param name="brightUpTo">Extends the bright place to this element.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="delay">Seconds until the hand comes.</param>
    /// <param name="makesWay">The hand is hidden while the player's own finger is down.</param>
    protected static IEnumerator ShowDrag(
        Component what,
        Component onto,
        Func<bool> until,
        Component? place = null,
        Component? bright = null,
        Component? brightUpTo = null,
        Vector2 growth = default,
        float delay = 0,
        bool makesWay = false
    ) =>
        Show(
            what,
            () =>
            {
                ShowSpotlight(bright ?? what, brightUpTo ?? bright ?? onto, Tight, growth);
                OfferFocus(what);
            },
            () => ScreenLayerTutorialHand.DoDragAnim(Teacher, what.Transform, (place ?? onto).Transform, delay, makesWay),
            until
        );

    /// <summary>Shows how to merge two ships until that is done. If the player puts one elsewhere, the hand follows.</summary>
    protected static IEnumerator ShowMerge(Func<bool> until)
    {
        while (!until() && MergeManager.Instance!.FindDuplicates(notMax: true) is [var one, var other])
        {
            var grid = one.Transform.Parent!;
            yield return ShowDrag(one, other, () => !one.IsOccupied || !other.IsOccupied || one.MergeableObject != other.MergeableObject, bright: grid, makesWay: true);
            // The trainer and the light stay until both ships have become one.
            ShowSpotlight(grid, margin: Tight);
            yield return WaitForMerges();
        }
        CloseSpotlight();
    }

    protected static Wait WaitForMerges() => Wait.While(static () => MergeManager.Instance!.IsMerging);

    /// <summary>Points the hand at a button until the player has pressed it.</summary>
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

    /// <summary>Waits. Nothing can be touched meanwhile.</summary>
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

    /// <param name="upTo">Extends the bright place from the target to this element.</param>
    /// <param name="growth">Makes the light wider and higher, or smaller if negative.</param>
    /// <param name="isOpen">Everything in the dark can be touched, too.</param>
    protected static void ShowSpotlight(
        Component target,
        Component? upTo = null,
        float margin = ScreenLayerSpotlight.Margin,
        Vector2 growth = default,
        bool isOpen = false
    ) => ScreenLayerSpotlight.ShowSpotlight(Teacher, target.Rect, (InterfaceRect?)upTo.OrNone()?.Transform, margin, growth, isOpen);

    /// <summary>Shows in a spot of light where a feature's button was, which the current screen hides.</summary>
    protected static void ShowSpot(InterfaceRect button, Feature feature) => ScreenLayerSpotlight.ShowSpot(Teacher, button, feature);

    protected static void CloseSpotlight() => ScreenLayerSpotlight.Withdraw(Teacher);

    /// <param name="tapFrequency">Seconds from one tap of the hand to the next.</param>
    protected static void ShowFinger(Component target, float tapFrequency = 1) => ScreenLayerTutorialHand.DoTapAnim(Teacher, target.Transform, tapFrequency);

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
    private static IEnumerator Show(Component target, Action light, Action hand, Func<bool> until, bool isHandAtOnce = false, bool isOpen = false)
    {
        while (target && !until())
            if (CanBeTouched(target))
            {
                light();
                float secondsCovered = 0;
                bool isHandShown = false;
                do
                {
                    if (!isHandShown && (isHandAtOnce || ScreenCharacterPopup.Instance is not { GoesWithTap: true }))
                    {
                        hand();
                        isHandShown = true;
                    }
                    yield return null;
                    // From now on the player looks around in the light.
                    if (isOpen && ScreenLayerSpotlight.IsTouchedAside)
                    {
                        CloseSpotlight();
                        light = static () => { };
                    }
                    secondsCovered = Pointer.IsHeld || !target || CanBeTouched(target) ? 0 : secondsCovered + Clock.UnscaledDelta;
                } while (target && !until() && secondsCovered < SecondsOfFlicker);
                CloseFinger();
                CloseSpotlight();
            }
            else
            {
                // The drawer may cover the target, and couldn't be shut in the dark.
                ScreenMainUI.Instance.OrNone()?.DailyGoalsDrawer.MakeRoomFor(target);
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
        HitTest.All(Elements.MiddleOf(target.Rect), _hits);
        return _hits.Find(static hit => !IsPartOf(ScreenCharacterPopup.Instance!, hit) && !IsPartOf(ScreenLayerSpotlight.Instance!, hit)).OrNone()?.Transform.IsBelowOrSame(target.Transform) ?? false;

        static bool IsPartOf(ScreenBase layer, SceneObject hit) => hit.Transform.IsBelowOrSame(layer.Transform);
    }

    private static void CloseAll()
    {
        CloseFinger();
        CloseSpotlight();
        ScreenCharacterPopup.CloseScreen();
    }
}
