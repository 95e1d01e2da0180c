/*
 * Stands in for a player who does as told, one step per call of Act, so that a test can call it
 * until a condition holds. Each step looks at the screen afresh and takes the first case that
 * fits, from the trainer's speech down to going back, and then moves the clock on. A gesture shown
 * by the hand is watched to its end and then repeated as a tap or a drag.
 */
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tests.Races;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>Somebody who taps what the hand taps, drags what it drags, and otherwise only presses what leads on.</summary>
internal sealed class ObedientPlayer(HeadlessHost host)
{
    /// <summary>
    /// The hand drifts a little even when it shows a tap; a path of 25 is tapped, one of 31
    /// dragged.
    /// </summary>
    private const float LongestTap = 30;

    /// <summary>
    /// Order is priority: the first name that is both found and within reach gets pressed, so a
    /// reward is collected before a Close is tried.
    /// </summary>
    private static readonly string[] WaysOn =
    [
        "Rewards/Buttons/OK",
        "Launch/Button",
        "Collect",
        "Keep",
        "Round result/Continue",
        "Continue",
        "No",
        "Confirm",
        "Close",
    ];

    /// <summary>So many times the player waits for something to happen before going back.</summary>
    private const int Patience = 12;

    /// <summary>
    /// Counts on from one screen to the next and isn't reset; at half a second a step, Back comes
    /// after each 12 idle steps, or 6 seconds.
    /// </summary>
    private int _idleSteps;
    private int _cards;
    private readonly RacingPlayer _racer = new(host);

    public void Act()
    {
        // The trainer comes first and the hand second, since either may lie over a button that
        // leads on. A light without a hand is waited out. In a race the racer acts within the
        // condition itself, and buttons are tried only when it doesn't return false.
        if (ScreenCharacterPopup.Instance is { IsShowing: true })
            host.TapAt(Screen.SafeArea.Centre);
        else if (ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false } hand)
            Follow(hand);
        else if (ScreenLayerSpotlight.Instance is { IsShowing: true })
            host.Frame();
        else if (ControllerRace.IsRaceInProgress && _racer.Act() is false)
            host.Frame();
        else if (Array.Find(WaysOn, static name => Elements.Find(name) is { } way && Elements.CanReach(way)) is { } name)
            Press(name);
        else if (ScreenRewardBoard.Instance is { IsShowing: true, IsIntroSequenceRunning: false })
            Press($"Card {++_cards}");
        else if (!ScreenHelper.HudOnTop && ++_idleSteps % Patience == 0)
            host.Press(Key.Back);
        // Racing needs fine steps to steer by; menus can be crossed in larger ones.
        host.Advance(ControllerRace.IsRaceInProgress ? 0.02 : 0.5);
    }

    /// <summary>What was pressed last.</summary>
    public string Pressed { get; private set; } = "";

    private void Press(string name)
    {
        // Noted before the tap, so the name is known even if the tap fails.
        Pressed = name;
        host.Tap(name);
    }

    private void Follow(ScreenLayerTutorialHand hand)
    {
        // Waits up to 5 seconds for the finger to go down, which marks the start of the gesture,
        // and gives up if the hand vanishes.
        if (!host.AdvanceUntil(() => !hand.IsShowing || hand.FingerPressed.IsActive, 5) || !hand.IsShowing)
            return;
        var from = Elements.MiddleOf(hand.TransHand);
        var to = from;
        // Follows the hand while the finger is down, so the last place noted is where it lets go.
        host.AdvanceUntil(
            () =>
            {
                if (hand.IsShowing && hand.FingerPressed.IsActive)
                    to = Elements.MiddleOf(hand.TransHand);
                return !hand.IsShowing || !hand.FingerPressed.IsActive;
            },
            5
        );
        if (!hand.IsShowing)
            return;
        if ((to - from).Length() > LongestTap)
            host.DragFromTo(from, to);
        else
            host.TapAt(to);
    }
}
