using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Guide;

/// <summary>A hand over everything else that shows the player where to tap. Touches go through it.</summary>
public sealed class ScreenLayerTutorialHand : ScreenBase<ScreenLayerTutorialHand>
{
    private const float HandScalePressed = 0.9f;
    private const float PressSeconds = 0.2f;
    private const float SecondsToAppear = 0.15f;
    private const float SecondsToAppearElsewhere = 1;
    private const float ArrivalSeconds = 0.35f;
    private const float ArrivalScale = 5;
    private const float DragSeconds = 1;
    private const float RestSeconds = 0.25f;

    /// <summary>The hand holds things at their lower edge, this far below their middle, so that they stay in sight.</summary>
    private const float FingerBelowLoad = 44;

    /// <summary>Height of the hand below the finger. Where it has no room, the hand comes from above.</summary>
    private const float HandHeight = 90;

    /// <summary>Width of the hand to the right of the finger. Where it has no room, the finger taps further to the left.</summary>
    private const float HandWidth = 75;

    /// <summary>How far the finger reaches onto what it taps. The rest of the hand stays beside it.</summary>
    private const float FingerTip = 20;

    public InterfaceRect Hand = null!;

    /// <summary>Mirrors the pictures of the hand.</summary>
    public InterfaceRect Mirror = null!;
    public SceneObject FingerRaised = null!;
    public SceneObject FingerPressed = null!;
    public DragGuide Guide = null!;

    private readonly OverlayRequests _requests;
    private Routine? _movement;
    private bool _isDragging;
    private bool _makesWay;

    public ScreenLayerTutorialHand() => _requests = new(this);

    /// <summary>Taps a place until the requester withdraws. If the place moves, the next tap hits it there.</summary>
    /// <param name="tapFrequency">Seconds from one tap to the next.</param>
    /// <param name="tapSpeed">Seconds that a tap takes.</param>
    /// <param name="flipHandBasedOnSideOfScreen">In the right half of the screen the hand is mirrored.</param>
    public static void DoTapAnim(
        object requester,
        Transform target,
        float tapFrequency = 1,
        float tapSpeed = 0.1f,
        bool flipHandBasedOnSideOfScreen = false
    ) => Show(requester, hand => hand.Tap(target, tapFrequency, tapSpeed, flipHandBasedOnSideOfScreen));

    /// <summary>Taps one place after the other, again and again.</summary>
    public static void DoMultiTapAnim(object requester, float tapFrequency, float tapSpeed, params Transform[] targets) =>
        Show(requester, hand => hand.TapInTurn(targets, tapFrequency, tapSpeed));

    /// <summary>Drags from one place to another and comes back, again and again.</summary>
    /// <param name="delay">Seconds until the hand appears.</param>
    /// <param name="makesWay">The hand is hidden while the player's own finger is down, or carries something by keys.</param>
    public static void DoDragAnim(object requester, Transform start, Transform finish, float delay = 0, bool makesWay = false) =>
        Show(requester, hand => hand.Drag(start, finish, delay, makesWay));

    /// <summary>Takes the hand away, unless somebody else asks for it.</summary>
    public static void Withdraw(object requester) => Instance?._requests.Withdraw(requester);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_makesWay)
            SetVisible(!Pointer.IsHeld && !Focus.IsCarrying);
    }

    private void SetVisible(bool isVisible)
    {
        Mirror.Object.SetAlpha(isVisible ? 1 : 0);
        Guide.Object.SetAlpha(isVisible ? 1 : 0);
    }

    private static void Show(object requester, Func<ScreenLayerTutorialHand, IEnumerator> movement)
    {
        if (Instance is { } hand)
            hand._requests.Add(requester, () => hand.Move(movement(hand)));
    }

    private void Move(IEnumerator movement)
    {
        _isDragging = _makesWay = false;
        PlaceFinger(0);
        Guide.Object.SetActive(false);
        SetVisible(true);
        Mirror.LocalScale = Vector3.One;
        this.StopRoutine(ref _movement);
        _movement = StartRoutine(movement);
    }

    private IEnumerator Tap(Transform target, float secondsBetween, float seconds, bool isMirroredOnTheRight)
    {
        SetHandReleased(doAnimate: false);
        PointTo(target);
        if (isMirroredOnTheRight && Hand.LocalPosition.X >= 0)
            Mirror.LocalScale *= new Vector3(-1, 1, 1);
        yield return Arrive();
        while (target)
            yield return Press(target, secondsBetween, seconds);
    }

    private IEnumerator TapInTurn(Transform[] targets, float secondsBetween, float seconds)
    {
        SetHandReleased(doAnimate: false);
        int place = 0;
        while (targets.Length > 0 && targets[place] is var target && target)
        {
            PointTo(target);
            yield return Tweening.Fade(Hand.Object, InOrOut.In, SecondsToAppearElsewhere);
            yield return Press(target, secondsBetween, seconds);
            // When a target has gone, the hand begins with the first one again.
            place = place + 1 < targets.Length && targets[place + 1] ? place + 1 : 0;
        }
        SetVisible(false);
    }

    private IEnumerator Press(Transform target, float secondsBetween, float seconds)
    {
        PointTo(target);
        SetHandPressed(doAnimate: true);
        yield return Wait.Seconds(seconds);
        SetHandReleased(doAnimate: true);
        yield return Wait.Seconds(secondsBetween);
    }

    private void PointTo(Transform target)
    {
        (Hand.Position, bool isFromAbove) = FindPlace(target);
        Mirror.LocalScale = Mirror.LocalScale with { Y = isFromAbove ? -1 : 1 };
    }

    /// <summary>
    /// Finds the place for the tip of the finger: the lower edge of an element, or a little higher if the hand would be out of
    /// sight, so that the element's words and pictures can be seen. If that is above its middle, or the name of a key stands there, the hand
    /// comes from above.
    /// </summary>
    private (Vector3 Tip, bool IsFromAbove) FindPlace(Transform target)
    {
        if (target is not InterfaceRect element)
            return (target.Position, false);
        var page = this.Rect;
        var area = element.AreaOn(page);
        float reach = Math.Min(FingerTip, area.Height / 2);
        var window = page.WindowArea();
        if (element.Get<ThumbButton>() is not null && FindPlaceBeside(area, window) is { } beside)
            return (page.ToWorldPoint(new Vector3(beside, 0)), false);
        float tip = Math.Max(area.Y + reach, window.Y + HandHeight);
        float side = Math.Max(area.X + reach, Math.Min(area.Centre.X, window.Max.X - HandWidth));
        bool isFromAbove = tip > area.Centre.Y || element.Object.GetInChildren<KeyHint>() is { IsShown: true };
        return (page.ToWorldPoint(new Vector3(side, isFromAbove ? area.Max.Y - reach : tip, 0)), isFromAbove);
    }

    /// <summary>
    /// Finds the place for the tip of the finger at the lower right edge of a round button, around which a marker may run, or in that corner of a
    /// flat one. Null where the hand has no room there.
    /// </summary>
    private static Vector2? FindPlaceBeside(Rect button, Rect window)
    {
        float radius = button.Width / 2 - FingerTip / 2;
        float lowest = Math.Min(radius * MathF.Sqrt(Shares.Half), (button.Height - FingerTip) / 2);
        float below = Math.Min(lowest, button.Centre.Y - window.Y - HandHeight);
        var tip = button.Centre + new Vector2(MathF.Sqrt(radius * radius - below * below), -below);
        return below > 0 && tip.X + HandWidth < window.Max.X ? tip : null;
    }

    private IEnumerator Drag(Transform start, Transform finish, float delay, bool makesWay)
    {
        SetVisible(false);
        yield return Wait.Seconds(delay);
        SetVisible(true);
        SetHandReleased(doAnimate: false);
        (_isDragging, _makesWay) = (true, makesWay);
        PlaceFinger(FingerBelowLoad);
        Hand.Position = start.Position;
        yield return Tweening.Fade(Hand.Object, InOrOut.In, SecondsToAppearElsewhere);
        while (start && finish)
        {
            Guide.Show(start, finish);
            SetHandPressed(doAnimate: true);
            yield return Rest(start);
            yield return Carry(start, finish);
            yield return Rest(finish);
            SetHandReleased(doAnimate: true);
            yield return Rest(finish);
            yield return Carry(finish, start);
            yield return Rest(start);
        }
    }

    /// <summary>Follows both places, which move when the window changes.</summary>
    private IEnumerator Carry(Transform from, Transform to)
    {
        for (float time = 0; time < DragSeconds && from && to; time += Clock.UnscaledDelta)
        {
            Hand.Position = Vector3.Lerp(from.Position, to.Position, Easing.CalculateTime(Easing.EaseType.EaseInOut, time, DragSeconds));
            yield return null;
        }
    }

    /// <summary>Stays at a place that may move. The hand moves in real time, but rests in game time.</summary>
    private IEnumerator Rest(Transform place)
    {
        for (float time = 0; time < RestSeconds && place; time += Clock.Delta)
        {
            Hand.Position = place.Position;
            yield return null;
        }
    }

    private Routine Arrive()
    {
        Tweening.Fade(Hand.Object, InOrOut.In, SecondsToAppear);
        return Tweening.TweenLocalScale(
            Hand.Object,
            Vector3.One,
            ArrivalSeconds,
            from: new Vector3(ArrivalScale),
            how: new() { Ease = Easing.EaseType.EaseOut }
        );
    }

    private void PlaceFinger(float below)
    {
        foreach (var finger in (ReadOnlySpan<SceneObject>)[FingerRaised, FingerPressed])
            finger.Rect.AnchoredPosition = new Vector2(0, -below);
    }

    private void SetHandReleased(bool doAnimate) => SetHand(isPressed: false, scale: 1, doAnimate);

    private void SetHandPressed(bool doAnimate) => SetHand(isPressed: true, HandScalePressed, doAnimate);

    private void SetHand(bool isPressed, float scale, bool doAnimate)
    {
        FingerRaised.SetActive(!isPressed);
        FingerPressed.SetActive(isPressed);
        Guide.Load.Object.SetActive(isPressed && _isDragging);
        if (doAnimate)
            Tweening.TweenLocalScale(Hand.Object, new Vector3(scale), PressSeconds, how: new() { Ease = Easing.EaseType.EaseOut });
        else
            Hand.LocalScale = new Vector3(scale);
    }
}
