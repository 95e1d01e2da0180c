using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <param name="Brush">
/// Position on the brush, from -1 to 1 to both sides. Spots are soft all around. Streaks, for trails and beams, are only soft across: they have
/// <see cref="EffectList.Along"/> in place of the first number.
/// </param>
[StructLayout(LayoutKind.Sequential)]
public record struct EffectVertex(Vector3 Position, Vector2 Brush, uint Color);

/// <summary>Faces of light (added to the picture) or of smoke and shadow (laid over it), as seen by one camera in one frame.</summary>
public sealed class EffectList
{
    internal const float Along = 2;

    private EffectVertex[] _vertices = new EffectVertex[4 * 1024];
    private float _slope;

    public int Count { get; private set; }

    public ReadOnlySpan<EffectVertex> Vertices => _vertices.AsSpan(0, Count);

    public Vector3 Eye { get; private set; }

    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    public void Clear(Camera camera)
    {
        Count = 0;
        Eye = camera.Transform.Position;
        Right = camera.Transform.Right;
        Up = camera.Transform.Up;
        _slope = Camera.SlopeOf(camera.FieldOfView) * camera.Aspect;
    }

    /// <summary>Width of the picture at the distance of a point.</summary>
    public float WidthAt(Vector3 position) => 2 * _slope * Vector3.Distance(position, Eye);

    /// <summary>Adds a face that is turned to the camera.</summary>
    public void Flare(Vector3 at, float size, Color color, float angle = 0)
    {
        var (sin, cos) = MathF.SinCos(angle);
        Face(at, (Right * cos + Up * sin) * size, (Up * cos - Right * sin) * size, color);
    }

    /// <summary>Adds a flare that looks the same, but is drawn nearer to the viewer by its own size.</summary>
    public void FlareInFront(Vector3 at, float size, Color color)
    {
        float nearer = Math.Min(0.6f, size / MathF.Max(1, Vector3.Distance(at, Eye)));
        Flare(Vector3.Lerp(at, Eye, nearer), size * (1 - nearer), color);
    }

    /// <summary>Adds a face that lies in a given plane, such as the light of an engine on the road.</summary>
    public void Face(Vector3 at, Vector3 right, Vector3 forward, Color color)
    {
        uint rgba = color.ToRgba();
        var corners = Append();
        corners[0] = new EffectVertex(at - right - forward, new(-1, 1), rgba);
        corners[1] = new EffectVertex(at + right - forward, new(1, 1), rgba);
        corners[2] = new EffectVertex(at + right + forward, new(1, -1), rgba);
        corners[3] = new EffectVertex(at - right + forward, new(-1, -1), rgba);
    }

    /// <summary>Adds one piece of a ribbon that turns its broad side to the camera.</summary>
    public void Strip(Vector3 from, Vector3 to, float widthFrom, float widthTo, Color colorFrom, Color colorTo)
    {
        var side = Vectors.Normalise(Vector3.Cross(to - from, from - Eye));
        if (side == Vector3.Zero)
            return;
        uint a = colorFrom.ToRgba();
        uint b = colorTo.ToRgba();
        var corners = Append();
        corners[0] = new EffectVertex(from - side * widthFrom, new(Along, -1), a);
        corners[1] = new EffectVertex(from + side * widthFrom, new(Along, 1), a);
        corners[2] = new EffectVertex(to + side * widthTo, new(Along, 1), b);
        corners[3] = new EffectVertex(to - side * widthTo, new(Along, -1), b);
    }

    private Span<EffectVertex> Append()
    {
        if (Count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        Count += 4;
        return _vertices.AsSpan(Count - 4, 4);
    }
}
