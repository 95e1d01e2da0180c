using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Interface;

public sealed class Button : Control, IPointerClick
{
    private const double DoubleClickSeconds = 0.4;

    private double _lastClick = double.NegativeInfinity;

    /// <summary>Handlers that belong to the design are copied with templates and then speak to the copy.</summary>
    [field: Designer]
    public event Action? Clicked;

    /// <summary>Quick clicks in a row count as one. For what costs the player something dear, or leads on step by step.</summary>
    public bool IsCareful { get; set; }

    /// <summary>A click buys something. The confirm key never chooses the button by itself: pressed once too often, it would buy that.</summary>
    public bool Buys { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        bool isRepeated = IsCareful && Clock.RealTime < _lastClick + DoubleClickSeconds;
        _lastClick = Clock.RealTime;
        if (!isRepeated)
            Click();
    }

    /// <summary>Acts as if the player had clicked the button, whatever covers it. Nothing happens while it is off.</summary>
    public void Click()
    {
        if (CanBeUsed)
            Clicked.Raise();
    }
}
