namespace Quennarvolt.Content.Art.Ships;

/// <summary>The areas that carry a team's second colour.</summary>
internal static class Pattern
{
    /// <summary>
    /// How deep a point lies inside the area, negative outside. All values are ship lengths: the point's distance aside from the middle,
    /// and behind the nose.
    /// </summary>
    public static float Depth(PaintPattern pattern, float aside, float behind) =>
        pattern switch
        {
            PaintPattern.Spine => Any(
                0.019f - aside,
                All(behind - 0.633f, 0.86f * (0.713f + 0.6f * aside - behind), aside - 0.046f),
                aside - 0.305f
            ),
            PaintPattern.Chevrons => All(Stripes(behind + 1.29f * aside + 0.165f, 0.452f, 0.173f) * 0.61f, behind - 0.234f),
            PaintPattern.NoseAndTail => Any(0.78f * (0.234f - 0.8f * aside - behind), behind - 0.82f),
            PaintPattern.Rails => Any(0.021f - MathF.Abs(aside - 0.072f), All(aside - 0.222f, behind - 0.566f)),
            PaintPattern.Arrow => 0.42f
                * Any(0.08f - MathF.Abs(behind - 2.15f * aside - 0.367f), 0.02f - MathF.Abs(behind - 2.15f * aside - 0.52f)),
            PaintPattern.Tail => Any(0.66f * (behind - 0.527f - 1.15f * aside), All(0.028f - aside, 0.367f - behind)),
        };

    private static float Any(float a, float b, float c = float.MinValue) => MathF.Max(a, MathF.Max(b, c));

    private static float All(float a, float b, float c = float.MaxValue) => MathF.Min(a, MathF.Min(b, c));

    private static float Stripes(float place, float period, float width)
    {
        float phase = place - MathF.Floor(place / period) * period;
        return MathF.Max(width / 2 - MathF.Abs(phase - width / 2), phase - period);
    }
}
