/*
 * Checks the number helpers: linear and quadratic equations, wrapping into a range and rounding.
 * The cases sit at the edges, such as a zero in the pivot, dependent rows, a value equal to the
 * maximum and exact halves.
 */
using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class NumberTests
{
    [Fact]
    public void As_many_equations_as_unknowns_have_one_solution_at_most()
    {
        // One solver takes all three systems, of different sizes, so nothing may carry over from
        // one call to the next.
        var solver = new LinearEquations();
        // The last column holds the right-hand sides. The first row starts with 0, so elimination
        // can't begin with it as it stands. Rounding hides the float error.
        Assert.Equal(
            [1, -2, 3],
            solver
                .Solve(
                    new float[,]
                    {
                        { 0, 2, 1, -1 },
                        { 4, 0, 2, 10 },
                        { 1, 1, 2, 5 },
                    }
                )!
                .Select(static x => MathF.Round(x))
        );
        // The second row is twice the first, which leaves no single solution, so the result is
        // null.
        Assert.Null(
            solver.Solve(
                new float[,]
                {
                    { 1, 2, 3, 4 },
                    { 2, 4, 6, 8 },
                    { 0, 1, 1, 1 },
                }
            )
        );
        Assert.Equal(
            [4],
            solver.Solve(
                new float[,]
                {
                    { 2, 8 },
                }
            )!
        );

        // The smaller root comes first. No real root gives false, and so does a leading 0,
        // although 5x + 1 = 0 has a solution.
        Assert.True(Lines.TrySolveQuadratic(2, -2, -12, out float x1, out float x2));
        Assert.Equal((-2, 3), (x1, x2));
        Assert.False(Lines.TrySolveQuadratic(1, 0, 1, out _, out _));
        Assert.False(Lines.TrySolveQuadratic(0, 5, 1, out _, out _));
    }

    [Theory]
    [InlineData(-1, 0, 10, 9)]
    [InlineData(10, 0, 10, 0)]
    [InlineData(23, 0, 10, 3)]
    [InlineData(-25, -10, 10, -5)]
    public void Wrapping_keeps_a_value_below_the_maximum(int value, int min, int max, int expected)
    {
        // The minimum belongs to the range and the maximum doesn't: with -10 to 10 the width is
        // 20, so -25 becomes -5.
        Assert.Equal(expected, Maths.Wrap(value, min, max));
        Assert.Equal(expected, Maths.Wrap((float)value, min, max));
    }

    [Theory]
    [InlineData(-0.1f, 0.9f)]
    [InlineData(1, 0)]
    [InlineData(2.3f, 0.3f)]
    public void A_wrapped_share_stays_below_the_whole(float share, float expected) => Assert.Equal(expected, Maths.Wrap01(share), 5);

    [Theory]
    [InlineData(2.5f, 0, 3)]
    [InlineData(-1.5f, 0, -2)]
    [InlineData(0.1249f, 2, 0.12f)]
    public void Halves_are_rounded_away_from_zero(float value, int places, float expected) =>
        Assert.Equal(expected, Maths.RoundToPrecision(value, places), 5);
}
