using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows where the marked object is, even behind others, how it is turned, and how large it is, with a grid below it.</summary>
internal static class MarkedLines
{
    /// <summary>Words that begin so near the edge would be cut off. It is a share of the picture.</summary>
    private const float BorderWithoutWords = 0.05f;

    private static readonly Color Surface = Color.White.WithAlpha(0.12f);
    private static readonly Color Grid = Color.White.WithAlpha(0.4f);

    public static void Draw(SceneObject marked)
    {
        foreach (var renderer in marked.GetAllInChildren<MeshRenderer>())
            if (renderer.Mesh is { } mesh)
                Draw(mesh, renderer.Transform.LocalToWorld);
        var place = marked.Transform;
        var bounds = marked.FindMeshBounds();
        var half = bounds.HalfSize * place.WorldScale;
        DebugDraw.DrawBox(bounds.Centre, bounds.HalfSize, Color.White, place);
        DebugDraw.DrawAxes(place.Position, place.Rotation, half + new Vector3(half.Length() / 2));
        DrawGrid(place, bounds, MathF.Max(half.Length(), 0.1f));
        DrawHeight(marked, bounds, half);
    }

    /// <summary>Draws squares of 0.1, 1, 10 or 100 units below the object, so that there are never more than ten to a side.</summary>
    private static void DrawGrid(Transform place, Bounds bounds, float reach)
    {
        float spacing = MathF.Pow(10, MathF.Floor(MathF.Log10(reach)));
        var foot = place.ToWorldPoint(bounds.Centre - Vector3.UnitY * bounds.HalfSize.Y);
        var ground = new SimpleTransform(foot, place.Rotation).ToWorldPlane(new Plane(Vector3.UnitY, 0));
        DebugDraw.DrawPlane(
            place.ToWorldPoint(bounds.Centre),
            ground,
            2 * spacing * MathF.Ceiling(reach / spacing),
            Grid,
            place.Forward,
            spacing
        );
        DebugDraw.DrawText(foot, $"squares of {spacing:0.#} u", Color.White);
    }

    /// <summary>Draws a line down from the highest corner, and tells there what the object is and how high.</summary>
    private static void DrawHeight(SceneObject marked, Bounds bounds, Vector3 half)
    {
        var place = marked.Transform;
        float height = 2 * Boxes.ExtentInDirection(half, Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(place.Rotation)));
        var top = place.ToWorldPoint(bounds.Centre + Boxes.GetBoxMaxCorner(place.Rotation, Vector3.UnitY) * bounds.HalfSize);
        DebugDraw.DrawLine(top, top - Vector3.UnitY * height, Color.White);
        // An object that is larger than the picture has its name in the middle.
        bool isTopSeen = RenderList.MainCamera?.IsPointInFrustrum(top, BorderWithoutWords) == true;
        string name = marked.Name.Replace(SceneObject.CopySuffix, "");
        DebugDraw.DrawText(
            isTopSeen ? top : place.ToWorldPoint(bounds.Centre),
            $"{name}{DescribeLife(marked)}   {height:0.#} u high",
            Color.White
        );
    }

    private static string DescribeLife(SceneObject marked) =>
        marked.Get<ActorVisualBase>() switch
        {
            { IsInUse: false } => ", not in use",
            { IsActorAlive: false } => ", a wreck",
            _ => "",
        };

    /// <summary>Draws the mesh. A press on a surface shows which of the mesh's triangles it is.</summary>
    private static void Draw(Mesh mesh, Matrix4x4 place)
    {
        DebugDraw.DrawMesh(mesh, place, Surface);
        if (!Pointer.IsHeld || RenderList.MainCamera is not { } camera)
            return;
        var (vertices, indices) = (mesh.Vertices, mesh.Indices);
        int pressed = indices.FindTriangle(
            (_, a, b, c) => IsPressed(ToWorld(vertices[a].Position), ToWorld(vertices[b].Position), ToWorld(vertices[c].Position), camera)
        );
        if (pressed < 0)
            return;
        var (first, second, third) = (CornerOfPressed(0), CornerOfPressed(1), CornerOfPressed(2));
        DebugDraw.DrawTriangle(first, second, third, Grid, edge: Color.White, ToWorld);
        DebugDraw.DrawText(ToWorld((first + second + third) / 3), $"triangle {pressed} of {mesh.Name}", Color.White);

        Vector3 CornerOfPressed(int corner) => vertices[indices[pressed * 3 + corner]].Position;
        Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, place);
    }

    /// <summary>True only for the front of a triangle, whose corners follow each other clockwise.</summary>
    private static bool IsPressed(Vector3 a, Vector3 b, Vector3 c, Camera camera)
    {
        var (first, second, third) = (camera.WorldToScreen(a), camera.WorldToScreen(b), camera.WorldToScreen(c));
        return MathF.Min(first.Z, MathF.Min(second.Z, third.Z)) > 0
            && IsRightOf(first, second)
            && IsRightOf(second, third)
            && IsRightOf(third, first);

        static bool IsRightOf(Vector3 from, Vector3 to) => Vectors.Cross((to - from).AsVector2(), Pointer.Position - from.AsVector2()) < 0;
    }
}
