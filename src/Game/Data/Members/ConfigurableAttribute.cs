namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// The publisher can change the value of this member in games that have gone out. The limits of a number lie far from all that
/// is sensible: they only keep a slip from spoiling the player's progress for ever.
/// </summary>
public sealed class ConfigurableAttribute(string key, float minimum = 0, float maximum = 0) : ExposeAttribute
{
    public string Key { get; } = key;

    public float Minimum { get; } = minimum;

    public float Maximum { get; } = maximum;
}
