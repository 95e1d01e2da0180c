using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// Everything that tells one ship from another, seen flying along z. Lengths are design units; the finished ship is
/// <see cref="Scale"/> times as large. Outlines are six values from nose to tail.
/// </summary>
public sealed record ShipDesign(string Team, int Number, ShipPaint Paint)
{
    public const float Scale = 1.65f;

    /// <summary>1 to 5.</summary>
    public int Class { get; private init; } = 3;

    public HullShape Hull { get; init; } = new();
    public CanopyShape Canopy { get; init; } = new();
    public PodShape Pods { get; init; } = new();
    public WingShape Wings { get; init; } = new();
    public FinShape Fins { get; init; } = new();
    public EngineShape Engines { get; init; } = new();

    /// <summary>Span of the small wings at the nose.</summary>
    public float Canards { get; init; }

    /// <summary>Radius of a ring around the tail.</summary>
    public float TailRing { get; init; }

    /// <summary>From class to class the same ship gets longer and wider, with more fins, engines and small wings.</summary>
    public ShipDesign OfClass(int shipClass)
    {
        float rank = (shipClass - 3) / 2f;
        bool isFirst = shipClass == 1;
        return this with
        {
            Class = shipClass,
            Number = Number + shipClass,
            Hull = Hull with { Length = Hull.Length * (1 + rank * 0.13f) },
            Wings = Wings with { Span = Wings.Span * (1 + rank * 0.34f), Winglet = Wings.Winglet * (1 + rank * 0.6f) },
            Fins = Fins with { Count = FinCount(shipClass), Height = Fins.Height * (1 + rank * 0.35f) },
            Pods = Pods with
            {
                PerSide = isFirst ? 0 : Pods.PerSide,
                Length = Pods.Length * (1 + rank * 0.18f),
                Radius = Pods.Radius * (1 + rank * 0.16f),
            },
            Canards =
                isFirst ? 0
                : shipClass >= 4 ? MathF.Max(Canards, 0.5f)
                : Canards,
            Engines = shipClass >= 4 ? Engines with { Count = Math.Max(2, Engines.Count) } : Engines,
        };
    }

    private int FinCount(int shipClass) =>
        shipClass switch
        {
            1 => Math.Min(Fins.Count, 1),
            5 => Fins.Count + 1,
            _ => Fins.Count,
        };
}

/// <summary>Colours: the main one, the second one and that of the engines' fire.</summary>
public sealed record ShipPaint(Color Main, Color Second, Color Glow, PaintPattern Pattern)
{
    public ShipPaint(uint main, uint second, uint glow, PaintPattern pattern)
        : this(Color.Hex(main), Color.Hex(second), Color.Hex(glow), pattern) { }
}

public enum PaintPattern
{
    Spine,
    Chevrons,
    NoseAndTail,
    Rails,
    Arrow,
    Tail,
}

/// <summary>Corners: 2 is an ellipse, 5 nearly a box. Fork: two prongs instead of a nose, that far apart.</summary>
public sealed record HullShape
{
    public float Length { get; init; } = 7;
    public float HalfWidth { get; init; } = 0.95f;
    public float HalfHeight { get; init; } = 0.62f;
    public float[] Plan { get; init; } = [0.12f, 0.45f, 0.8f, 1, 0.95f, 0.7f];
    public float[] Side { get; init; } = [0.25f, 0.55f, 0.9f, 1, 0.9f, 0.65f];
    public float Corners { get; init; } = 2.6f;
    public float Fork { get; init; }
}

public sealed record CanopyShape
{
    public float Z { get; init; } = 0.5f;
    public float Length { get; init; } = 1.7f;
    public float HalfWidth { get; init; } = 0.38f;
}

/// <summary>Engines of their own beside the hull.</summary>
public sealed record PodShape
{
    public int PerSide { get; init; } = 1;
    public float X { get; init; } = 1.5f;
    public float Z { get; init; } = -0.9f;
    public float Length { get; init; } = 3.4f;
    public float Radius { get; init; } = 0.42f;
    public float Corners { get; init; } = 3;
}

/// <summary>A negative sweep points forward.</summary>
public sealed record WingShape
{
    public float Span { get; init; } = 1.5f;
    public float Chord { get; init; } = 2.2f;
    public float TipChord { get; init; } = 0.8f;
    public float Sweep { get; init; } = 1.4f;
    public float Rise { get; init; } = 0.15f;
    public float Z { get; init; } = -0.6f;
    public float Winglet { get; init; } = 0.45f;
}

/// <summary>An odd one stands in the middle. Cant leans the others outward.</summary>
public sealed record FinShape
{
    public int Count { get; init; } = 2;
    public float X { get; init; } = 0.6f;
    public float Height { get; init; } = 0.95f;
    public float Chord { get; init; } = 1.3f;
    public float Sweep { get; init; } = 0.8f;
    public float Cant { get; init; } = 0.25f;
}

public sealed record EngineShape
{
    public int Count { get; init; } = 1;
    public float Radius { get; init; } = 0.34f;
}
