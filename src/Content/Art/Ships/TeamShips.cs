namespace Quennarvolt.Content.Art.Ships;

/// <summary>The ship of each team: one idea for a silhouette, drawn for the middle class.</summary>
public static class TeamShips
{
    /// <summary>The golden ship that spies on garages: a fat ring with a nose.</summary>
    public static ShipDesign Golden { get; } =
        new("NUBRAK", 99, new ShipPaint(0xF2A20C, 0xFFD24A, 0xFFC24A, PaintPattern.Rails))
        {
            Hull = new()
            {
                Length = 7.4f,
                HalfWidth = 1.05f,
                HalfHeight = 0.85f,
                Corners = 2,
                Plan = [0.1f, 0.55f, 0.95f, 1, 0.8f, 0.5f],
            },
            Pods = new() { X = 2, Radius = 0.5f, Corners = 2 },
            Wings = new() { Span = 1.6f, Sweep = 0.8f, Z = -1.4f },
            Fins = new() { Count = 3, Height = 1.1f, Cant = 0.6f },
            Canards = 0.8f,
            TailRing = 1.7f,
        };

    /// <summary>Ferries and freight that cross the track.</summary>
    public static IReadOnlyList<ShipDesign> Freight { get; } =
    [
        new("GASTRE", 13, new ShipPaint(0xF4F6FA, 0x12818F, 0x7FE9FF, PaintPattern.Tail))
        {
            Hull = new()
            {
                Length = 9,
                HalfWidth = 1.7f,
                HalfHeight = 1.15f,
                Corners = 5,
                Plan = [0.5f, 0.85f, 1, 1, 1, 0.9f],
                Side = [0.4f, 0.7f, 1, 1, 1, 0.9f],
            },
            Pods = new() { X = 2.4f, Length = 5.4f, Radius = 0.6f, Corners = 4 },
            Wings = new() { Span = 0.9f, Sweep = 0.3f, Winglet = 0.9f },
            Canopy = new() { Z = 2.2f, HalfWidth = 0.8f },
            Engines = new() { Count = 3, Radius = 0.42f },
            Fins = new() { X = 1.2f, Height = 0.7f },
        },
        new("GASTRE", 31, new ShipPaint(0xFFB020, 0x2B313D, 0xFFC04A, PaintPattern.Chevrons))
        {
            Hull = new()
            {
                Length = 7.6f,
                HalfWidth = 1.2f,
                HalfHeight = 1,
                Corners = 5,
                Plan = [0.6f, 0.75f, 0.75f, 1, 1, 1],
                Side = [0.5f, 0.8f, 0.8f, 1, 1, 1],
            },
            Pods = new() { PerSide = 2, X = 1.7f, Length = 4.4f, Radius = 0.45f, Corners = 5 },
            Wings = new() { Span = 0.8f, Sweep = 0.2f, Winglet = 0 },
            Canopy = new() { Z = 2.1f, Length = 1.3f, HalfWidth = 0.6f },
            Fins = new() { Count = 0 },
        },
    ];

    /// <summary>In the order of the ship levels.</summary>
    public static IReadOnlyList<ShipDesign> All { get; } =
    [
        // A long pointed nose, two side engines, wings swept forward.
        new("VORTAN", 1, new ShipPaint(0xD80F24, 0xF4F6FA, 0xFF5A3C, PaintPattern.Spine))
        {
            Hull = new() { Plan = [0.06f, 0.30f, 0.62f, 0.95f, 1, 0.75f] },
            Wings = new() { Span = 1.9f, Sweep = -1, Z = -1.7f },
            Canards = 0.6f,
        },
        // Two prongs and heavy engines as long as the hull.
        new("KALDOR", 22, new ShipPaint(0x2B313D, 0xFF7A1A, 0xFF9A2E, PaintPattern.Chevrons))
        {
            Hull = new() { HalfWidth = 1, Fork = 0.95f, Corners = 4.2f, Plan = [0.5f, 0.7f, 0.9f, 1, 1, 0.9f] },
            Pods = new() { X = 1.75f, Z = 0.2f, Length = 5 },
            Wings = new() { Span = 0.9f, Sweep = 0.6f },
            Fins = new() { X = 1.7f, Cant = -0.15f },
        },
        // Round and plump with a blunt nose.
        new("BRISTE", 33, new ShipPaint(0xFFC21A, 0x1746C8, 0x35C8FF, PaintPattern.NoseAndTail))
        {
            Hull = new()
            {
                Length = 6.5f,
                HalfWidth = 1.3f,
                HalfHeight = 0.8f,
                Corners = 2.4f,
                Plan = [0.45f, 0.82f, 1, 1, 0.95f, 0.75f],
            },
            Pods = new() { X = 1.75f, Radius = 0.52f },
            Wings = new() { Span = 0.95f, Sweep = 0.5f },
            Fins = new() { Count = 1, Height = 1.2f },
        },
        // Two thin needles that meet at the back.
        new("SOLVEN", 40, new ShipPaint(0xF6F3EA, 0xD99A1C, 0xFFD35A, PaintPattern.Rails))
        {
            Hull = new() { Length = 7.6f, Fork = 0.6f, Plan = [0.35f, 0.5f, 0.75f, 1, 0.9f, 0.6f] },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 1.7f, Sweep = 1.9f, TipChord = 0.5f },
            Fins = new() { Cant = 0.5f },
            Engines = new() { Count = 2 },
        },
        // A flat arrowhead with folded edges.
        new("TAMRIK", 55, new ShipPaint(0x17A35B, 0x14181F, 0x5CFF9A, PaintPattern.Arrow))
        {
            Hull = new() { HalfWidth = 1.1f, HalfHeight = 0.5f, Corners = 3.4f, Plan = [0.08f, 0.42f, 0.74f, 1, 1.12f, 1.1f] },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 2.3f, Chord = 3.6f, TipChord = 0.6f, Sweep = 2.7f, Z = 0.1f },
            Fins = new() { X = 1.4f, Cant = 0.35f },
            Engines = new() { Count = 3, Radius = 0.3f },
        },
        // One needle with small front wings and a ring round the tail.
        new("ZEPHIL", 61, new ShipPaint(0x6FD0FF, 0xFFFFFF, 0x7FE9FF, PaintPattern.Spine))
        {
            Hull = new()
            {
                Length = 8.1f,
                HalfWidth = 0.66f,
                HalfHeight = 0.52f,
                Corners = 2,
                Plan = [0.05f, 0.32f, 0.7f, 1, 0.95f, 0.6f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 1.5f, Chord = 1.3f, Sweep = 0.9f, Z = -2 },
            Fins = new() { Count = 1 },
            Canards = 1,
            TailRing = 1.1f,
        },
        // Square and heavy, with engines like crates.
        new("ORDANE", 74, new ShipPaint(0x6D7B3A, 0xF0E6C8, 0xFFB347, PaintPattern.Chevrons))
        {
            Hull = new()
            {
                Length = 6.7f,
                HalfWidth = 1.15f,
                HalfHeight = 0.8f,
                Corners = 5,
                Plan = [0.55f, 0.72f, 0.95f, 1, 1, 0.95f],
                Side = [0.35f, 0.6f, 0.85f, 1, 1, 0.9f],
            },
            Pods = new() { X = 1.9f, Radius = 0.55f, Corners = 5 },
            Wings = new() { Span = 0.7f, TipChord = 1.6f, Sweep = 0.2f },
            Fins = new() { Count = 0 },
            Engines = new() { Count = 2, Radius = 0.4f },
        },
        // Slim, with two very tall fins like sails.
        new("HELVAR", 80, new ShipPaint(0x1B3A9B, 0xE8ECF4, 0x4F8BFF, PaintPattern.Tail))
        {
            Hull = new() { Plan = [0.1f, 0.5f, 0.85f, 1, 0.85f, 0.55f] },
            Wings = new() { Span = 1.3f, Sweep = 1.6f, Winglet = 0.2f },
            Fins = new() { X = 0.75f, Height = 1.8f, Chord = 1.9f, Sweep = 1.5f, Cant = 0.42f },
        },
        // One wide smooth wing, like a ray.
        new("MURIQ", 95, new ShipPaint(0x0FB5AE, 0x5B2A9E, 0xB46CFF, PaintPattern.NoseAndTail))
        {
            Hull = new() { HalfWidth = 1.3f, HalfHeight = 0.5f, Corners = 2, Plan = [0.3f, 0.75f, 1, 0.95f, 0.7f, 0.3f] },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 2.2f, Chord = 3.2f, TipChord = 0.3f, Sweep = 2.2f, Rise = -0.22f, Z = 0.4f, Winglet = 0 },
            Fins = new() { Count = 1, Height = 0.8f },
        },
        // A slim body between two huge round engines.
        new("PELDOR", 10, new ShipPaint(0xFF6A2B, 0xFFFFFF, 0xFFC04A, PaintPattern.Rails))
        {
            Hull = new() { HalfWidth = 0.8f, Plan = [0.2f, 0.5f, 0.85f, 1, 1, 0.8f] },
            Pods = new() { X = 1.75f, Z = -1.2f, Length = 3.6f, Radius = 0.74f, Corners = 2 },
            Wings = new() { Span = 1.5f, Chord = 1.2f, TipChord = 1, Sweep = 0.2f, Winglet = 0 },
            Fins = new() { Count = 1 },
        },
        // Many small engines and wings in all directions.
        new("VASKEN", 11, new ShipPaint(0x7B2BE0, 0xC8FF2E, 0xC8FF4A, PaintPattern.Arrow))
        {
            Hull = new() { Length = 7.3f, Plan = [0.08f, 0.4f, 0.7f, 0.9f, 1, 0.8f] },
            Pods = new() { PerSide = 2, X = 1.25f, Radius = 0.32f },
            Wings = new() { Span = 1.9f, Chord = 1.7f, Rise = 0.5f, Sweep = 1.5f, Z = -1.2f, Winglet = 0.6f },
            Fins = new() { Count = 0 },
        },
        // A slim white body with wide wings and engines halfway out.
        new("RENQUIL", 12, new ShipPaint(0xF5F0F6, 0xFF4FA0, 0xFF6FC0, PaintPattern.Tail))
        {
            Hull = new() { Length = 7.7f, Plan = [0.07f, 0.36f, 0.72f, 1, 0.8f, 0.35f] },
            Pods = new() { X = 1.6f },
            Wings = new() { Span = 2, TipChord = 0.35f, Sweep = 3, Z = -0.3f },
            Fins = new() { X = 0.35f, Cant = 0.9f },
            Canards = 0.7f,
        },
    ];
}
