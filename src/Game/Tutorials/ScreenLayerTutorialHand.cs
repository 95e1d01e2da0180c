using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Pointing;

/// <summary>A hand over everything else that shows the player where to tap. Touches go through it.</summary>
public sealed class ScreenLayerTutorialHand : ScreenBaseProject<ScreenLayerTutorialHand>
{
    private const float HAND_SCALE_PRESSED = 0.9f;
    private const float PressSeconds = 0.2f;
    private const float FadeInSeconds = 0.15f;
    private const float ArrivalSeconds = 0.35f;
    private const float ArrivalScale = 5;

    public InterfaceRect _transHand = null!;

    /// <summary>Mirrors the pictures of the hand.</summary>
    public InterfaceRect _transScaleFlipper = null!;
    public SceneObject _fingerRaised = null!;
    public SceneObject _fingerPressed = null!;

    private Routine? _routineTapAnim;

    /// <summary>Taps one place until the layer closes, also while that place moves.</summary>
    /// <param name="tapFrequency">Seconds between two taps.</param>
    /// <param name="tapSpeed">Seconds for which a tap is held.</param>
    /// <param name="flipHandBasedOnSideOfScreen">On the right half the hand is mirrored, so that it reaches in from the middle.</param>
    public void DoTapAnim(Transform transLocation, float tapFrequency, float tapSpeed, bool flipHandBasedOnSideOfScreen)
    {
        this.StopCoroutine(ref _routineTapAnim);
        _routineTapAnim = StartRoutine(Tap(transLocation, tapFrequency, tapSpeed, flipHandBasedOnSideOfScreen));
    }

    private IEnumerator<Wait?> Tap(Transform target, float tapFrequency, float tapSpeed, bool flips)
    {
        SetHandReleased(doAnimate: false);
        _transHand.Position = target.Position;
        bool isMirrored = flips && _transHand.LocalPosition.X >= 0;
        _transScaleFlipper.LocalScale = new Vector3(isMirrored ? -1 : 1, 1, 1);
        AnimationHelper.Fade(_transHand.Object, eInOrOut.IN, FadeInSeconds);
        yield return AnimationHelper.TweenLocalScale(
            _transHand.Object,
            Vector3.One,
            ArrivalSeconds,
            from: new Vector3(ArrivalScale),
            easeType: Easing.EaseType.EaseOut
        );
        while (true)
        {
            _transHand.Position = target.Position;
            SetHandPressed(doAnimate: true);
            yield return Wait.Seconds(tapSpeed);
            SetHandReleased(doAnimate: true);
            yield return Wait.Seconds(tapFrequency);
        }
    }

    private void SetHandReleased(bool doAnimate) => SetHand(isPressed: false, scale: 1, doAnimate);

    private void SetHandPressed(bool doAnimate) => SetHand(isPressed: true, HAND_SCALE_PRESSED, doAnimate);

    private void SetHand(bool isPressed, float scale, bool doAnimate)
    {
        _fingerRaised.SetActive(!isPressed);
        _fingerPressed.SetActive(isPressed);
        if (doAnimate)
            AnimationHelper.TweenLocalScale(_transHand.Object, new Vector3(scale), PressSeconds, easeType: Easing.EaseType.EaseOut);
        else
            _transHand.LocalScale = new Vector3(scale);
    }
}
