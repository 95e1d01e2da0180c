using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

public sealed class Button : Control, IPointerClick
{
    /// <summary>Handlers that belong to the design are copied with templates and then speak to the copy.</summary>
    [field: Designer]
    public event Action? Clicked;

    /// <summary>A click buys something. The confirm key never chooses the button by itself: pressed once too often, it would buy that.</summary>
    public bool Buys { get; set; }

    public void OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>Acts as if the player had clicked the button, whatever covers it. Nothing happens while it is off.</summary>
    public void Click()
    {
        if (CanBeUsed)
            Clicked.Raise();
    }
}
