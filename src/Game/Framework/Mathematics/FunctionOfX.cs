/*
 * Evaluates and prints a sum of powers of x, whose terms are copied and sorted once at
 * construction, so that Run and ToString go through them in the same order; terms of equal power
 * stay separate.
 */
using System.Globalization;
using System.Text;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A sum of powers of x, each with a factor.</summary>
public sealed class FunctionOfX(params FunctionOfX.FunctionSegment[] segments)
{
    /// <summary>Begins with the highest power.</summary>
    private readonly FunctionSegment[] _segments = [.. segments.OrderByDescending(static segment => segment.Power)];

    public float Run(float x)
    {
        float sum = 0;
        foreach (var segment in _segments)
            sum += segment.Multiplier * segment.TermAt(x);
        return sum;
    }

    /// <summary>Such as "2x^2 -3x + 1".</summary>
    public override string ToString()
    {
        if (_segments.Length == 0)
            return "0";
        var text = new StringBuilder();
        foreach (var segment in _segments)
        {
            // A negative factor brings its own minus sign, so only a blank goes before it.
            if (text.Length > 0)
                text.Append(segment.Multiplier >= 0 ? " + " : " ");
            // A factor of 1 is left out before x but kept for power 0, where it is the whole term:
            // "x^2", but "1".
            if (segment.Multiplier != 1 || segment.Power == 0)
                text.Append(CultureInfo.InvariantCulture, $"{segment.Multiplier}");
            if (segment.Power != 0)
                text.Append(CultureInfo.InvariantCulture, $"x{(segment.Power == 1 ? "" : $"^{segment.Power}")}");
        }
        return text.ToString();
    }

    public readonly record struct FunctionSegment(float Multiplier, float Power)
    {
        /// <summary>Whole powers are only multiplied, which is much quicker.</summary>
        internal float TermAt(float x)
        {
            // The loop below can't count negative or fractional powers. A fractional power of a
            // negative x gives NaN.
            if (Power < 0 || Power != MathF.Truncate(Power))
                return MathF.Pow(x, Power);
            // Power 0 skips the loop and leaves 1, even when x is 0.
            float term = 1;
            for (int i = 0; i < Power; i++)
                term *= x;
            return term;
        }
    }
}
