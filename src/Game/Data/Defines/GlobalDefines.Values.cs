/*
 * Reserves one value per kind of data to mark it as missing, with tests that compare against that
 * marker alone.
 */
namespace Quennarvolt.Game.Data.Defines;

/// <summary>Markers that stand for a missing value.</summary>
public static partial class GlobalDefines
{
    public const string InvalidString = "INVALID";

    /// <summary>A text that says nothing, but isn't missing.</summary>
    public const string EmptyString = "";
    public const int InvalidInt = 9898989;
    public const uint InvalidUid = 9898989;
    public const int InvalidId = -1;
    public const int InvalidIndex = -1;
    public const float InvalidFloat = 98989896f;

    /// <summary>
    /// Null and the empty string pass as valid.
    /// </summary>
    public static bool IsValidString(string? text) => text != InvalidString;

    public static bool IsValidInt(int value) => value != InvalidInt;

    /// <summary>
    /// Refuses only -1, so -2 passes.
    /// </summary>
    public static bool IsValidId(int value) => value != InvalidId;

    public static bool IsValidIndex(int value) => value != InvalidIndex;

    /// <summary>
    /// Exact comparison works because 98989896 is a multiple of 8, the spacing of floats this
    /// large.
    /// </summary>
    public static bool IsValidFloat(float value) => value != InvalidFloat;
}
