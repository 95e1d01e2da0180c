using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Memory;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A corner with a colour of its own.</summary>
public readonly record struct Corner(Vector3 Position, Color Color, Vector2 Uv = default);

/// <summary>Collects triangles; <see cref="Build"/> smooths their normals up to a crease angle and joins equal vertices.</summary>
public sealed partial class MeshBuilder
{
    private readonly BriefList<Vertex> _corners = new();

    /// <summary>How the next faces shine.</summary>
    public Finish Surface = Finish.Matte;

    /// <summary>Transformation that is applied to the next faces.</summary>
    public Matrix4x4 Transform = Matrix4x4.Identity;

    /// <summary>Tells code that builds a model to make its version for far away.</summary>
    public bool IsSimple;

    public int TriangleCount => _corners.Count / 3;

    /// <summary>The colour of a face that shines by itself, from 0 for not at all to 1 for full light.</summary>
    public static Color Glowing(Color color, float strength) => color.WithAlpha(1 - Scalars.Clamp01(strength));

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color color, Vector2 uvA = default, Vector2 uvB = default, Vector2 uvC = default)
    {
        Add(a, color, uvA);
        Add(b, color, uvB);
        Add(c, color, uvC);
    }

    public void Quad(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Color color,
        Vector2 uvA = default,
        Vector2 uvB = default,
        Vector2 uvC = default,
        Vector2 uvD = default
    )
    {
        Triangle(a, b, c, color, uvA, uvB, uvC);
        Triangle(a, c, d, color, uvA, uvC, uvD);
    }

    /// <summary>Adds a quad that shows a part of the texture. The corners go from the lower left one over the upper left one.</summary>
    public void Picture(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Rect area, Color color) =>
        Quad(a, b, c, d, color, new Vector2(area.X, area.Max.Y), area.Min, new Vector2(area.Max.X, area.Y), area.Max);

    /// <summary>
    /// Adds a face that both sides of something have. The corners are those of the right side (1); the left side (-1) gets the mirror
    /// image.
    /// </summary>
    public void QuadOn(
        int side,
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Color color,
        Vector2 uvA = default,
        Vector2 uvB = default,
        Vector2 uvC = default,
        Vector2 uvD = default
    )
    {
        if (side > 0)
            Quad(a, b, c, d, color, uvA, uvB, uvC, uvD);
        else
            Quad(d, c, b, a, color, uvD, uvC, uvB, uvA);
    }

    /// <summary>Adds a quad with a colour for each corner.</summary>
    public void Quad(Corner a, Corner b, Corner c, Corner d)
    {
        foreach (var corner in (ReadOnlySpan<Corner>)[a, b, c, a, c, d])
            Add(corner.Position, corner.Color, corner.Uv);
    }

    /// <summary>
    /// Makes the mesh. Corners whose faces meet at less than the crease angle, in degrees, share a normal; 0 keeps every face flat.
    /// </summary>
    /// <exception cref="OverflowException">More than 65,536 corners differ: split the model.</exception>
    public Mesh Build(string name, float creaseAngle = 35)
    {
        var corners = _corners.Items;
        var byPosition = CornersByPosition(corners);
        SetNormals(corners, creaseAngle, byPosition);
        var indices = new ushort[corners.Length];
        // Each vertex that differs from all before it moves to the front.
        int count = 0;
        for (int i = 0; i < indices.Length; i++)
        {
            int same = byPosition.FirstAt[i];
            while (same >= 0 && (same >= i || corners[indices[same]] != corners[i]))
                same = byPosition.NextOf[same];
            indices[i] = same >= 0 ? indices[same] : checked((ushort)count);
            if (same < 0)
                corners[count++] = corners[i];
        }
        var mesh = new Mesh(name, corners[..count].ToArray(), indices);
        _corners.Clear();
        return mesh;
    }

    private void Add(Vector3 position, Color color, Vector2 uv) =>
        _corners.Add(
            new Vertex
            {
                Position = Vector3.Transform(position, Transform),
                Surface = Surface,
                Uv = uv,
                Color = color.ToRgba(),
            }
        );

    private static void SetNormals(Span<Vertex> corners, float creaseAngle, (int[] FirstAt, int[] NextOf) byPosition)
    {
        var faces = new Vector3[corners.Length / 3];
        var directions = new Vector3[faces.Length];
        for (int i = 0; i < faces.Length; i++)
        {
            var a = corners[i * 3].Position;
            faces[i] = Vector3.Cross(corners[i * 3 + 1].Position - a, corners[i * 3 + 2].Position - a);
            directions[i] = Direction(faces[i]);
        }
        if (creaseAngle <= 0)
        {
            for (int i = 0; i < corners.Length; i++)
                corners[i].Normal = directions[i / 3];
            return;
        }

        float limit = MathF.Cos(float.DegreesToRadians(creaseAngle));
        for (int i = 0; i < corners.Length; i++)
        {
            var own = directions[i / 3];
            var sum = Vector3.Zero;
            for (int other = byPosition.FirstAt[i]; other >= 0; other = byPosition.NextOf[other])
                if (Vector3.Dot(directions[other / 3], own) >= limit)
                    sum += faces[other / 3];
            corners[i].Normal = sum == Vector3.Zero ? own : Direction(sum);
        }
    }

    /// <summary>Links corners that share a position: for each the first of them, and the next or -1.</summary>
    private static (int[] FirstAt, int[] NextOf) CornersByPosition(ReadOnlySpan<Vertex> corners)
    {
        const float StepsPerUnit = 500;
        var firstHere = new Dictionary<(int, int, int), int>(corners.Length / 4);
        var firstAt = new int[corners.Length];
        var nextOf = new int[corners.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var position = corners[i].Position * StepsPerUnit;
            var key = ((int)MathF.Round(position.X), (int)MathF.Round(position.Y), (int)MathF.Round(position.Z));
            if (firstHere.TryGetValue(key, out int first))
            {
                firstAt[i] = first;
                nextOf[i] = nextOf[first];
                nextOf[first] = i;
            }
            else
            {
                firstHere[key] = firstAt[i] = i;
                nextOf[i] = -1;
            }
        }
        return (firstAt, nextOf);
    }

    /// <summary>Direction of a vector, also right for the tiny cross products of small faces; up for a face without area.</summary>
    private static Vector3 Direction(Vector3 value)
    {
        float length = value.Length();
        return length > 1e-15f ? value / length : Vector3.UnitY;
    }
}
