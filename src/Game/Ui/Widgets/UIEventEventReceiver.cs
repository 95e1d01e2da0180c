using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Tells others that its element was pressed, and which one it is.</summary>
public sealed class UIEventEventReceiver : Component, IPointerDown
{
    [field: Designer]
    public event Action<UIEventEventReceiver>? PointerDown;

    public void OnPointerDown(PointerEvent pointer) => PointerDown.Raise(this);
}
