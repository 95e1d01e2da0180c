using System.Numerics;

namespace Quennarvolt.Game.Data.Defines;

/// <summary>Markers that stand for a missing value, and comparisons.</summary>
public static partial class GlobalDefines
{
    public const string EmptyString = "";
    public const string InvalidString = "INVALID";
    public const int InvalidInt = 9898989;
    public const uint InvalidUid = 9898989;
    public const int InvalidId = -1;
    public const int InvalidIndex = -1;
    public const float InvalidFloat = 98989896f;

    public static bool IsValidString(string? text) => text != InvalidString;

    public static bool IsValidInt(int value) => value != InvalidInt;

    public static bool IsValidId(int value) => value != InvalidId;

    public static bool IsValidIndex(int value) => value != InvalidIndex;

    public static bool IsValidFloat(float value) => value != InvalidFloat;

    public static bool IsApproximately(float a, float b, float tolerance) => MathF.Abs(a - b) < tolerance;

    public static bool IsApproximately(Vector3 a, Vector3 b, float tolerance) =>
        IsApproximately(a.X, b.X, tolerance) && IsApproximately(a.Y, b.Y, tolerance) && IsApproximately(a.Z, b.Z, tolerance);

    /// <summary>The value of that name, in any case of letters; the default where there is none.</summary>
    public static T ParseEnum<T>(string? value)
        where T : struct, Enum => Enum.TryParse<T>(value, ignoreCase: true, out var parsed) ? parsed : default;
}
