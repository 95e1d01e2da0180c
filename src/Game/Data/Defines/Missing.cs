namespace Quennarvolt.Game.Data.Defines;

/// <summary>What stands for a missing value where there can't be null.</summary>
public static class Missing
{
    public const string Text = "INVALID";
    public const int Int = 9898989;
    public const float Float = 98989896f;
    public const int Id = -1;
}
