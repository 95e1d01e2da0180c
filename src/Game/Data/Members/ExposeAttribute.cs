namespace Quennarvolt.Game.Data.Members;

/// <summary>Marks members that developers and data files may list, read and set.</summary>
/// <param name="name">The name of the member in data files, in kept values and for developers. Without one it is the member's own.</param>
/// <param name="isKept">True: developers can keep the value for another day.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class ExposeAttribute(string name = "", bool isKept = true) : Attribute
{
    public string Name { get; } = name;

    public bool IsKept { get; } = isKept;
}
