namespace Quennarvolt.Game.Data.Members;

/// <summary>Marks members that developers and data files may list, read and set.</summary>
/// <param name="name">The name of the member in data files, in kept values and for developers. Without one it is the member's own.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class ExposeAttribute(string name = "") : Attribute
{
    public string Name { get; } = name;
}
