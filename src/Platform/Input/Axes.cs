using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Input;

/// <summary>Sticks as numbers from -1 to 1, by the names of their directions.</summary>
public static class Axes
{
    public const string Horizontal = "Horizontal";
    public const string Vertical = "Vertical";

    private static readonly Dictionary<string, float> Values = [];

    static Axes() => StaticState.OnReset(Values.Clear);

    /// <summary>Position of an axis; 0 for a name that nobody has reported.</summary>
    public static float Value(string name) => Values.GetValueOrDefault(name);

    /// <summary>Called by the host once per frame. Right and up are positive.</summary>
    internal static void Report(string name, float value) => Values[name] = value;
}
