/*
 * Holds the ship designs as data: the twelve teams, the golden ship, the freight and the rivals,
 * which are made on demand from the teams' designs. ShipModels.DesignOf finds a design by the
 * position of its team in All, so the order of that list belongs to the meaning of the item ids.
 * An id of 14 gives index 14 % 12 = 2 and class 14 / 12 + 1 = 2, the second class of BRISTE.
 * Moving, adding or removing a team gives other ids a different ship. Models are shared by team,
 * class and number, so designs that differ only in paint or shape need different numbers.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>The ship of each team: one idea for a silhouette, drawn for the middle class.</summary>
public static class TeamShips
{
    /// <summary>The golden ship that spies on garages: a fat ring with a nose.</summary>
    public static ShipDesign Golden { get; } =
        new(Team.NUBRAK, 99)
        {
            Paint = new(0xF89C10, 0xFFC21A, 0xB06A10, PaintPattern.Tail) { Metal = 0.6f, Gilding = Color.Hex(0xE09A10) },
            Hull = new()
            {
                Length = 7.4f,
                HalfWidth = 0.8f,
                HalfHeight = 0.65f,
                Corners = 2,
                Plan = [0.1f, 0.55f, 0.95f, 1, 0.8f, 0.5f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new()
            {
                Span = 1.3f,
                Sweep = 0.8f,
                Z = 0.4f,
                Chord = 1.6f,
            },
            Fins = new() { Count = 0 },
            Engines = new() { Radius = 0.55f },
            TailRing = 1.7f,
        };

    /// <summary>Ferries and freight that cross the track.</summary>
    public static IReadOnlyList<ShipDesign> Freight { get; } =
    [
        new(Team.GASTRE, 13)
        {
            // Freight and the golden ship carry their paint directly, while the teams in All list
            // a name and a paint for each of several ships. Both freight designs belong to one
            // team, so only their numbers, 13 and 31, keep their shared models apart. What a
            // design does not set, here for example the strengths, stays at the default of its
            // type.
            Paint = new(0xF4F6FA, 0x12818F, 0x7FE9FF, PaintPattern.Tail),
            Hull = new()
            {
                Length = 9,
                HalfWidth = 1.7f,
                HalfHeight = 1.15f,
                Corners = 5,
                Plan = [0.5f, 0.85f, 1, 1, 1, 0.9f],
                Side = [0.4f, 0.7f, 1, 1, 1, 0.9f],
            },
            Pods = new()
            {
                X = 2.4f,
                Length = 5.4f,
                Radius = 0.6f,
                Corners = 4,
            },
            Wings = new()
            {
                Span = 0.9f,
                Sweep = 0.3f,
                Winglet = 0.9f,
            },
            Canopy = new() { Z = 2.2f, HalfWidth = 0.8f },
            Engines = new() { Count = 3, Radius = 0.42f },
            Fins = new() { X = 1.2f, Height = 0.7f },
        },
        new(Team.GASTRE, 31)
        {
            Paint = new(0xFFB020, 0x2B313D, 0xFFC04A, PaintPattern.Chevrons),
            Hull = new()
            {
                Length = 7.6f,
                HalfWidth = 1.2f,
                HalfHeight = 1,
                Corners = 5,
                Plan = [0.6f, 0.75f, 0.75f, 1, 1, 1],
                Side = [0.5f, 0.8f, 0.8f, 1, 1, 1],
            },
            Pods = new()
            {
                PerSide = 2,
                X = 1.7f,
                Length = 4.4f,
                Radius = 0.45f,
                Corners = 5,
            },
            Wings = new()
            {
                Span = 0.8f,
                Sweep = 0.2f,
                Winglet = 0,
            },
            Canopy = new()
            {
                Z = 2.1f,
                Length = 1.3f,
                HalfWidth = 0.6f,
            },
            Fins = new() { Count = 0 },
        },
    ];

    /// <summary>
    /// Paint of the rivals that visit a merge track. All wear the same colours, so that nobody takes them for the player's ships.
    /// </summary>
    private static readonly ShipPaint RivalPaint = new(0x2B2F3C, 0xFF3B6B, 0xFF5A86, PaintPattern.Chevrons);

    /// <summary>The rivals' number, which no team has.</summary>
    private const int RivalNumber = 100;

    /// <summary>
    /// Rival spreads this many numbers over the list of teams. With twelve teams, 1 to 4 give the
    /// indexes 2, 5, 8 and 11: BRISTE, ZEPHIL, MURIQ and RENQUIL. It multiplies before it divides,
    /// so a count that does not divide twelve still ends on the last team. Number 0 would give
    /// index -1 and number 5 index 14, and both throw. Rivals get the numbers 101 to 104 because
    /// shared models are found by team, class and number but not by paint; with a team's own
    /// number, a rival and the player's ship would share one model.
    /// </summary>
    public const int RivalCount = 4;

    /// <param name="number">
    /// Number of the rival from 1 on. The teams of neighbouring numbers are far apart in the order of the ships, so the ships look
    /// different.
    /// </param>
    public static ShipDesign Rival(int shipClass, int number) =>
        All[(number * All.Count / RivalCount) - 1].OfClass(shipClass) with
        {
            Number = RivalNumber + number,
            Paint = RivalPaint,
        };

    /// <summary>The teams in the order of the ships: every class starts with a Vortan and ends with a Renquil.</summary>
    public static IReadOnlyList<ShipDesign> All { get; } =
    [
        // A dart whose wings point forward, like a dancer on her toes.
        new(Team.VORTAN, 1)
        {
            // Each team lists five ships with a name and a paint, and the shape below is common to
            // them. Five fits the item ids: with twelve teams, ids 0 to 59 ask for the classes 1
            // to 5, and id 60 would ask for class 6. The four strengths of each team add up to
            // zero, so a team pays for an advantage elsewhere: KALDOR has 1 - 2 + 4 - 3 = 0 and
            // ZEPHIL 2 + 5 - 2 - 5 = 0. Keep that sum when you change one of them.
            Ships =
            [
                new("Polka", new(0xD80F24, 0xF4F6FA, 0xFF5A3C, PaintPattern.Spine)),
                new("Mambo", new(0x10B4C8, 0xFFD23A, 0xFFD35A, PaintPattern.Chevrons)),
                new("Rumba", new(0xF5A300, 0x9B1B5A, 0xFF6FC0, PaintPattern.Rails)),
                new("Bolero", new(0x7A0F26, 0xFFC94A, 0xFFB347, PaintPattern.Arrow)),
                new("Tango", new(0x14161D, 0xFF2A4D, 0xFF4A5C, PaintPattern.Spine) { Metal = 0.3f }),
            ],
            Strengths = new(Speed: 0, Thrust: 0, Shield: 0, Handling: 0),
            Hull = new() { Plan = [0.06f, 0.30f, 0.62f, 0.95f, 1, 0.75f] },
            Pods = new()
            {
                X = 1.2f,
                Z = -1.5f,
                Length = 2.8f,
                Radius = 0.34f,
            },
            Wings = new()
            {
                Span = 2.4f,
                Sweep = -1.9f,
                Z = -1.9f,
            },
        },
        // A cut stone with two prongs.
        new(Team.KALDOR, 22)
        {
            Ships =
            [
                new("Talc", new(0x2B313D, 0xFF7A1A, 0xFF9A2E, PaintPattern.Chevrons)),
                new("Calcite", new(0x9AA3B2, 0xF4F6FA, 0x9FD8FF, PaintPattern.Rails)),
                new("Feldspar", new(0xE79B86, 0x4D3B46, 0xFF9A7A, PaintPattern.Tail)),
                new("Quartz", new(0xF2D7F0, 0xB45FD6, 0xE08CFF, PaintPattern.Arrow) { Metal = 0.3f }),
                new("Corundum", new(0x1640D8, 0xD9E4FF, 0x6FA0FF, PaintPattern.Chevrons) { Metal = 0.45f }),
            ],
            Strengths = new(Speed: 1, Thrust: -2, Shield: 4, Handling: -3),
            Hull = new()
            {
                HalfWidth = 0.9f,
                Fork = new()
                {
                    BodyStart = 0.42f,
                    Apart = 1.15f,
                    Radius = 0.5f,
                },
                Facets = 5,
                Corners = 2,
                Plan = [0.5f, 0.7f, 0.9f, 1, 1, 0.9f],
            },
            Pods = new()
            {
                FromClass = 4,
                X = 2.1f,
                Z = -0.6f,
                Length = 3.6f,
                Corners = 2,
            },
            Wings = new()
            {
                Span = 1.1f,
                Sweep = 0.6f,
                Z = -1.4f,
            },
            Fins = new() { X = 1.1f, Fan = -24 },
        },
        // A bun with a round mouth.
        new(Team.BRISTE, 33)
        {
            Ships =
            [
                new("Muffin", new(0xFFC21A, 0x1746C8, 0x35C8FF, PaintPattern.NoseAndTail)),
                new("Bagel", new(0xC77A34, 0xF7E7C6, 0xFFB347, PaintPattern.Chevrons)),
                new("Pretzel", new(0x6E3714, 0xFFF3DC, 0xFFC04A, PaintPattern.Rails)),
                new("Brioche", new(0xF0B429, 0x8C4A14, 0xFFD35A, PaintPattern.Tail) { Metal = 0.35f }),
                new("Strudel", new(0xE8C48A, 0x9C1F2E, 0xFF5A6C, PaintPattern.Spine)),
            ],
            Strengths = new(Speed: 0, Thrust: 4, Shield: -4, Handling: 0),
            Hull = new()
            {
                Length = 6.6f,
                HalfWidth = 1.3f,
                HalfHeight = 1,
                Corners = 2,
                Plan = [0.5f, 0.8f, 1, 1, 0.85f, 0.5f],
                Side = [0.5f, 0.8f, 1, 1, 0.85f, 0.55f],
            },
            Pods = new()
            {
                FromClass = 3,
                X = 1.8f,
                Z = -1.2f,
                Length = 2.7f,
                Radius = 0.6f,
                Corners = 2,
            },
            Wings = new()
            {
                Span = 0.7f,
                Sweep = 0.3f,
                Chord = 1.6f,
                Winglet = 0,
            },
            Fins = new() { Count = 1, Height = 1.2f },
        },
        // Two thin needles that meet at the back.
        new(Team.SOLVEN, 40)
        {
            Ships =
            [
                new("Largo", new(0xF6F3EA, 0xD99A1C, 0xFFD35A, PaintPattern.Rails)),
                new("Lento", new(0x0F5C4C, 0xF0C04A, 0xFFD35A, PaintPattern.Tail)),
                new("Andante", new(0xBFE3F2, 0x1A2F6B, 0x7FC4FF, PaintPattern.Arrow)),
                new("Vivace", new(0xFF5A1F, 0xFFF3D6, 0xFFB02E, PaintPattern.Spine)),
                new("Presto", new(0xF4F6FA, 0x14181F, 0x7FE9FF, PaintPattern.Chevrons) { Metal = 0.3f }),
            ],
            Strengths = new(Speed: 1, Thrust: -3, Shield: 6, Handling: -4),
            Hull = new()
            {
                Length = 7.4f,
                HalfWidth = 0.75f,
                Fork = new() { BodyStart = 0.5f, Radius = 0.3f },
                Plan = [0.35f, 0.5f, 0.75f, 1, 0.9f, 0.6f],
            },
            Canopy = new() { Z = -0.7f },
            Pods = new() { PerSide = 0 },
            Wings = new()
            {
                Span = 1.7f,
                Sweep = 1.9f,
                TipChord = 0.5f,
                Z = -1.6f,
            },
            Fins = new() { Fan = 56 },
            Engines = new() { Count = 2 },
        },
        // A flat arrowhead with folded edges, low like a lizard.
        new(Team.TAMRIK, 55)
        {
            Ships =
            [
                new("Gecko", new(0x17A35B, 0x14181F, 0x5CFF9A, PaintPattern.Arrow)),
                new("Iguana", new(0x7FCF2C, 0xFF8A1E, 0xFFE14A, PaintPattern.Chevrons)),
                new("Gavial", new(0x0E6B6B, 0xFFB85C, 0x5CFFE0, PaintPattern.NoseAndTail)),
                new("Mamba", new(0x1B241F, 0x7CFF3A, 0x9CFF5A, PaintPattern.Rails)),
                new("Basilisk", new(0x0F7A3C, 0xFFD23A, 0xFFE14A, PaintPattern.Tail) { Metal = 0.35f }),
            ],
            Strengths = new(Speed: -1, Thrust: -1, Shield: -1, Handling: 3),
            Hull = new()
            {
                HalfWidth = 1.1f,
                HalfHeight = 0.5f,
                Corners = 3.4f,
                Plan = [0.08f, 0.42f, 0.74f, 1, 1.12f, 1.1f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new()
            {
                Span = 2.3f,
                Chord = 3.6f,
                TipChord = 0.6f,
                Sweep = 2.7f,
                Z = 0.1f,
            },
            Fins = new() { X = 1.4f, Fan = 40 },
            Engines = new() { Count = 3, Radius = 0.3f },
        },
        // A small moon with a ring.
        new(Team.ZEPHIL, 61)
        {
            Ships =
            [
                new("Pan", new(0x6FD0FF, 0xFFFFFF, 0x7FE9FF, PaintPattern.NoseAndTail)),
                new("Mimas", new(0xC9B8FF, 0x3A2E7A, 0xB49CFF, PaintPattern.Tail)),
                new("Tethys", new(0x1B2340, 0x9BE7FF, 0x9BE7FF, PaintPattern.Rails)),
                new("Dione", new(0xEAF6FF, 0x2E7BFF, 0x4F9BFF, PaintPattern.Chevrons)),
                new("Rhea", new(0x66728A, 0xFFB347, 0xFFB347, PaintPattern.Arrow) { Metal = 0.4f }),
            ],
            Strengths = new(Speed: 2, Thrust: 5, Shield: -2, Handling: -5),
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
            Canards = new()
            {
                Span = 1,
                Chord = 1,
                TipChord = 0.4f,
                Sweep = 0.7f,
                Z = 1.6f,
                Winglet = 0.25f,
            },
            TailRing = 1.62f,
        },
        // A bull: square, heavy and with horns.
        new(Team.ORDANE, 74)
        {
            Ships =
            [
                new("Tapir", new(0x6D7B3A, 0xF0E6C8, 0xFFB347, PaintPattern.Chevrons)),
                new("Gnu", new(0x5B4A42, 0xE9D9B8, 0xFFB347, PaintPattern.Spine)),
                new("Bison", new(0xB0231F, 0xF1E7D2, 0xFF7A4A, PaintPattern.Tail)),
                new("Hippo", new(0x8D93B8, 0xFF9DB5, 0xFF8CB0, PaintPattern.NoseAndTail)),
                new("Rhino", new(0x9AA0A8, 0xFF7A1A, 0xFF9A2E, PaintPattern.Rails) { Metal = 0.45f }),
            ],
            Strengths = new(Speed: 0, Thrust: -4, Shield: 4, Handling: 0),
            Hull = new()
            {
                Length = 6.7f,
                HalfWidth = 1.15f,
                HalfHeight = 0.85f,
                Corners = 5,
                Plan = [0.6f, 0.7f, 0.8f, 1.05f, 1, 0.85f],
                Side = [0.55f, 0.62f, 0.72f, 1.15f, 1.05f, 0.8f],
                Fork = new()
                {
                    Front = -0.04f,
                    Back = 0.24f,
                    Apart = 1.05f,
                    Bow = 0.55f,
                    Rise = 0.5f,
                    Radius = 0.22f,
                },
            },
            Canopy = new() { Z = 0.9f },
            Pods = new()
            {
                X = 1.9f,
                Radius = 0.55f,
                Corners = 5,
            },
            Wings = new()
            {
                Span = 0.7f,
                TipChord = 1.6f,
                Sweep = 0.2f,
                Winglet = 0,
            },
            Fins = new() { Count = 0 },
            Engines = new() { Count = 2, Radius = 0.4f },
        },
        // A boat under tall sails.
        new(Team.HELVAR, 80)
        {
            Ships =
            [
                new("Dinghy", new(0x1B3A9B, 0xE8ECF4, 0x4F8BFF, PaintPattern.Tail)),
                new("Sloop", new(0xD8263C, 0xFFFFFF, 0xFF6A5C, PaintPattern.Tail)),
                new("Ketch", new(0xF7F4EA, 0x0E8F8A, 0x4FE0D0, PaintPattern.Rails)),
                new("Schooner", new(0x0F2E5C, 0xF7D774, 0xFFD35A, PaintPattern.Chevrons)),
                new("Galleon", new(0x6B3A1E, 0xFFD86A, 0xFFC04A, PaintPattern.NoseAndTail) { Metal = 0.2f }),
            ],
            Strengths = new(Speed: 1, Thrust: 1, Shield: 1, Handling: -3),
            Hull = new() { Plan = [0.1f, 0.5f, 0.85f, 1, 0.85f, 0.55f] },
            Pods = new()
            {
                FromClass = 4,
                X = 1.7f,
                Z = -0.4f,
                Length = 4.6f,
                Radius = 0.32f,
            },
            Wings = new()
            {
                Span = 1.1f,
                Sweep = 1.2f,
                Winglet = 0.2f,
            },
            Fins = new()
            {
                Height = 2.1f,
                Chord = 2.3f,
                Sweep = 1.4f,
                Fan = 50,
            },
        },
        // One wide smooth wing, like a ray.
        new(Team.MURIQ, 95)
        {
            Ships =
            [
                new("Krill", new(0x0FB5AE, 0x5B2A9E, 0xB46CFF, PaintPattern.NoseAndTail)),
                new("Remora", new(0x2C6FD6, 0xDFF4FF, 0x7FE9FF, PaintPattern.Rails)),
                new("Sepia", new(0x9A7448, 0x2B1D14, 0xFFC98A, PaintPattern.Tail)),
                new("Medusa", new(0xFF8FD0, 0x6A5BFF, 0xB46CFF, PaintPattern.Arrow)),
                new("Orca", new(0x12151C, 0xFFFFFF, 0x7FE9FF, PaintPattern.NoseAndTail)),
            ],
            Strengths = new(Speed: -1, Thrust: -4, Shield: 2, Handling: 3),
            Hull = new()
            {
                HalfWidth = 1.1f,
                HalfHeight = 0.42f,
                Corners = 2,
                Plan = [0.5f, 0.85f, 1, 0.95f, 0.7f, 0.4f],
            },
            Pods = new() { PerSide = 0 },
            Wings = new()
            {
                Span = 2.65f,
                Chord = 4.6f,
                TipChord = 0.3f,
                Sweep = 2.2f,
                Rise = -0.12f,
                Z = 0.3f,
                Winglet = 0,
            },
            Canards = new()
            {
                Span = 0.25f,
                Chord = 0.7f,
                TipChord = 0.2f,
                Sweep = -0.8f,
                Rise = -0.2f,
                Z = 2.7f,
                Winglet = 0,
            },
            Fins = new()
            {
                Count = 1,
                Height = 0.6f,
                Chord = 2.2f,
                Sweep = 2,
            },
        },
        // Two drums with a ship between them.
        new(Team.PELDOR, 10)
        {
            Ships =
            [
                new("Maraca", new(0xFF6A2B, 0xFFFFFF, 0xFFC04A, PaintPattern.Rails)),
                new("Tabla", new(0x8E2F1B, 0xF6D9A0, 0xFF8A4A, PaintPattern.NoseAndTail)),
                new("Conga", new(0x1FA34A, 0xFFDE3B, 0xFFE14A, PaintPattern.Chevrons)),
                new("Timpani", new(0xB8622B, 0xF4E7D8, 0xFFB347, PaintPattern.Rails) { Metal = 0.55f }),
                new("Gong", new(0xD9A01E, 0x7A1420, 0xFFC04A, PaintPattern.Arrow) { Metal = 0.65f }),
            ],
            Strengths = new(Speed: 1, Thrust: 4, Shield: -2, Handling: -3),
            Hull = new() { HalfWidth = 0.75f, Plan = [0.12f, 0.48f, 0.85f, 1, 1, 0.8f] },
            Pods = new()
            {
                FromClass = 1,
                X = 1.85f,
                Z = -1,
                Length = 3,
                Radius = 0.86f,
                Corners = 2,
            },
            Wings = new()
            {
                Span = 0.9f,
                Chord = 1.2f,
                TipChord = 1,
                Sweep = 0.2f,
                Winglet = 0,
            },
            Fins = new() { Count = 1 },
        },
        // Wings in all directions.
        new(Team.VASKEN, 11)
        {
            Ships =
            [
                new("Paprika", new(0x7B2BE0, 0xC8FF2E, 0xC8FF4A, PaintPattern.Arrow)),
                new("Wasabi", new(0xB6E36A, 0x22401C, 0xC8FF4A, PaintPattern.Spine)),
                new("Harissa", new(0xD8351A, 0x2A120E, 0xFF7A3A, PaintPattern.Rails)),
                new("Chili", new(0xE3131F, 0x2FA83A, 0x6CFF5A, PaintPattern.Tail)),
                new("Habanero", new(0xFF7A0A, 0x3A1450, 0xFFB02E, PaintPattern.Chevrons)),
            ],
            Strengths = new(Speed: -1, Thrust: 2, Shield: -4, Handling: 3),
            Hull = new() { Length = 7.3f, Plan = [0.08f, 0.4f, 0.7f, 0.9f, 1, 0.8f] },
            Pods = new()
            {
                PerSide = 2,
                X = 1.25f,
                Radius = 0.32f,
            },
            Wings = new()
            {
                Span = 1.8f,
                Chord = 1.7f,
                Rise = 0.62f,
                Sweep = 1.3f,
                Z = -1.2f,
                Winglet = 0,
                IsDoubled = true,
            },
            Fins = new() { Count = 0 },
        },
        // A flower: petals around the engine.
        new(Team.RENQUIL, 12)
        {
            Ships =
            [
                new("Petunia", new(0xF5F0F6, 0xFF4FA0, 0xFF6FC0, PaintPattern.Tail)),
                new("Dahlia", new(0xD3246E, 0xFFD84A, 0xFFD84A, PaintPattern.Arrow)),
                new("Azalea", new(0x8E4BD8, 0xFFC2E8, 0xE08CFF, PaintPattern.Rails)),
                new("Camelia", new(0xFFF7F4, 0xD21F4B, 0xFF5A7C, PaintPattern.Chevrons)),
                new("Magnolia", new(0xFFF4F8, 0xE7B84A, 0xFFD35A, PaintPattern.Tail) { Metal = 0.4f, Gilding = Color.Hex(0xE0A82A) }),
            ],
            Strengths = new(Speed: 1, Thrust: 2, Shield: -4, Handling: 1),
            Hull = new() { Length = 7.4f, Plan = [0.07f, 0.36f, 0.72f, 1, 0.8f, 0.45f] },
            Pods = new()
            {
                FromClass = 4,
                X = 1.35f,
                Radius = 0.34f,
                Length = 3,
            },
            Wings = new()
            {
                Span = 1.6f,
                TipChord = 0.35f,
                Sweep = 0.6f,
                Chord = 1.2f,
                Z = 0.2f,
            },
            Fins = new()
            {
                Count = 5,
                Fan = 240,
                Height = 1.25f,
                Chord = 1.5f,
                Sweep = 1.1f,
            },
        },
    ];
}
