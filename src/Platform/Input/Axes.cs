namespace Quennarvolt.Platform.Input;

/// <summary>Directions as numbers from -1 to 1, by name.</summary>
public static class Axes
{
    /// <summary>0 for a name that is not there.</summary>
    public static float Value(string name) =>
        name switch
        {
            "Horizontal" => Between(Key.Left, Key.Right),
            "Vertical" => Between(Key.Down, Key.Up),
            _ => 0,
        };

    private static float Between(Key negative, Key positive) =>
        (Keys.IsHeld(positive) ? 1 : 0) - (Keys.IsHeld(negative) ? 1 : 0);
}
