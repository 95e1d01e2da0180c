using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>Handlers for the pointer events of its object. Events without a handler go on to the elements around it.</summary>
public sealed class PointerHandlers : Component
{
    public Action<PointerEvent>? Down;
    public Action<PointerEvent>? Up;
    public Action<PointerEvent>? Click;
    public Action<PointerEvent>? Enter;
    public Action<PointerEvent>? Exit;
    public Action<PointerEvent>? BeginDrag;
    public Action<PointerEvent>? Drag;
    public Action<PointerEvent>? EndDrag;
    public Action<PointerEvent>? Drop;
}
