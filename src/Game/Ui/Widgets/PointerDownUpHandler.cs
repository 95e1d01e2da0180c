using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Tells others of presses and releases on its element.</summary>
public sealed class PointerDownUpHandler : Component, IPointerDown, IPointerUp
{
    [field: Designer]
    public event Action? _OnPointerDown;

    [field: Designer]
    public event Action? _OnPointerUp;

    public void OnPointerDown(PointerEvent pointer) => _OnPointerDown.Raise();

    public void OnPointerUp(PointerEvent pointer) => _OnPointerUp.Raise();
}
