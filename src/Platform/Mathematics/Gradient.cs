namespace Quennarvolt.Platform.Mathematics;

public readonly record struct GradientKey(float Time, Color Color);

/// <summary>Colours from 0 to 1 through keys that stand in order, with an alpha of its own course.</summary>
public sealed record Gradient(GradientKey[] Keys, Curve Alpha)
{
    /// <summary>One colour that fades away.</summary>
    public static Gradient Fading(Color color) => new([new GradientKey(0, color)], Curve.Linear(0, color.A, 1, 0));

    public Color At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        var (from, to) = (Keys[Math.Max(0, next - 1)], Keys[Math.Min(next, Keys.Length - 1)]);
        float share = from.Time < to.Time ? (time - from.Time) / (to.Time - from.Time) : 0;
        return Color.Lerp(from.Color, to.Color, share).WithAlpha(Alpha.At(time));
    }
}
