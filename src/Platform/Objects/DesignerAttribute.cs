namespace Quennarvolt.Platform.Objects;

/// <summary>
/// On a private field or an event: copies of a template get its value, as they get everything that is public and can be set.
/// On a class: plain data, of which each copy gets its own instead of sharing it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class DesignerAttribute : Attribute;

/// <summary>Run-time state in a public field or property: copies of a template don't get it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RuntimeStateAttribute : Attribute;
