using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.DevTools.Profiling;

/// <summary>How <see cref="DebugFpsDisplay"/> shows the frame rate.</summary>
public sealed class FpsSettings
{
    public const float UsualFontSize = 40;

    /// <summary>In seconds.</summary>
    [Expose]
    public float MeasurePeriod = 0.5f;

    [Expose]
    public int DecimalPlaces;

    [Expose]
    public float FontSize = UsualFontSize;

    /// <summary>As in a text's tag: a name or #RRGGBB.</summary>
    [Expose]
    public string Color = "white";

    // Shares of the window, from the chosen place on.
    [Expose]
    public float MoveRight;

    [Expose]
    public float MoveDown;
}
