using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>What a face of a ship shows: its own colour or a part of the livery.</summary>
internal readonly record struct Skin(Color Color, SkinPart Part = SkinPart.None)
{
    /// <summary>The livery, projected from above.</summary>
    public static readonly Skin Livery = new(Color.White, SkinPart.Top);

    /// <summary>The livery of the lower side, projected from below.</summary>
    public static readonly Skin Belly = new(Color.White, SkinPart.Belly);

    /// <summary>The sides of the hull with the team's name.</summary>
    public static readonly Skin Flank = new(Color.White, SkinPart.Flank);

    /// <summary>The team's badge, as it stands on fins.</summary>
    public static readonly Skin Badge = new(Color.White, SkinPart.Badge);

    /// <summary>The number in a white disc.</summary>
    public static readonly Skin Roundel = new(Color.White, SkinPart.Roundel);

    public static readonly Skin Dark = Color.Hex(0x262B36);
    public static readonly Skin Steel = Color.Hex(0xA3ABBA);
    public static readonly Skin Bronze = Color.Hex(0x7C5240);
    public static readonly Skin Glass = Color.Hex(0x10233F);
    public static readonly Skin Hole = Color.Hex(0x0A0D14);

    public static implicit operator Skin(Color color) => new(color);
}

internal enum SkinPart
{
    None,
    Top,
    Belly,
    Flank,
    Badge,
    Roundel,
}
