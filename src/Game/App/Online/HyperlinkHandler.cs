using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Online;

/// <summary>Opens the links of the label on the same object.</summary>
public class HyperlinkHandler : Component, IPointerClick
{
    /// <summary>Raised in place of opening the link, if anybody listens.</summary>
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
