using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Interface;

/// <summary>A component that works with the rectangle of its interface element.</summary>
public abstract class InterfacePart : Component
{
    /// <summary>Position and size of the element.</summary>
    public InterfaceRect Rect => (InterfaceRect)Transform;
}
