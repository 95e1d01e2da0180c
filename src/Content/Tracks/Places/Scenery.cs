using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>
/// Things that stand in a landscape. Each is drawn around the current spot, in metres; a ship is about seven long.
/// The simple version makes the same random choices.
/// </summary>
public sealed partial class Scenery(MeshBuilder builder, Random random)
{
    internal const float Scale = 1.75f;
    private const float WindowsPerMetre = 1 / 96f;

    private static readonly Color Slate = Color.Hex(0x2C4058);

    private bool IsSimple => builder.IsSimple;

    /// <summary>Metres from the current spot that high things may take without standing in the way of roads and cameras.</summary>
    public float Room { get; init; }

    /// <summary>Moves to another spot of the ground and turns around it; degrees.</summary>
    public Scenery At(Vector3 place, float turn)
    {
        builder.Transform =
            Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(place);
        return this;
    }

    public void AddOneOf(IReadOnlyList<SceneryKind> kinds)
    {
        int roll = Roll(100);
        int share = 0;
        foreach (var kind in kinds)
        {
            share += kind.Share;
            if (roll >= share || Room <= kind.Room)
                continue;
            kind.Build(this);
            return;
        }
    }

    public int Roll(int sides) => random.Next(sides);

    public float Between(float from, float to) => from + random.NextSingle() * (to - from);

    private void Column(float height, int sides, params ReadOnlySpan<LatheRing> rings) =>
        builder.Lathe(new Vector3(0, height, 0), Vector3.UnitY, sides, rings);

    private void Box(float x, float y, float z, Vector3 half, Color color, float taper = 1) =>
        builder.Box(new Vector3(x, y, z), half, color, taper);

    /// <summary>Four walls with windows and a roof.</summary>
    private void Walls(Vector3 foot, Vector3 half, Color wall, float taper = 1)
    {
        Vector3 Corner(float x, float y, float z)
        {
            float width = y > 0 ? taper : 1;
            return foot + new Vector3(x * half.X * width, y * half.Y * 2, z * half.Z * width);
        }
        float shift = random.Next(16) / 16f;
        void Wall(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float width)
        {
            float across = MathF.Max(1, MathF.Round(width * 2 * WindowsPerMetre * 16)) / 16;
            float up = half.Y * 2 * WindowsPerMetre;
            builder.Quad(a, b, c, d, wall, new(shift, up), new(shift, 0), new(shift + across, 0), new(shift + across, up));
        }
        Wall(Corner(-1, 0, -1), Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, 0, -1), half.X);
        Wall(Corner(1, 0, 1), Corner(1, 1, 1), Corner(-1, 1, 1), Corner(-1, 0, 1), half.X);
        Wall(Corner(-1, 0, 1), Corner(-1, 1, 1), Corner(-1, 1, -1), Corner(-1, 0, -1), half.Z);
        Wall(Corner(1, 0, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(1, 0, 1), half.Z);
        builder.Quad(Corner(-1, 1, -1), Corner(-1, 1, 1), Corner(1, 1, 1), Corner(1, 1, -1), wall.Darker(0.25f));
    }
}
