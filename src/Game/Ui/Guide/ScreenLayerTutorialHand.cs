using System.Numerics;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>A hand over everything else that shows the player where to tap. Touches go through it.</summary>
public sealed class ScreenLayerTutorialHand : ScreenBaseProject<ScreenLayerTutorialHand>
{
    private const float HandScalePressed = 0.9f;
    private const float PressSeconds = 0.2f;
    private const float FadeInSeconds = 0.15f;
    private const float ArrivalSeconds = 0.35f;
    private const float ArrivalScale = 5;

    public InterfaceRect TransHand = null!;

    /// <summary>Mirrors the pictures of the hand.</summary>
    public InterfaceRect TransScaleFlipper = null!;
    public SceneObject FingerRaised = null!;
    public SceneObject FingerPressed = null!;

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
        TransHand.Position = target.Position;
        bool isMirrored = flips && TransHand.LocalPosition.X >= 0;
        TransScaleFlipper.LocalScale = new Vector3(isMirrored ? -1 : 1, 1, 1);
        AnimationHelper.Fade(TransHand.Object, InOrOut.In, FadeInSeconds);
        yield return AnimationHelper.TweenLocalScale(
            TransHand.Object,
            Vector3.One,
            ArrivalSeconds,
            from: new Vector3(ArrivalScale),
            easeType: Easing.EaseType.EaseOut
        );
        while (true)
        {
            TransHand.Position = target.Position;
            SetHandPressed(doAnimate: true);
            yield return Wait.Seconds(tapSpeed);
            SetHandReleased(doAnimate: true);
            yield return Wait.Seconds(tapFrequency);
        }
    }

    private void SetHandReleased(bool doAnimate) => SetHand(isPressed: false, scale: 1, doAnimate);

    private void SetHandPressed(bool doAnimate) => SetHand(isPressed: true, HandScalePressed, doAnimate);

    private void SetHand(bool isPressed, float scale, bool doAnimate)
    {
        FingerRaised.SetActive(!isPressed);
        FingerPressed.SetActive(isPressed);
        if (doAnimate)
            AnimationHelper.TweenLocalScale(TransHand.Object, new Vector3(scale), PressSeconds, easeType: Easing.EaseType.EaseOut);
        else
            TransHand.LocalScale = new Vector3(scale);
    }
}
