using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Leads to what lies to the left or right after a quick pull. A slow one has no effect.</summary>
public sealed class SwipeArea : Component, IDrag
{
    /// <summary>In widths of the window per second.</summary>
    private const float SlowestSwipe = 5;

    private const float SecondsBetweenSwipes = 1;

    private double _lastSwipe = double.NegativeInfinity;

    /// <summary>Gets 1 for what lies to the right, when the finger moves to the left, and -1 for the other side.</summary>
    [field: Designer]
    public event Action<int>? Swiped;

    public void OnDrag(PointerEvent pointer)
    {
        float speed = pointer.Delta.X / Clock.UnscaledDelta / Screen.Width;
        if (MathF.Abs(speed) <= SlowestSwipe || Clock.RealTime < _lastSwipe + SecondsBetweenSwipes)
            return;
        _lastSwipe = Clock.RealTime;
        Swiped.Raise(-MathF.Sign(speed));
    }
}
