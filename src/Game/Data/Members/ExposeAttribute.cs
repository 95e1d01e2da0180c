namespace Quennarvolt.Game.Data.Members;

/// <summary>Marks members that others may list, show and set, by their own name or by another one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class ExposeAttribute(string displayNameOverride = "") : Attribute
{
    public string DisplayNameOverride { get; } = displayNameOverride;
}
