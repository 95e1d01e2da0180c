using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

public sealed class Button : Control, IPointerClick
{
    /// <summary>Handlers that belong to the design are copied with templates and then speak to the copy.</summary>
    [field: Designer]
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent pointer) => Click();

    /// <summary>Acts as if the player had clicked the button, whatever covers it. Nothing happens while it is off.</summary>
    public void Click()
    {
        if (CanBeUsed)
            Clicked.Raise();
    }
}
