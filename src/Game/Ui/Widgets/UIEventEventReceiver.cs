using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Tells others that its element was pressed, and which one it is.</summary>
public sealed class UIEventEventReceiver : Component, IPointerDown
{
    [field: Designer]
    public event Action<UIEventEventReceiver>? _OnPointerDown;

    public void OnPointerDown(PointerEvent pointer) => _OnPointerDown.Raise(this);
}
