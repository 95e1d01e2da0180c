using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Online;

/// <summary>Opens the links of the label on the same object.</summary>
public class HyperlinkHandler : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Label>()?.LinkAt(pointer.Position) is { } link)
            OnHandleLink(link);
    }

    protected virtual void OnHandleLink(string link) => Application.OpenPage(link);
}
