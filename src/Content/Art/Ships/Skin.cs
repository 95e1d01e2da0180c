using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>What a face of a ship shows: its own colour or a part of the livery.</summary>
internal readonly record struct Skin(Color Color, SkinPart Part = SkinPart.None)
{
    /// <summary>The livery, projected from above.</summary>
    public static readonly Skin Livery = new(Color.White, SkinPart.Top);

    /// <summary>The team's badge, as it stands on fins.</summary>
    public static readonly Skin Badge = new(Color.White, SkinPart.Badge);

    public static readonly Skin Dark = Color.Hex(0x20242C);
    public static readonly Skin Steel = Color.Hex(0x8A93A3);
    public static readonly Skin Glass = Color.Hex(0x0B1526);
    public static readonly Skin Hole = Color.Hex(0x0A0D14);

    public static implicit operator Skin(Color color) => new(color);
}

internal enum SkinPart
{
    None,
    Top,
    Badge,
}
