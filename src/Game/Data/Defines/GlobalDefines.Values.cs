namespace Quennarvolt.Game.Data.Defines;

/// <summary>Markers that stand for a missing value, and comparisons.</summary>
public static partial class GlobalDefines
{
    public const string InvalidString = "INVALID";
    public const int InvalidInt = 9898989;
    public const int InvalidId = -1;
    public const float InvalidFloat = 98989896f;
}
