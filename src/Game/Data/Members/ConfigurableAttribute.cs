namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Marks a member whose value the publisher can change in released games. A number outside the limits is refused. If the member is an
/// object, its own marked members can be changed.
/// </summary>
public sealed class ConfigurableAttribute(string key, float minimum = 0, float maximum = float.MaxValue) : ExposeAttribute
{
    public string Key { get; } = key;

    public float Minimum { get; } = minimum;

    public float Maximum { get; } = maximum;
}
