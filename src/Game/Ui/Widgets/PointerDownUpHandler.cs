/*
 * Passes each press and release on its element to subscribers through two events without
 * arguments, so a listener learns that it happened, but not where or by which pointer.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Tells others of presses and releases on its element.</summary>
public sealed class PointerDownUpHandler : Component, IPointerDown, IPointerUp
{
    [field: Designer]
    public event Action? PointerDown;

    [field: Designer]
    public event Action? PointerUp;

    public void OnPointerDown(PointerEvent pointer) => PointerDown.Raise();

    public void OnPointerUp(PointerEvent pointer) => PointerUp.Raise();
}
