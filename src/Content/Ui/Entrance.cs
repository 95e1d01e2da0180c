/*
 * Runs one movement from a single clock, _time, which starts at minus Delay on enabling and grows
 * by unscaled time until it reaches Length. Pose turns that time into a rise or a growth, or shows
 * the final state without touching the clock. The poses rely on the resting place and the list of
 * parts that OnCreated records.
 */
using System.Numerics;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui;

/// <summary>
/// Moves an element to its place whenever it appears: panels rise from below, popups grow and then fill one part after
/// another. Not for elements that a layout places.
/// </summary>
public sealed class Entrance : InterfacePart, IArrival
{
    private const float SmallScale = 0.85f;
    private const float SecondsUntilSolid = 0.04f;
    private const float SecondsOfAPart = 0.1f;
    private const int MostSteps = 6;

    public bool IsPopup;

    /// <summary>Seconds until it starts; elements of a group follow one another.</summary>
    public float Delay;

    private readonly List<FadeGroup> _parts = [];
    private Vector2 _place;
    private float _time;

    public bool IsArriving => _time < Length;

    /// <summary>
    /// Counts one step past the last part, so that part has faded in fully before the movement
    /// ends. With 3 parts this is three staggers plus 0.1 seconds, unless Motion.Popup is longer.
    /// </summary>
    private float Length => IsPopup ? MathF.Max(Motion.Popup, PartStart(_parts.Count) + SecondsOfAPart) : Motion.Panel;

    public void Pose(bool isAtRest)
    {
        float time = isAtRest ? Length : _time;
        if (IsPopup)
            Grow(time);
        else
            Rise(time / Motion.Panel);
    }

    protected override void OnCreated()
    {
        // IsPopup and Delay are read here for the fade and the parts, so they must be set before.
        _place = Rect.AnchoredPosition;
        var fade = Object.Add<UIAnimFade>();
        (fade.Delay, fade.Duration) = (Delay, IsPopup ? SecondsUntilSolid : Motion.Panel / 2);
        fade.Play();
        if (!IsPopup)
            return;
        // Children that already have a FadeGroup are left out, so Grow doesn't overwrite their
        // alpha.
        foreach (var part in Transform.Children)
            if (!part.Get<FadeGroup>())
                _parts.Add(part.Object.Add<FadeGroup>());
    }

    protected override void OnEnabled()
    {
        _time = -Delay;
        Pose(isAtRest: false);
    }

    /// <summary>
    /// An element switched off halfway through its rise would otherwise keep the shifted position.
    /// </summary>
    protected override void OnDisabled() => Rect.AnchoredPosition = _place;

    protected override void OnUpdate()
    {
        if (!IsArriving)
            return;
        _time += Clock.UnscaledDelta;
        Pose(isAtRest: false);
    }

    private void Grow(float time)
    {
        // Goes from 0.85 to 1 as OutBack goes from 0 to 1; an overshoot to 1.1 gives 1.015.
        Rect.LocalScale = new Vector3(1 - (1 - SmallScale) * (1 - Motion.OutBack(time / Motion.Popup)));
        for (int i = 0; i < _parts.Count; i++)
            _parts[i].Alpha = Scalars.Clamp01((time - PartStart(i)) / SecondsOfAPart);
    }

    private void Rise(float progress) => Rect.AnchoredPosition = _place - new Vector2(0, Motion.Rise * (1 - Motion.OutCubic(progress)));

    /// <summary>
    /// Parts from index 6 on start together, so a long popup doesn't keep its last parts waiting.
    /// </summary>
    private static float PartStart(int part) => Motion.Stagger * Math.Min(part, MostSteps);
}
