using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Colours that several strips have in common. Rays are for the light on the colour of the same name.</summary>
internal static class ComicColors
{
    public static readonly Color Lamp = Color.Hex(0xFFD98A);
    public static readonly Color LampRays = Color.Hex(0xFFE9B8);

    /// <summary>A clear day over the sea.</summary>
    public static readonly Color Air = Color.Hex(0x9AD8F0);
    public static readonly Color AirRays = Color.Hex(0xC4ECFA);

    /// <summary>A bright morning at home.</summary>
    public static readonly Color Morning = Color.Hex(0x9AD0FF);
    public static readonly Color MorningRays = Color.Hex(0xC0E2FF);

    public static readonly Color Rose = Color.Hex(0xFF9CC8);
    public static readonly Color RoseRays = Color.Hex(0xFFC4DE);

    public static readonly Color Night = Color.Hex(0x3A3F9E);
    public static readonly Color Sky = Color.Hex(0x8FDCFF);
    public static readonly Color Grass = Color.Hex(0x7CCB5C);
    public static readonly Color Sea = Color.Hex(0x3F8FC0);
    public static readonly Color Planks = Color.Hex(0xB98A5A);
    public static readonly Color Stone = Color.Hex(0x8C93A8);
    public static readonly Color Steel = Color.Hex(0xDCE5F2);

    /// <summary>Streaks that pass behind somebody in a hurry.</summary>
    public static readonly Color Streaks = Color.Hex(0x8FD0EE);
}
