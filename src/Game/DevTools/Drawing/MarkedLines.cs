using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Where an object is, even behind others, which way it is turned, and how large it is: it stands on a grid.</summary>
internal static class MarkedLines
{
    private static readonly Color Surface = Color.White.WithAlpha(0.12f);
    private static readonly Color Grid = Color.White.WithAlpha(0.4f);

    public static void Draw(SceneObject marked)
    {
        foreach (var renderer in marked.GetAllInChildren<MeshRenderer>())
            if (renderer.Mesh is { } mesh)
                DebugDraw.DrawMesh(mesh, renderer.Transform.LocalToWorld, Surface);
        var place = marked.Transform;
        var bounds = marked.FindMeshBounds();
        var half = bounds.HalfSize * place.WorldScale;
        DebugDraw.DrawBox(place.ToWorldPoint(bounds.Centre), half, place.Rotation, Color.White);
        DebugDraw.DrawAxes(place.Position, place.Rotation, half.Length());

        // 0.1, 1, 10 or 100 units: never more than ten squares to a side.
        float reach = MathF.Max(half.Length(), 0.1f);
        float spacing = MathF.Pow(10, MathF.Floor(MathF.Log10(reach)));
        var foot = place.ToWorldPoint(bounds.Centre - Vector3.UnitY * bounds.HalfSize.Y);
        DebugDraw.DrawGrid(foot, (int)MathF.Ceiling(reach / spacing), spacing, place.Rotation, Grid);
        float height = 2 * Boxes.ExtentInDirection(half, Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(place.Rotation)));
        DebugDraw.DrawText(foot, $"{marked.Name}   {height:0.#} u high, on squares of {spacing:0.#} u", Color.White);
    }
}
