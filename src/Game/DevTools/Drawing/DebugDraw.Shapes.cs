using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shapes that are made of lines and triangles.</summary>
public static partial class DebugDraw
{
    /// <summary>Longest side of a circle, unless the caller wants another.</summary>
    private const float ArcLength = 4;

    private const int FewestCorners = 4;

    /// <param name="space">Centre and extents are meant in its space. By default that is the world.</param>
    public static void DrawBox(Vector3 centre, Vector3 extents, Color color, Transform? space = null)
    {
        Func<Vector3, Vector3>? transformPoint = space ? space.ToWorldPoint : null;
        var up = Vector3.UnitY * extents.Y;
        DrawRectangle(centre - up, extents.X * 2, extents.Z * 2, color, transformPoint);
        DrawRectangle(centre + up, extents.X * 2, extents.Z * 2, color, transformPoint);
        DrawUprights(CornersOf(centre, extents.X * 2, extents.Z * 2), up, color, transformPoint);
    }

    /// <summary>Draws it in the plane of x and z.</summary>
    /// <param name="transformPoint">Moves each corner before it is drawn.</param>
    public static void DrawRectangle(
        Vector3 centre,
        float width,
        float height,
        Color color,
        Func<Vector3, Vector3>? transformPoint = null
    ) => DrawOutline(color, transformPoint, CornersOf(centre, width, height));

    /// <summary>Draws a small cube with a tip on each side, which marks a point from wherever it is seen.</summary>
    /// <param name="innerRadius">Half the length of the cube's edges.</param>
    /// <param name="outerRadius">The distance of the tips.</param>
    /// <param name="space">The star is turned and as large as if it were in this space.</param>
    public static void DrawStar(Vector3 centre, float innerRadius, float outerRadius, Color color, Transform? space = null)
    {
        var place = space ? space.LocalToWorld : Matrix4x4.Identity;
        place.Translation = centre;
        // Each tip is linked with the four corners of its side. The bits of the line's number tell on which side of each axis the corner is.
        for (int axis = 0; axis < 3; axis++)
        for (int line = 0; line < 8; line++)
        {
            var corner = new Vector3(line >> 2);
            corner[(axis + 1) % 3] = line & 1;
            corner[(axis + 2) % 3] = line >> 1 & 1;
            corner = corner * 2 - Vector3.One;
            var tip = Vector3.Zero;
            tip[axis] = corner[axis];
            DrawLine(Vector3.Transform(corner * innerRadius, place), Vector3.Transform(tip * outerRadius, place), color);
        }
    }

    /// <summary>Draws a square grid on the plane, around the place that is nearest to the point.</summary>
    /// <inheritdoc cref="DrawPlane(Vector3, Vector3, float, Color, Vector3?, float)"/>
    public static void DrawPlane(Vector3 point, Plane plane, float size, Color color, Vector3? forward = null, float spacing = 1) =>
        DrawPlane(point - Plane.DotCoordinate(plane, point) * plane.Normal, plane.Normal, size, color, forward, spacing);

    /// <summary>Draws a square grid.</summary>
    /// <param name="forward">Half of the lines run along it, by default along z. If it is that of the normal, there is no grid.</param>
    /// <param name="spacing">Distance between two lines.</param>
    public static void DrawPlane(Vector3 centre, Vector3 normal, float size, Color color, Vector3? forward = null, float spacing = 1)
    {
        var across = Vector3.Cross(normal, forward ?? Vector3.UnitZ);
        if (across == Vector3.Zero)
            return;
        across = Vector3.Normalize(across);
        var along = Vector3.Normalize(Vector3.Cross(across, normal));
        float from = -MathF.Truncate(size / 2 / spacing) * spacing;
        for (int line = 0; line <= (int)(size / spacing); line++)
        {
            float at = from + line * spacing;
            DrawLine(centre + at * across + from * along, centre + at * across + (from + size) * along, color);
            DrawLine(centre + from * across + at * along, centre + (from + size) * across + at * along, color);
        }
    }

    /// <summary>Draws filled faces. Those behind others shine through.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 place, Color color)
    {
        var vertices = mesh.Vertices;
        var corners = new Vector3[vertices.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(vertices[i].Position, place);
        mesh.Indices.ForEachTriangle((_, a, b, c) => DrawTriangle(corners[a], corners[b], corners[c], color));
    }

    /// <summary>Draws x in red, y in green and z in blue.</summary>
    /// <param name="scale">The length of each.</param>
    public static void DrawAxes(Vector3 origin, Quaternion turn, Vector3 scale)
    {
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitX, turn) * scale.X, Color.Hex(0xFF5A4A));
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitY, turn) * scale.Y, Color.Hex(0x4DE06A));
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitZ, turn) * scale.Z, Color.Hex(0x5A9BFF));
    }

    /// <summary>Draws the head of an arrow that points along z.</summary>
    public static void DrawArrow(Vector3 tip, Quaternion turn, float size, Color color)
    {
        DrawLine(tip, tip + Vector3.Transform(new Vector3(size, 0, -size), turn), color);
        DrawLine(tip, tip + Vector3.Transform(new Vector3(-size, 0, -size), turn), color);
    }

    /// <summary>Draws it in the plane of x and y.</summary>
    /// <param name="arcLength">Longest side of the circle.</param>
    /// <inheritdoc cref="DrawRectangle"/>
    public static void DrawCircle(
        Vector3 centre,
        float radius,
        Color color,
        float arcLength = ArcLength,
        Func<Vector3, Vector3>? transformPoint = null
    ) => DrawOutline(color, transformPoint, CornersOf(centre, radius, arcLength, static (sine, cosine) => new Vector3(cosine, sine, 0)));

    /// <summary>Draws it in the plane of x and z.</summary>
    /// <inheritdoc cref="DrawCircle"/>
    public static void DrawCircleXZ(
        Vector3 centre,
        float radius,
        Color color,
        float arcLength = ArcLength,
        Func<Vector3, Vector3>? transformPoint = null
    ) => DrawOutline(color, transformPoint, CornersOf(centre, radius, arcLength, OnGround));

    /// <summary>Draws an upright cylinder.</summary>
    /// <inheritdoc cref="DrawCircle"/>
    public static void DrawCylinder(
        Vector3 centre,
        float radius,
        float height,
        Color color,
        float arcLength = ArcLength,
        Func<Vector3, Vector3>? transformPoint = null
    )
    {
        var up = Vector3.UnitY * height / 2;
        DrawCircleXZ(centre - up, radius, color, arcLength, transformPoint);
        DrawCircleXZ(centre + up, radius, color, arcLength, transformPoint);
        DrawUprights(CornersOf(centre, radius, arcLength, OnGround), up, color, transformPoint);
    }

    /// <summary>Draws a part of a ring, filled, in the plane of x and y. Angles are in radians, from x towards y.</summary>
    /// <param name="maxEdgeLength">Longest side of the ring.</param>
    /// <inheritdoc cref="DrawTriangle"/>
    public static void DrawSector(
        Vector3 centre,
        Quaternion turn,
        float innerRadius,
        float outerRadius,
        float from,
        float to,
        Color face,
        Color edge = default,
        float maxEdgeLength = ArcLength,
        Func<Vector3, Vector3>? transformPoint = null
    )
    {
        var (inner, outer) = (CornersOfArc(innerRadius), CornersOfArc(outerRadius));
        int last = 0;
        for (int i = 1; i < outer.Length; i++)
        {
            // The inner arc is shorter, so it has a corner for some of the outer ones only.
            int next = (inner.Length - 1) * i / (outer.Length - 1);
            DrawTriangle(inner[last], outer[i - 1], outer[i], face, transformPoint: transformPoint);
            if (next != last)
                DrawTriangle(inner[last], outer[i], inner[next], face, transformPoint: transformPoint);
            last = next;
        }
        DrawOutline(edge, transformPoint, [.. inner, .. outer.Reverse()]);

        Vector3[] CornersOfArc(float radius)
        {
            int sides = (int)MathF.Ceiling(MathF.Abs(to - from) * radius / maxEdgeLength);
            var corners = new Vector3[sides + 1];
            for (int i = 0; i < corners.Length; i++)
            {
                var (sine, cosine) = MathF.SinCos(from + (to - from) * i / Math.Max(1, sides));
                corners[i] = centre + Vector3.Transform(new Vector3(cosine, sine, 0) * radius, turn);
            }
            return corners;
        }
    }

    /// <inheritdoc cref="DrawTriangle"/>
    public static void DrawQuad(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Color face,
        Color edge = default,
        Func<Vector3, Vector3>? transformPoint = null
    )
    {
        DrawTriangle(a, b, c, face, transformPoint: transformPoint);
        DrawTriangle(a, c, d, face, transformPoint: transformPoint);
        DrawOutline(edge, transformPoint, a, b, c, d);
    }

    /// <summary>Draws lines from corner to corner and back to the first.</summary>
    private static void DrawOutline(Color color, Func<Vector3, Vector3>? transformPoint, params ReadOnlySpan<Vector3> corners)
    {
        if (color.A == 0)
            return;
        for (int i = 0; i < corners.Length; i++)
            DrawLine(corners[i], corners[(i + 1) % corners.Length], color, transformPoint);
    }

    private static void DrawUprights(Vector3[] middles, Vector3 up, Color color, Func<Vector3, Vector3>? transformPoint)
    {
        foreach (var middle in middles)
            DrawLine(middle - up, middle + up, color, transformPoint);
    }

    private static void DrawLine(Vector3 from, Vector3 to, Color color, Func<Vector3, Vector3>? transformPoint) =>
        DrawLine(transformPoint?.Invoke(from) ?? from, transformPoint?.Invoke(to) ?? to, color);

    private static Vector3[] CornersOf(Vector3 centre, float width, float height)
    {
        var (right, forward) = (Vector3.UnitX * width / 2, Vector3.UnitZ * height / 2);
        return [centre - right - forward, centre - right + forward, centre + right + forward, centre + right - forward];
    }

    private static Vector3[] CornersOf(Vector3 centre, float radius, float arcLength, Func<float, float, Vector3> place)
    {
        int count = Math.Max(FewestCorners, (int)MathF.Ceiling(radius * MathF.Tau / arcLength));
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(corner => MathF.SinCos(MathF.Tau * corner / count))
                .Select(angle => centre + place(angle.Sin, angle.Cos) * radius),
        ];
    }

    private static Vector3 OnGround(float sine, float cosine) => new(sine, 0, cosine);
}
