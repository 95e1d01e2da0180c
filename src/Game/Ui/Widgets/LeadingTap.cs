using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Passes on the taps on a button that covers everything, except those that were meant for things below it. That is always so for
/// a drag, and for quick clicks until the player can have noticed the button.
/// </summary>
public sealed class LeadingTap : Component, IPointerDown
{
    private const double SecondsToNotice = 0.8;

    /// <summary>Seconds between two clicks of a player who is still busy with something else.</summary>
    private const double QuickClick = 0.4;

    /// <summary>Seconds after which all clicks count, because the player must have noticed the button.</summary>
    private const double LongestMistake = 2.5;

    /// <summary>How far a finger may move during a tap, in design units.</summary>
    private const float LongestTap = 40;

    /// <summary>The button may appear while the player is busy with something else.</summary>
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
