using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Passes on the taps of a button that covers everything. What the player did to the things below it when it came up isn't
/// taken for one: a drag never, quick clicks not before it can have been noticed.
/// </summary>
public sealed class LeadingTap : Component, IPointerDown
{
    private const double SecondsToNotice = 0.8;

    /// <summary>From one click to the next of somebody who is still at something else.</summary>
    private const double QuickClick = 0.4;

    /// <summary>Who still clicks then wants to go on.</summary>
    private const double LongestMistake = 2.5;

    /// <summary>In design units. A finger isn't quite still while it taps.</summary>
    private const float LongestTap = 40;

    /// <summary>It may come up while the player is at something else.</summary>
    public bool ComesUnasked;

    private double _shownAt;
    private double _pressedAt;
    private bool _isMistake;
    private bool _isNoticed;
    private PointerEvent? _press;

    [field: Designer]
    public event Action? Tapped;

    private bool IsDrag => _press is { } press && Vector2.Distance(press.Position, press.PressPosition) > LongestTap * Canvas.WindowScale;

    public void OnPointerDown(PointerEvent pointer)
    {
        double now = Clock.RealTime;
        _press = pointer;
        _isMistake = ComesUnasked && !_isNoticed && now < _shownAt + LongestMistake && (now < _shownAt + SecondsToNotice || now < _pressedAt + QuickClick);
        _pressedAt = now;
    }

    protected override void OnCreated() => Get<Button>()!.Clicked += Tap;

    protected override void OnEnabled() => (_shownAt, _isMistake, _isNoticed, _press) = (Clock.RealTime, false, false, null);

    private void Tap()
    {
        if (_isMistake || IsDrag)
            return;
        _isNoticed = true;
        Tapped.Raise();
    }
}
