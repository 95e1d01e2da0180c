/*
 * Simplifies a sine wave with LightLine and checks that few points are left, that both ends are
 * kept and that each old point still lies within the tolerance of the new line.
 */
using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class LightLineTests
{
    private const float Tolerance = 0.1f;

    [Fact]
    public void A_simplified_wave_has_few_points_and_still_passes_all_of_them()
    {
        // Reaches from x = 0 to 50, nearly eight waves with 16 crests and troughs together.
        Vector3[] wave = [.. Enumerable.Range(0, 1001).Select(static i => new Vector3(i * 0.05f, MathF.Sin(i * 0.05f) * 5, 0))];
        var line = new SceneObject("Line").Add<LightLine>();
        line.Points = [.. wave];
        line.Simplify(Tolerance);
        Assert.InRange(line.Points.Count, 16, 120);
        Assert.Equal((wave[0], wave[^1]), (line.Points[0], line.Points[^1]));
        Assert.All(
            wave,
            point =>
            {
                // Finds the kept points on both sides by X, which only grows along the wave. At
                // the very first point both are the same, and the checks for that avoid a division
                // by zero.
                int next = line.Points.FindIndex(kept => kept.X >= point.X);
                var (from, to) = (line.Points[Math.Max(0, next - 1)], line.Points[next]);
                float height = from == to ? to.Y : float.Lerp(from.Y, to.Y, (point.X - from.X) / (to.X - from.X));
                // Distances are measured straight up, which makes steep pieces seem farther away than they are.
                float slope = from == to ? 0 : (to.Y - from.Y) / (to.X - from.X);
                // Turns the upright distance into the one across the line: at a slope of 0.75 the
                // root is 1.25, so 0.125 upright is 0.1.
                Assert.InRange(MathF.Abs(point.Y - height) / MathF.Sqrt(1 + slope * slope), 0, Tolerance + 1e-4f);
            }
        );
    }
}
