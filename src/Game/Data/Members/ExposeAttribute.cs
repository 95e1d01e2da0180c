namespace Quennarvolt.Game.Data.Members;

/// <summary>Marks members that others may list, show and set.</summary>
/// <param name="name">By which data files, kept values and developers know it; its own if there is none.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class ExposeAttribute(string name = "") : Attribute
{
    public string Name { get; } = name;
}
