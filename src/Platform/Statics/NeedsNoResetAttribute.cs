namespace Quennarvolt.Platform.Statics;

/// <summary>
/// A static member that <see cref="StaticState"/> may leave as it is: it follows from content that never changes, belongs to the
/// process, or means nothing after the call that uses it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NeedsNoResetAttribute : Attribute;
