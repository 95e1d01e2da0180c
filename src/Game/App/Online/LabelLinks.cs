using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Online;

/// <summary>Opens the links of the label on the same object.</summary>
public class LabelLinks : Component, IPointerClick
{
    /// <summary>Raised in place of opening the link, if anybody listens.</summary>
    public event Action<string>? LinkPressed;

    private bool _hasSpots;

    public void OnPointerClick(PointerEvent pointer) => OpenAt(pointer.Position);

    /// <summary>Opens the link at a window pixel, if there is one.</summary>
    public void OpenAt(Vector2 pixel)
    {
        if (Object.Get<Label>()?.LinkAt(pixel) is not { } link)
            return;
        if (LinkPressed is null)
            OnHandleLink(link);
        else
            LinkPressed.Raise(link);
    }

    protected override void OnUpdate()
    {
        if (_hasSpots)
            return;
        _hasSpots = true;
        LinkSpot.AddTo(Get<Label>()!);
    }

    protected virtual void OnHandleLink(string link) => Application.OpenPage(link);
}
