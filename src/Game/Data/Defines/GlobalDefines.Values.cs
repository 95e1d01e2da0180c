namespace Quennarvolt.Game.Data.Defines;

/// <summary>Markers that stand for a missing value.</summary>
public static partial class GlobalDefines
{
    public const int InvalidId = -1;
    public const float InvalidFloat = 98989896f;
    public const uint InvalidUid = 9898989;
}
