using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>What can be put together from lines and triangles.</summary>
public static partial class DebugDraw
{
    private const int CornersOfCircle = 32;

    public static void DrawBox(Vector3 centre, Vector3 extents, Quaternion turn, Color color)
    {
        for (int axis = 0; axis < 3; axis++)
        for (int edge = 0; edge < 4; edge++)
        {
            var from = new Vector3(-1);
            from[(axis + 1) % 3] = (edge & 1) * 2 - 1;
            from[(axis + 2) % 3] = (edge >> 1) * 2 - 1;
            var to = from;
            to[axis] = 1;
            DrawLine(centre + Vector3.Transform(from * extents, turn), centre + Vector3.Transform(to * extents, turn), color);
        }
    }

    /// <summary>A tip on each side of a small cube: marks a point from wherever it is seen.</summary>
    public static void DrawStar(Vector3 centre, float radius, Color color)
    {
        for (int axis = 0; axis < 3; axis++)
        for (int line = 0; line < 8; line++)
        {
            var corner = new Vector3(line >> 2);
            corner[(axis + 1) % 3] = line & 1;
            corner[(axis + 2) % 3] = line >> 1 & 1;
            corner = corner * 2 - Vector3.One;
            var tip = Vector3.Zero;
            tip[axis] = corner[axis];
            DrawLine(centre + corner * radius / 5, centre + tip * radius, color);
        }
    }

    /// <summary>Lies in the plane of x and z, with so many squares from its centre to each side.</summary>
    public static void DrawGrid(Vector3 centre, int squares, float spacing, Quaternion turn, Color color)
    {
        float reach = squares * spacing;
        for (int line = -squares; line <= squares; line++)
        {
            float at = line * spacing;
            DrawLine(Corner(at, -reach), Corner(at, reach), color);
            DrawLine(Corner(-reach, at), Corner(reach, at), color);
        }

        Vector3 Corner(float x, float z) => centre + Vector3.Transform(new Vector3(x, 0, z), turn);
    }

    /// <summary>Filled: what lies behind other things shows through them.</summary>
    public static void DrawMesh(Mesh mesh, in Matrix4x4 place, Color color)
    {
        var corners = new Vector3[mesh.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Vector3.Transform(mesh.Vertices[i].Position, place);
        for (int i = 0; i < mesh.Indices.Length; i += 3)
            DrawTriangle(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]], color);
    }

    /// <summary>x red, y green, z blue.</summary>
    public static void DrawAxes(Vector3 origin, Quaternion turn, float length)
    {
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitX, turn) * length, Color.Hex(0xFF5A4A));
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitY, turn) * length, Color.Hex(0x4DE06A));
        DrawLine(origin, origin + Vector3.Transform(Vector3.UnitZ, turn) * length, Color.Hex(0x5A9BFF));
    }

    /// <summary>A head that points along z.</summary>
    public static void DrawArrow(Vector3 tip, Quaternion turn, float size, Color color)
    {
        DrawLine(tip, tip + Vector3.Transform(new Vector3(size, 0, -size), turn), color);
        DrawLine(tip, tip + Vector3.Transform(new Vector3(-size, 0, -size), turn), color);
    }

    /// <summary>Lies in the plane of x and z.</summary>
    public static void DrawCircle(Vector3 centre, float radius, Quaternion turn, Color color)
    {
        for (int i = 0; i < CornersOfCircle; i++)
            DrawLine(OnCircle(centre, radius, turn, i), OnCircle(centre, radius, turn, i + 1), color);
    }

    /// <summary>Stands on the circle.</summary>
    public static void DrawCylinder(Vector3 foot, float radius, float height, Quaternion turn, Color color)
    {
        var top = foot + Vector3.Transform(Vector3.UnitY, turn) * height;
        DrawCircle(foot, radius, turn, color);
        DrawCircle(top, radius, turn, color);
        for (int i = 0; i < CornersOfCircle; i += 4)
            DrawLine(OnCircle(foot, radius, turn, i), OnCircle(top, radius, turn, i), color);
    }

    /// <summary>A part of a ring, filled; the angles count in turns, from z towards x.</summary>
    public static void DrawSector(Vector3 centre, float innerRadius, float outerRadius, float from, float to, Quaternion turn, Color color)
    {
        int parts = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(to - from) * CornersOfCircle));
        for (int i = 0; i < parts; i++)
        {
            float start = (from + (to - from) * i / parts) * CornersOfCircle;
            float end = (from + (to - from) * (i + 1) / parts) * CornersOfCircle;
            DrawQuad(
                OnCircle(centre, innerRadius, turn, start),
                OnCircle(centre, outerRadius, turn, start),
                OnCircle(centre, outerRadius, turn, end),
                OnCircle(centre, innerRadius, turn, end),
                color
            );
        }
    }

    public static void DrawQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        DrawTriangle(a, b, c, color);
        DrawTriangle(a, c, d, color);
    }

    private static Vector3 OnCircle(Vector3 centre, float radius, Quaternion turn, float corner)
    {
        var (sine, cosine) = MathF.SinCos(corner * MathF.Tau / CornersOfCircle);
        return centre + Vector3.Transform(new Vector3(sine, 0, cosine) * radius, turn);
    }
}
