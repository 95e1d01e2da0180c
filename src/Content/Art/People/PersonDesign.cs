using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.People;

/// <summary>What makes a face somebody's. Suit and trim are the colours of the clothes.</summary>
internal sealed record PersonDesign(uint Skin, uint Hair, uint Suit, uint Trim)
{
    public HairCut Cut { get; init; }
    public Headwear Hat { get; init; }
    public Beard Beard { get; init; }
    public Mood Mood { get; init; }
    public InHand Holds { get; init; }
    public bool HasGlasses { get; init; }
    public bool HasScarf { get; init; }

    /// <summary>Width of head and shoulders.</summary>
    public float Build { get; init; } = 1;

    /// <summary>Degrees that the head turns and leans.</summary>
    public float Turn { get; init; }
    public float Lean { get; init; }

    /// <summary>Where the eyes look: right and up, -1 to 1.</summary>
    public Vector2 Gaze { get; init; }

    public Stance Stance { get; init; } = Stance.Both(ArmPose.Hanging);

    public Color SkinColor => Color.Hex(Skin);
    public Color HairColor => Color.Hex(Hair);
    public Color SuitColor => Color.Hex(Suit);
    public Color TrimColor => Color.Hex(Trim);
}

internal enum HairCut
{
    Short,
    Bald,
    Quiff,
    Bob,
    Bun,
    Curls,
    Tail,
    Spikes,
}

internal enum Headwear
{
    None,
    Captain,
    Headphones,
    Beanie,
    Goggles,
    Cook,
    Cap,
}

internal enum Beard
{
    None,
    Full,
    Moustache,
}

internal enum Mood
{
    Friendly,
    Laughing,
    Calm,
    Stern,
    Sly,
    Worried,
    Surprised,

    /// <summary>A smile with closed eyes.</summary>
    Delighted,
    Winking,
    Singing,
}

/// <summary>What somebody has in the right hand.</summary>
internal enum InHand
{
    None,
    Mug,
    Spanner,
    Key,
    Pen,
}
