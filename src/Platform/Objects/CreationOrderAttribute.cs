namespace Quennarvolt.Platform.Objects;

/// <summary>When a scene starts, components with this attribute are created before all others, lower numbers first.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CreationOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
