using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>The ship of each team: one idea for a silhouette, drawn for the middle class.</summary>
public static class TeamShips
{
    /// <summary>The golden ship that spies on garages: a fat ring with a nose.</summary>
    public static ShipDesign Golden { get; } =
        new("NUBRAK", 99, new ShipPaint(0xF89C10, 0xFFC21A, 0xB06A10, PaintPattern.Tail) { Metal = 0.6f, Gilding = Color.Hex(0xE09A10) })
        {
            Hull = new()
            {
                Length = 7.4f,
                HalfWidth = 0.8f,
                HalfHeight = 0.65f,
                Corners = 2,
                Plan = [0.1f, 0.55f, 0.95f, 1, 0.8f, 0.5f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 1.3f, Sweep = 0.8f, Z = 0.4f, Chord = 1.6f },
            Fins = new() { Count = 0 },
            Engines = new() { Radius = 0.55f },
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

    /// <summary>
    /// Paint of the rivals that visit a merge track. All wear the same colours, so that nobody takes them for the player's ships.
    /// </summary>
    private static readonly ShipPaint RivalPaint = new(0x2B2F3C, 0xFF3B6B, 0xFF5A86, PaintPattern.Chevrons);

    /// <summary>The rivals' number, which no team has.</summary>
    private const int RivalNumber = 100;

    public const int RivalCount = 4;

    /// <param name="number">
    /// Number of the rival from 1 on. The teams of neighbouring numbers are far apart in the order of the levels, so the ships look
    /// different.
    /// </param>
    public static ShipDesign Rival(int shipClass, int number) =>
        All[(number * All.Count / RivalCount) - 1].OfClass(shipClass) with { Number = RivalNumber + number, Paint = RivalPaint };

    /// <summary>All ships in the order of the ship levels.</summary>
    public static IReadOnlyList<ShipDesign> All { get; } =
    [
        // A dart whose wings point forward, like a dancer on her toes.
        new("VORTAN", 1, new ShipPaint(0xD80F24, 0xF4F6FA, 0xFF5A3C, PaintPattern.Spine))
        {
            Hull = new() { Plan = [0.06f, 0.30f, 0.62f, 0.95f, 1, 0.75f] },
            Pods = new() { X = 1.2f, Z = -1.5f, Length = 2.8f, Radius = 0.34f },
            Wings = new() { Span = 2.4f, Sweep = -1.9f, Z = -1.9f },
        },
        // A cut stone with two prongs.
        new("KALDOR", 22, new ShipPaint(0x2B313D, 0xFF7A1A, 0xFF9A2E, PaintPattern.Chevrons))
        {
            Hull = new()
            {
                HalfWidth = 0.9f,
                Fork = new() { BodyStart = 0.42f, Apart = 1.15f, Radius = 0.5f },
                Facets = 5,
                Corners = 2,
                Plan = [0.5f, 0.7f, 0.9f, 1, 1, 0.9f],
            },
            Pods = new() { FromClass = 4, X = 2.1f, Z = -0.6f, Length = 3.6f, Corners = 2 },
            Wings = new() { Span = 1.1f, Sweep = 0.6f, Z = -1.4f },
            Fins = new() { X = 1.1f, Fan = -24 },
        },
        // A bun with a round mouth.
        new("BRISTE", 33, new ShipPaint(0xFFC21A, 0x1746C8, 0x35C8FF, PaintPattern.NoseAndTail))
        {
            Hull = new()
            {
                Length = 6.6f,
                HalfWidth = 1.3f,
                HalfHeight = 1,
                Corners = 2,
                Plan = [0.5f, 0.8f, 1, 1, 0.85f, 0.5f],
                Side = [0.5f, 0.8f, 1, 1, 0.85f, 0.55f],
            },
            Pods = new() { FromClass = 3, X = 1.8f, Z = -1.2f, Length = 2.7f, Radius = 0.6f, Corners = 2 },
            Wings = new() { Span = 0.7f, Sweep = 0.3f, Chord = 1.6f, Winglet = 0 },
            Fins = new() { Count = 1, Height = 1.2f },
        },
        // Two thin needles that meet at the back.
        new("SOLVEN", 40, new ShipPaint(0xF6F3EA, 0xD99A1C, 0xFFD35A, PaintPattern.Rails))
        {
            Hull = new()
            {
                Length = 7.4f,
                HalfWidth = 0.75f,
                Fork = new() { BodyStart = 0.5f, Radius = 0.3f },
                Plan = [0.35f, 0.5f, 0.75f, 1, 0.9f, 0.6f],
            },
            Canopy = new() { Z = -0.7f },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 1.7f, Sweep = 1.9f, TipChord = 0.5f, Z = -1.6f },
            Fins = new() { Fan = 56 },
            Engines = new() { Count = 2 },
        },
        // A flat arrowhead with folded edges, low like a lizard.
        new("TAMRIK", 55, new ShipPaint(0x17A35B, 0x14181F, 0x5CFF9A, PaintPattern.Arrow))
        {
            Hull = new() { HalfWidth = 1.1f, HalfHeight = 0.5f, Corners = 3.4f, Plan = [0.08f, 0.42f, 0.74f, 1, 1.12f, 1.1f] },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 2.3f, Chord = 3.6f, TipChord = 0.6f, Sweep = 2.7f, Z = 0.1f },
            Fins = new() { X = 1.4f, Fan = 40 },
            Engines = new() { Count = 3, Radius = 0.3f },
        },
        // A small moon with a ring.
        new("ZEPHIL", 61, new ShipPaint(0x6FD0FF, 0xFFFFFF, 0x7FE9FF, PaintPattern.NoseAndTail))
        {
            Hull = new()
            {
                Length = 7.6f,
                HalfWidth = 0.85f,
                HalfHeight = 0.7f,
                Corners = 2,
                Plan = [0.05f, 0.34f, 0.76f, 1, 0.9f, 0.5f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 0, Winglet = 0 },
            Fins = new() { Count = 0 },
            Canards = new() { Span = 1, Chord = 1, TipChord = 0.4f, Sweep = 0.7f, Z = 1.6f, Winglet = 0.25f },
            TailRing = 1.62f,
        },
        // A bull: square, heavy and with horns.
        new("ORDANE", 74, new ShipPaint(0x6D7B3A, 0xF0E6C8, 0xFFB347, PaintPattern.Chevrons))
        {
            Hull = new()
            {
                Length = 6.7f,
                HalfWidth = 1.15f,
                HalfHeight = 0.85f,
                Corners = 5,
                Plan = [0.6f, 0.7f, 0.8f, 1.05f, 1, 0.85f],
                Side = [0.55f, 0.62f, 0.72f, 1.15f, 1.05f, 0.8f],
                Fork = new() { Front = -0.04f, Back = 0.24f, Apart = 1.05f, Bow = 0.55f, Rise = 0.5f, Radius = 0.22f },
            },
            Canopy = new() { Z = 0.9f },
            Pods = new() { X = 1.9f, Radius = 0.55f, Corners = 5 },
            Wings = new() { Span = 0.7f, TipChord = 1.6f, Sweep = 0.2f, Winglet = 0 },
            Fins = new() { Count = 0 },
            Engines = new() { Count = 2, Radius = 0.4f },
        },
        // A boat under tall sails.
        new("HELVAR", 80, new ShipPaint(0x1B3A9B, 0xE8ECF4, 0x4F8BFF, PaintPattern.Tail))
        {
            Hull = new() { Plan = [0.1f, 0.5f, 0.85f, 1, 0.85f, 0.55f] },
            Pods = new() { FromClass = 4, X = 1.7f, Z = -0.4f, Length = 4.6f, Radius = 0.32f },
            Wings = new() { Span = 1.1f, Sweep = 1.2f, Winglet = 0.2f },
            Fins = new() { Height = 2.1f, Chord = 2.3f, Sweep = 1.4f, Fan = 50 },
        },
        // One wide smooth wing, like a ray.
        new("MURIQ", 95, new ShipPaint(0x0FB5AE, 0x5B2A9E, 0xB46CFF, PaintPattern.NoseAndTail))
        {
            Hull = new() { HalfWidth = 1.1f, HalfHeight = 0.42f, Corners = 2, Plan = [0.5f, 0.85f, 1, 0.95f, 0.7f, 0.4f] },
            Pods = new() { PerSide = 0 },
            Wings = new() { Span = 2.65f, Chord = 4.6f, TipChord = 0.3f, Sweep = 2.2f, Rise = -0.12f, Z = 0.3f, Winglet = 0 },
            Canards = new() { Span = 0.25f, Chord = 0.7f, TipChord = 0.2f, Sweep = -0.8f, Rise = -0.2f, Z = 2.7f, Winglet = 0 },
            Fins = new() { Count = 1, Height = 0.6f, Chord = 2.2f, Sweep = 2 },
        },
        // Two drums with a ship between them.
        new("PELDOR", 10, new ShipPaint(0xFF6A2B, 0xFFFFFF, 0xFFC04A, PaintPattern.Rails))
        {
            Hull = new() { HalfWidth = 0.75f, Plan = [0.12f, 0.48f, 0.85f, 1, 1, 0.8f] },
            Pods = new() { FromClass = 1, X = 1.85f, Z = -1, Length = 3, Radius = 0.86f, Corners = 2 },
            Wings = new() { Span = 0.9f, Chord = 1.2f, TipChord = 1, Sweep = 0.2f, Winglet = 0 },
            Fins = new() { Count = 1 },
        },
        // Wings in all directions.
        new("VASKEN", 11, new ShipPaint(0x7B2BE0, 0xC8FF2E, 0xC8FF4A, PaintPattern.Arrow))
        {
            Hull = new() { Length = 7.3f, Plan = [0.08f, 0.4f, 0.7f, 0.9f, 1, 0.8f] },
            Pods = new() { PerSide = 2, X = 1.25f, Radius = 0.32f },
            Wings = new() { Span = 1.8f, Chord = 1.7f, Rise = 0.62f, Sweep = 1.3f, Z = -1.2f, Winglet = 0, IsDoubled = true },
            Fins = new() { Count = 0 },
        },
        // A flower: petals around the engine.
        new("RENQUIL", 12, new ShipPaint(0xF5F0F6, 0xFF4FA0, 0xFF6FC0, PaintPattern.Tail))
        {
            Hull = new() { Length = 7.4f, Plan = [0.07f, 0.36f, 0.72f, 1, 0.8f, 0.45f] },
            Pods = new() { FromClass = 4, X = 1.35f, Radius = 0.34f, Length = 3 },
            Wings = new() { Span = 1.6f, TipChord = 0.35f, Sweep = 0.6f, Chord = 1.2f, Z = 0.2f },
            Fins = new() { Count = 5, Fan = 240, Height = 1.25f, Chord = 1.5f, Sweep = 1.1f },
        },
    ];
}
