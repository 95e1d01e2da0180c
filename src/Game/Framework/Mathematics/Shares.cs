namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Parts of a whole that go by their names.</summary>
public static class Shares
{
    public const float Quarter = 0.25f;
    public const float Third = 1 / 3f;
    public const float Half = 0.5f;
    public const float TwoThirds = 2 / 3f;
    public const float ThreeQuarters = 0.75f;
}
