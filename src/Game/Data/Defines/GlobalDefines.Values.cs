using System.Numerics;

namespace GameDefines;

/// <summary>Markers that stand for a missing value, and comparisons.</summary>
public static partial class GlobalDefines
{
    public const string EMPTY_STRING = "";
    public const string INVALID_STRING = "INVALID";
    public const int INVALID_INT = 9898989;
    public const uint INVALID_UID = 9898989;
    public const int INVALID_ID = -1;
    public const int INVALID_INDEX = -1;
    public const float INVALID_FLOAT = 98989896f;

    public static bool IsValidString(string? text) => text != INVALID_STRING;

    public static bool IsValidInt(int value) => value != INVALID_INT;

    public static bool IsValidId(int value) => value != INVALID_ID;

    public static bool IsValidIndex(int value) => value != INVALID_INDEX;

    public static bool IsValidFloat(float value) => value != INVALID_FLOAT;

    public static bool IsApproximately(float a, float b, float tolerance) => MathF.Abs(a - b) < tolerance;

    public static bool IsApproximately(Vector3 a, Vector3 b, float tolerance) =>
        IsApproximately(a.X, b.X, tolerance) && IsApproximately(a.Y, b.Y, tolerance) && IsApproximately(a.Z, b.Z, tolerance);

    /// <summary>The value of that name, in any case of letters; the default where there is none.</summary>
    public static T ParseEnum<T>(string? value)
        where T : struct, Enum => Enum.TryParse<T>(value, ignoreCase: true, out var parsed) ? parsed : default;
}
