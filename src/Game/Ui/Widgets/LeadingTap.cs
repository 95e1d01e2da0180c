using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// Passes on the taps on a button that covers everything. A drag doesn't count before the player has seen the cover: it was meant for
/// something below.
/// </summary>
public sealed class LeadingTap : Component, IPointerDown
{
    /// <summary>How far a finger may move during a tap, in design units.</summary>
    private const float LongestTap = 40;

    private const double SecondsToSeeCover = 2;

    private double _appeared;

    /// <summary>The last press, if that came before the player had seen the cover.</summary>
    private PointerEvent? _press;

    [field: Designer]
    public event Action? Tapped;

    private bool IsDrag => _press is { } press && Vector2.Distance(press.Position, press.PressPosition) > LongestTap * Canvas.WindowScale;

    public void OnPointerDown(PointerEvent pointer) => _press = Clock.UnscaledTime < _appeared + SecondsToSeeCover ? pointer : null;

    protected override void OnCreated() => Get<Button>()!.Clicked += Tap;

    protected override void OnEnabled() => (_press, _appeared) = (null, Clock.UnscaledTime);

    private void Tap()
    {
        if (!IsDrag)
            Tapped.Raise();
    }
}
