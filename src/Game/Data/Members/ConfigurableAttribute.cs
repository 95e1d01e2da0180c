namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Marks a member whose value the publisher can change in released games. A number outside the limits is refused. If the member is an
/// object, its own marked members can be changed.
/// </summary>
public sealed class ConfigurableAttribute(string key, double minimum = double.MinValue, double maximum = double.MaxValue) : ExposeAttribute
{
    public string Key { get; } = key;

    public double Minimum { get; } = minimum;

    public double Maximum { get; } = maximum;
}
