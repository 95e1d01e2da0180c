using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>
/// Everything that tells one ship from another, seen flying along z. Lengths are design units; the finished ship is
/// <see cref="Scale"/> times as large. Outlines are six values from nose to tail.
/// </summary>
public sealed record ShipDesign(Team Team, int Number)
{
    public const float Scale = 1.65f;

    /// <summary>Shapes of the classes, from short, plump and cheerful to long, sharp and wide.</summary>
    private static readonly ClassShape[] Classes =
    [
        new(Length: 0.8f, Width: 1.1f, Height: 1.3f, Sharpness: 0.55f, Span: 0.8f, Fins: 0.9f, Pods: 0.84f, Trim: 5) { MoreFins = -1 },
        new(Length: 0.91f, Width: 1.05f, Height: 1.12f, Sharpness: 0.8f, Span: 0.9f, Fins: 0.94f, Pods: 0.92f, Trim: 5),
        new(Length: 1, Width: 1, Height: 1, Sharpness: 1, Span: 1, Fins: 1, Pods: 1, Trim: 6),
        new(Length: 1.07f, Width: 0.98f, Height: 0.94f, Sharpness: 1.15f, Span: 1.14f, Fins: 1.1f, Pods: 1.08f, Trim: 12),
        new(Length: 1.14f, Width: 0.97f, Height: 0.88f, Sharpness: 1.3f, Span: 1.28f, Fins: 1.2f, Pods: 1.16f, Trim: 20) { MoreFins = 1 },
    ];

    public static int ClassCount => Classes.Length;

    /// <summary>The team's name, as it is painted on its ships.</summary>
    public string Name => $"{Team}";

    /// <summary>The ships that players collect, one in each class from D to S. Each looks like its name.</summary>
    public IReadOnlyList<NamedShip> Ships { get; init; } = [];

    public TeamStrengths Strengths { get; init; } = new(0, 0, 0, 0);

    public ShipPaint Paint
    {
        get => field ?? Ships[0].Paint;
        init;
    }

    /// <summary>1 to 5.</summary>
    public int Class { get; private init; } = 3;

    /// <summary>Width of the line between the two colours, in pixels of the livery.</summary>
    public float TrimWidth { get; private init; } = 6;

    public HullShape Hull { get; init; } = new();
    public CanopyShape Canopy { get; init; } = new();
    public PodShape Pods { get; init; } = new();
    public WingShape Wings { get; init; } = new();
    public FinShape Fins { get; init; } = new();
    public EngineShape Engines { get; init; } = new();

    /// <summary>The small wings at the nose.</summary>
    public WingShape Canards { get; init; } =
        new()
        {
            FromClass = 4,
            Span = 0.6f,
            Chord = 0.9f,
            TipChord = 0.4f,
            Sweep = 0.5f,
            Z = 1.9f,
            Winglet = 0,
        };

    /// <summary>The small wings at the tail.</summary>
    public WingShape Tailplane { get; init; } =
        new()
        {
            FromClass = 4,
            Span = 0.75f,
            Chord = 1.1f,
            TipChord = 0.25f,
            Sweep = 0.9f,
            Rise = 0.35f,
            Z = -2.9f,
            Winglet = 0,
        };

    /// <summary>Radius of a ring around the tail, at most 1.7 to stay above the road; the best ships have two.</summary>
    public float TailRing { get; init; }

    /// <summary>How many engines there are on each side; the lowest class has none unless they make the ship.</summary>
    public int PodsPerSide => Class >= Pods.FromClass ? Pods.PerSide : 0;

    public ShipDesign OfClass(int shipClass)
    {
        if (shipClass > Classes.Length)
            throw new InvalidOperationException(
                $"The ships of class {shipClass} lack their shape in {nameof(ShipDesign)}.{nameof(Classes)}"
            );
        var shape = Classes[shipClass - 1];
        return this with
        {
            Class = shipClass,
            TrimWidth = shape.Trim,
            Number = Number + shipClass,
            Paint = Ships[shipClass - 1].Paint,
            Hull = Hull with
            {
                Length = Hull.Length * shape.Length,
                HalfWidth = Hull.HalfWidth * shape.Width,
                HalfHeight = Hull.HalfHeight * shape.Height,
                Plan = Sharpened(Hull.Plan, shape.Sharpness),
                Side = Sharpened(Hull.Side, shape.Sharpness),
            },
            Canopy = Canopy with { Z = Canopy.Z * shape.Length },
            Wings = Wings.Times(shape.Span, shape.Length),
            Canards = Canards.Times(shape.Span, shape.Length),
            Tailplane = Tailplane.Times(shape.Span, shape.Length),
            Fins = Fins with { Count = Fins.Count == 0 ? 0 : Math.Max(1, Fins.Count + shape.MoreFins), Height = Fins.Height * shape.Fins },
            Pods = Pods with { Z = Pods.Z * shape.Length, Length = Pods.Length * shape.Pods, Radius = Pods.Radius * shape.Pods },
            Engines = shipClass switch
            {
                1 => Engines with { Radius = Engines.Radius * 1.2f },
                >= 4 => Engines with { Count = Math.Max(2, Engines.Count) },
                _ => Engines,
            },
        };
    }

    /// <summary>An outline for another class: with a sharpness below 1 the nose gets blunter.</summary>
    private static float[] Sharpened(float[] outline, float sharpness) =>
        [.. outline.Select((size, i) => i < 3 ? MathF.Pow(size, sharpness) : size)];

    /// <summary>Factors for the sizes of a team's ship, and the width of its trim.</summary>
    private sealed record ClassShape(
        float Length,
        float Width,
        float Height,
        float Sharpness,
        float Span,
        float Fins,
        float Pods,
        float Trim
    )
    {
        public int MoreFins { get; init; }
    }
}

public sealed record NamedShip(string Name, ShipPaint Paint);

/// <summary>
/// What a team is good at, in percent more than others; the four sum to 0. One of speed wins as much as three of handling and far more
/// than the rest, so a fast ship handles badly: otherwise the next ship, which takes days to reach, would be no better.
/// </summary>
public sealed record TeamStrengths(int Speed, int Thrust, int Shield, int Handling);

/// <summary>Colours: the main one, the second one and that of the engines' fire.</summary>
public sealed record ShipPaint(Color Main, Color Second, Color Glow, PaintPattern Pattern)
{
    public ShipPaint(uint main, uint second, uint glow, PaintPattern pattern)
        : this(Color.Hex(main), Color.Hex(second), Color.Hex(glow), pattern) { }

    /// <summary>Colour of what is plain steel on other ships.</summary>
    public Color? Gilding { get; init; }

    /// <summary>0 for plain lacquer, 1 for bare metal.</summary>
    public float Metal { get; init; } = 0.08f;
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

/// <summary>
/// The hull. Corners tell the form of its cuts: 2 is an ellipse, 5 nearly a box. Few facets make a cut stone. A blunt nose is an intake.
/// </summary>
public sealed record HullShape
{
    public float Length { get; init; } = 7;
    public float HalfWidth { get; init; } = 0.95f;
    public float HalfHeight { get; init; } = 0.62f;
    public float[] Plan { get; init; } = [0.12f, 0.45f, 0.8f, 1, 0.95f, 0.7f];
    public float[] Side { get; init; } = [0.25f, 0.55f, 0.9f, 1, 0.9f, 0.65f];
    public float Corners { get; init; } = 2.6f;
    public int Facets { get; init; } = 14;

    /// <summary>Two prongs instead of a nose, or horns.</summary>
    public ForkShape? Fork { get; init; }

    /// <summary>The cut from 0 at the nose to 1 at the tail.</summary>
    internal TubeSection SectionAt(float along)
    {
        float width = Outline(Plan, along) * HalfWidth;
        float height = Outline(Side, along) * HalfHeight;
        float droop = 0.24f * (1 - along) * (1 - along);
        return new TubeSection(new(0, -droop, Length * (0.5f - along)), width, height, height * 0.62f);
    }

    /// <summary>A smooth line through equally spaced values.</summary>
    private static float Outline(float[] values, float along)
    {
        float place = Scalars.Clamp01(along) * (values.Length - 1);
        int i = Math.Min((int)place, values.Length - 2);
        float t = place - i;
        float a = values[Math.Max(i - 1, 0)];
        float b = values[i];
        float c = values[i + 1];
        float d = values[Math.Min(i + 2, values.Length - 1)];
        return MathF.Max(0.01f, b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d))));
    }
}

/// <summary>Two prongs that point ahead, from and to a share of the hull's length. Without a body start they are horns beside the nose.</summary>
public sealed record ForkShape
{
    /// <summary>Share of the hull's length from which on there is a body between the prongs.</summary>
    public float BodyStart { get; init; }
    public float Front { get; init; }
    public float Back { get; init; } = 0.7f;
    public float Apart { get; init; } = 1;

    /// <summary>How far the prongs swing out between their ends, and up to the tip.</summary>
    public float Bow { get; init; }
    public float Rise { get; init; }
    public float Radius { get; init; } = 0.3f;
}

public sealed record CanopyShape
{
    public float Z { get; init; } = 0.5f;
    public float Length { get; init; } = 1.9f;
    public float HalfWidth { get; init; } = 0.42f;
}

/// <summary>Engines of their own beside the hull.</summary>
public sealed record PodShape
{
    public int FromClass { get; init; } = 2;
    public int PerSide { get; init; } = 1;
    public float X { get; init; } = 1.5f;
    public float Z { get; init; } = -0.9f;
    public float Length { get; init; } = 3.4f;
    public float Radius { get; init; } = 0.42f;
    public float Corners { get; init; } = 3;
}

/// <summary>A negative sweep points forward. Doubled wings make an X.</summary>
public sealed record WingShape
{
    public int FromClass { get; init; } = 1;
    public float Span { get; init; } = 1.5f;
    public float Chord { get; init; } = 2.2f;
    public float TipChord { get; init; } = 0.8f;
    public float Sweep { get; init; } = 1.4f;
    public float Rise { get; init; } = 0.15f;
    public float Z { get; init; } = -0.6f;
    public float Winglet { get; init; } = 0.45f;

    /// <summary>Height of the wing's root above the middle of the hull.</summary>
    public float Y { get; init; }
    public bool IsDoubled { get; init; }

    internal WingShape Times(float span, float length) =>
        this with
        {
            Span = Span * span,
            Sweep = Sweep * span,
            Winglet = Winglet * span,
            Z = Z * length,
            Chord = Chord * length,
        };
}

/// <summary>Fins that stand like the ribs of a fan, which is open by so many degrees.</summary>
public sealed record FinShape
{
    public int Count { get; init; } = 2;

    /// <summary>Distance of pairs from the middle; 0 is on the hull.</summary>
    public float X { get; init; }
    public float Height { get; init; } = 0.95f;
    public float Chord { get; init; } = 1.3f;
    public float Sweep { get; init; } = 0.8f;
    public float Fan { get; init; } = 44;
}

public sealed record EngineShape
{
    public int Count { get; init; } = 1;
    public float Radius { get; init; } = 0.38f;
}
