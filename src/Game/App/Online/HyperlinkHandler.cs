using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Online;

/// <summary>Opens the links of the label on the same object.</summary>
public class HyperlinkHandler : Component, IPointerClick
{
    /// <summary>Whoever listens does something else with the links than to open them.</summary>
    public event Action<string>? LinkPressed;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Label>()?.LinkAt(pointer.Position) is not { } link)
            return;
        if (LinkPressed is null)
            OnHandleLink(link);
        else
            LinkPressed.Raise(link);
    }

    protected virtual void OnHandleLink(string link) => Application.OpenPage(link);
}
