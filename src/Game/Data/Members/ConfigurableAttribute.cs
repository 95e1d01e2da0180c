namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// The publisher can change the value of this member in games that have gone out. A number outside its limits is refused.
/// </summary>
public sealed class ConfigurableAttribute(string key, float minimum = 0, float maximum = float.MaxValue) : ExposeAttribute
{
    public string Key { get; } = key;

    public float Minimum { get; } = minimum;

    public float Maximum { get; } = maximum;
}
