/*
 * Holds a fixed table of ship paints and looks one up by team and class. Of answers null for
 * classes below the second before it looks at the team, so a name missing from the table throws
 * only from the second class on. Higher classes become an index into the team's row, and an index
 * past its end gives the default value instead of an exception. The table is filled once, when the
 * type is initialised, and only read afterwards.
 */
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>What the ships wear from the second class on. The first class has the plain colours of its team; later a ship looks like its name.</summary>
internal static class Liveries
{
    /// <summary>
    /// The class that the first entry of each row belongs to, and also what is subtracted to get
    /// the index. Class 2 gives index 0 and class 5 gives index 3, the last one filled; class 6
    /// would give index 4, past the end. Changing this number moves every row to other classes.
    /// </summary>
    private const int FirstClass = 2;

    /// <summary>
    /// Keys are matched exactly, including case. Each row has four paints for classes 2 to 5, in
    /// that order, so inserting one shifts all that follow. No team uses a pattern twice, which
    /// helps to tell its classes apart. Metal is set between 0.2 and 0.65 where a paint needs it,
    /// and Gilding on a single paint. LiveryPainter picks dark or white lettering by the brightness
    /// of the main colour, so a new colour can flip it.
    /// </summary>
    private static readonly Dictionary<string, ShipPaint[]> _byTeam = new()
    {
        ["VORTAN"] =
        [
            new(0x10B4C8, 0xFFD23A, 0xFFD35A, PaintPattern.Chevrons),
            new(0xF5A300, 0x9B1B5A, 0xFF6FC0, PaintPattern.Rails),
            new(0x7A0F26, 0xFFC94A, 0xFFB347, PaintPattern.Arrow),
            new(0x14161D, 0xFF2A4D, 0xFF4A5C, PaintPattern.Spine) { Metal = 0.3f },
        ],
        ["KALDOR"] =
        [
            new(0x9AA3B2, 0xF4F6FA, 0x9FD8FF, PaintPattern.Rails),
            new(0xE79B86, 0x4D3B46, 0xFF9A7A, PaintPattern.Tail),
            new(0xF2D7F0, 0xB45FD6, 0xE08CFF, PaintPattern.Arrow) { Metal = 0.3f },
            new(0x1640D8, 0xD9E4FF, 0x6FA0FF, PaintPattern.Chevrons) { Metal = 0.45f },
        ],
        ["BRISTE"] =
        [
            new(0xC77A34, 0xF7E7C6, 0xFFB347, PaintPattern.Chevrons),
            new(0x6E3714, 0xFFF3DC, 0xFFC04A, PaintPattern.Rails),
            new(0xF0B429, 0x8C4A14, 0xFFD35A, PaintPattern.Tail) { Metal = 0.35f },
            new(0xE8C48A, 0x9C1F2E, 0xFF5A6C, PaintPattern.Spine),
        ],
        ["SOLVEN"] =
        [
            new(0x0F5C4C, 0xF0C04A, 0xFFD35A, PaintPattern.Tail),
            new(0xBFE3F2, 0x1A2F6B, 0x7FC4FF, PaintPattern.Arrow),
            new(0xFF5A1F, 0xFFF3D6, 0xFFB02E, PaintPattern.Spine),
            new(0xF4F6FA, 0x14181F, 0x7FE9FF, PaintPattern.Chevrons) { Metal = 0.3f },
        ],
        ["TAMRIK"] =
        [
            new(0x7FCF2C, 0xFF8A1E, 0xFFE14A, PaintPattern.Chevrons),
            new(0x0E6B6B, 0xFFB85C, 0x5CFFE0, PaintPattern.NoseAndTail),
            new(0x1B241F, 0x7CFF3A, 0x9CFF5A, PaintPattern.Rails),
            new(0x0F7A3C, 0xFFD23A, 0xFFE14A, PaintPattern.Tail) { Metal = 0.35f },
        ],
        ["ZEPHIL"] =
        [
            new(0xC9B8FF, 0x3A2E7A, 0xB49CFF, PaintPattern.Tail),
            new(0x1B2340, 0x9BE7FF, 0x9BE7FF, PaintPattern.Rails),
            new(0xEAF6FF, 0x2E7BFF, 0x4F9BFF, PaintPattern.Chevrons),
            new(0x66728A, 0xFFB347, 0xFFB347, PaintPattern.Arrow) { Metal = 0.4f },
        ],
        ["ORDANE"] =
        [
            new(0x5B4A42, 0xE9D9B8, 0xFFB347, PaintPattern.Spine),
            new(0xB0231F, 0xF1E7D2, 0xFF7A4A, PaintPattern.Tail),
            new(0x8D93B8, 0xFF9DB5, 0xFF8CB0, PaintPattern.NoseAndTail),
            new(0x9AA0A8, 0xFF7A1A, 0xFF9A2E, PaintPattern.Rails) { Metal = 0.45f },
        ],
        ["HELVAR"] =
        [
            new(0xD8263C, 0xFFFFFF, 0xFF6A5C, PaintPattern.Tail),
            new(0xF7F4EA, 0x0E8F8A, 0x4FE0D0, PaintPattern.Rails),
            new(0x0F2E5C, 0xF7D774, 0xFFD35A, PaintPattern.Chevrons),
            new(0x6B3A1E, 0xFFD86A, 0xFFC04A, PaintPattern.NoseAndTail) { Metal = 0.2f },
        ],
        ["MURIQ"] =
        [
            new(0x2C6FD6, 0xDFF4FF, 0x7FE9FF, PaintPattern.Rails),
            new(0x9A7448, 0x2B1D14, 0xFFC98A, PaintPattern.Tail),
            new(0xFF8FD0, 0x6A5BFF, 0xB46CFF, PaintPattern.Arrow),
            new(0x12151C, 0xFFFFFF, 0x7FE9FF, PaintPattern.NoseAndTail),
        ],
        ["PELDOR"] =
        [
            new(0x8E2F1B, 0xF6D9A0, 0xFF8A4A, PaintPattern.NoseAndTail),
            new(0x1FA34A, 0xFFDE3B, 0xFFE14A, PaintPattern.Chevrons),
            new(0xB8622B, 0xF4E7D8, 0xFFB347, PaintPattern.Rails) { Metal = 0.55f },
            new(0xD9A01E, 0x7A1420, 0xFFC04A, PaintPattern.Arrow) { Metal = 0.65f },
        ],
        ["VASKEN"] =
        [
            new(0xB6E36A, 0x22401C, 0xC8FF4A, PaintPattern.Spine),
            new(0xD8351A, 0x2A120E, 0xFF7A3A, PaintPattern.Rails),
            new(0xE3131F, 0x2FA83A, 0x6CFF5A, PaintPattern.Tail),
            new(0xFF7A0A, 0x3A1450, 0xFFB02E, PaintPattern.Chevrons),
        ],
        ["RENQUIL"] =
        [
            new(0xD3246E, 0xFFD84A, 0xFFD84A, PaintPattern.Arrow),
            new(0x8E4BD8, 0xFFC2E8, 0xE08CFF, PaintPattern.Rails),
            new(0xFFF7F4, 0xD21F4B, 0xFF5A7C, PaintPattern.Chevrons),
            new(0xFFF4F8, 0xE7B84A, 0xFFD35A, PaintPattern.Tail) { Metal = 0.4f, Gilding = Color.Hex(0xE0A82A) },
        ],
    };

    /// <summary>The paint of a ship; null where the team's own colours do.</summary>
    public static ShipPaint? Of(string team, int shipClass) => shipClass < FirstClass ? null : _byTeam[team].ElementAtOrDefault(shipClass - FirstClass);
}
