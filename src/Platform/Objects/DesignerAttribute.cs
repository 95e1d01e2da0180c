namespace Quennarvolt.Platform.Objects;

/// <summary>
/// On a field: a private field that belongs to the design of a template. Copies get its value, as they do with every
/// public field and automatic property; all other private fields, and those of events, start fresh in a copy.
/// On a class: a plain data class that each copy gets for itself instead of sharing it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class DesignerAttribute : Attribute;

/// <summary>Run-time state in a public field or automatic property: copies of a template don't get it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RuntimeStateAttribute : Attribute;
