using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Text;

public sealed partial class Painter
{
    private static readonly Texture SoftSides = MakeSoftSides();

    /// <summary>One cut through a ribbon: its middle, the way to its edge, and its colour.</summary>
    public readonly record struct Cross(Vector2 Middle, Vector2 ToEdge, Color Color);

    /// <summary>A piece of a ribbon that is soft at its sides.</summary>
    public void Strip(in Cross from, in Cross to)
    {
        UsePicture(SoftSides);
        Quad(Corner(from, -1), Corner(from, 1), Corner(to, 1), Corner(to, -1));
    }

    private static Texture MakeSoftSides()
    {
        const int width = 32;
        var pixels = new byte[width * 4];
        for (int x = 0; x < width; x++)
        {
            float fromEdge = 1 - MathF.Abs((x + 0.5f) / width * 2 - 1);
            pixels.AsSpan(x * 4, 4).Fill((byte)(255 * fromEdge * fromEdge));
        }
        return new Texture("soft sides", width, 1, pixels) { HasMipmaps = false };
    }

    private PaintVertex Corner(in Cross cross, float side) =>
        new()
        {
            Position = Vector2.Transform(cross.Middle + cross.ToEdge * side, Transform),
            Uv = new Vector2(0.5f + 0.5f * side, 0.5f),
            Fill = Pack(cross.Color),
            Kind = new Vector4(PaintKind.Picture, 0, 0, 0),
        };
}
