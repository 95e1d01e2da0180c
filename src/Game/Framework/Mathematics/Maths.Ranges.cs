using System.Numerics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Compares, rounds and limits numbers.</summary>
public static partial class Maths
{
    /// <summary>What is nowhere, or can't be reached, is that far away.</summary>
    public const float InfiniteDistance = float.MaxValue;

    /// <summary>The height at x of the line through two points, also beyond them.</summary>
    public static float Lerp(float x1, float y1, float x2, float y2, float x) => (y2 - y1) / (x2 - x1) * (x - x1) + y1;

    public static double Lerp(double x1, double y1, double x2, double y2, double x) => (y2 - y1) / (x2 - x1) * (x - x1) + y1;

    public static Vector2 Lerp(float x1, Vector2 y1, float x2, Vector2 y2, float x) => (y2 - y1) / (x2 - x1) * (x - x1) + y1;

    public static Vector3 Lerp(float x1, Vector3 y1, float x2, Vector3 y2, float x) => (y2 - y1) / (x2 - x1) * (x - x1) + y1;

    /// <summary>Wraps the value into the range from the minimum up to, but without, the maximum.</summary>
    public static float Wrap(float value, float closedMin, float openMax)
    {
        if (value >= closedMin && value < openMax)
            return value;
        float range = openMax - closedMin;
        float offset = (value - closedMin) % range;
        if (offset < 0)
            offset += range;
        return offset < range ? offset + closedMin : closedMin;
    }

    public static int Wrap(int value, int closedMin, int openMax)
    {
        if (value >= closedMin && value < openMax)
            return value;
        int range = openMax - closedMin;
        if (range == 0)
            return value;
        int offset = (value - closedMin) % range;
        return (offset < 0 ? offset + range : offset) + closedMin;
    }

    /// <summary>The value wrapped into 0 to 1.</summary>
    public static float Wrap01(float value) => Wrap(value, 0, 1);

    /// <summary>Wraps angles in degrees, each from -180 up to, but without, 180.</summary>
    public static Vector3 WrapAngles(Vector3 angles) =>
        new(Wrap(angles.X, -180, 180), Wrap(angles.Y, -180, 180), Wrap(angles.Z, -180, 180));

    public static bool IsInOpenRange(float value, float min, float max) => min < value && value < max;

    public static bool IsInClosedRange(float value, float min, float max) => min <= value && value <= max;

    /// <summary>0 is on neither side.</summary>
    public static bool SameSideOfZero(float a, float b) => (a < 0 && b < 0) || (a > 0 && b > 0);

    public static bool OppositeSidesOfZero(float a, float b) => (a < 0 && b > 0) || (a > 0 && b < 0);

    public static float Square(float value) => value * value;

    /// <summary>Halves are rounded away from zero.</summary>
    public static float RoundToPrecision(float value, int decimalPlaces)
    {
        float scale = MathF.Pow(10, decimalPlaces);
        return MathF.Round(value * scale, MidpointRounding.AwayFromZero) / scale;
    }

    public static Vector3 RoundToPrecision(Vector3 value, int decimalPlaces) =>
        new(RoundToPrecision(value.X, decimalPlaces), RoundToPrecision(value.Y, decimalPlaces), RoundToPrecision(value.Z, decimalPlaces));

    /// <summary>Cuts decimals off, but allows for the inexactness of binary fractions: 0.3 is 30.</summary>
    public static int WholePercent(float share) => (int)RoundToPrecision(share * 100, decimalPlaces: 1);

    public static bool ApproxEquals(float a, float b, float tolerance) => MathF.Abs(a - b) <= tolerance;

    public static bool ApproxEquals(Vector2 a, Vector2 b, float tolerance) => Vector2.Distance(a, b) <= tolerance;

    public static bool ApproxEquals(Vector3 a, Vector3 b, float tolerance) => Vector3.Distance(a, b) <= tolerance;

    public static bool DifferByLess(float a, float b, float tolerance) => MathF.Abs(a - b) < tolerance;

    /// <summary>True if that holds along each axis.</summary>
    public static bool DifferByLess(Vector3 a, Vector3 b, float tolerance) =>
        DifferByLess(a.X, b.X, tolerance) && DifferByLess(a.Y, b.Y, tolerance) && DifferByLess(a.Z, b.Z, tolerance);

    /// <summary>Logs an error when the value isn't a number, or is infinite.</summary>
    public static void CheckNan(float value, string message = "")
    {
        if (!float.IsFinite(value))
            Log.Error("NaN: " + message);
    }

    public static void CheckNan(Vector2 value, string message = "")
    {
        CheckNan(value.X, "vec.x: " + message);
        CheckNan(value.Y, "vec.y: " + message);
    }

    public static void CheckNan(Vector3 value, string message = "")
    {
        CheckNan(value.X, "vec.x: " + message);
        CheckNan(value.Y, "vec.y: " + message);
        CheckNan(value.Z, "vec.z: " + message);
    }
}
