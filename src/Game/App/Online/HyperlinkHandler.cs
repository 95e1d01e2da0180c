using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Online;

/// <summary>Opens the links of the label on the same object, unless somebody else takes care of them.</summary>
public class HyperlinkHandler : Component, IPointerClick
{
    public event Action<string>? LinkTapped;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Label>()?.LinkAt(pointer.Position) is { } link)
            HandleLink(link);
    }

    protected virtual void OnHandleLink(string link) => Application.OpenPage(link);

    private void HandleLink(string link)
    {
        if (LinkTapped is null)
            OnHandleLink(link);
        else
            LinkTapped(link);
    }
}
