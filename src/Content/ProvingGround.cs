/*
 * Sets up a small scene: a camera, a ground, three standing boxes and a flyer that circles above
 * them with a trail. Box makes each mesh with its colour in it, and Shape puts the mesh into the
 * scene as an object, so one white material serves them all. After Build, only the Circling
 * component moves anything.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content;

/// <summary>A few shapes under the sky.</summary>
internal static class ProvingGround
{
    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 4, -14);
        camera.Transform.LookAt(new Vector3(0, 1.5f, 0));

        var white = new Material("white");
        // Half of the height is 0.2, so the centre at -0.2 puts the top of the ground at 0. The
        // boxes below stand on it, because each has its centre as high as half its height.
        Shape("ground", Box(new Vector3(60, 0.2f, 60), Color.Hex(0x3A4356)), white, new Vector3(0, -0.2f, 0));
        Shape("red right", Box(new Vector3(1), Color.Hex(0xE2184D)), white, new Vector3(4, 1, 0));
        Shape("blue left", Box(new Vector3(1), Color.Hex(0x0075FF)), white, new Vector3(-4, 1, 0));
        Shape("far", Box(new Vector3(1, 5, 1), Color.Hex(0xFFB020)), white, new Vector3(0, 5, 30));

        var flyer = Shape("flyer", Box(new Vector3(0.6f, 0.2f, 1), Color.White), white, default);
        flyer.Add<Circling>();
        var trail = flyer.Add<Trail>();
        trail.Color = Color.Hex(0x02DFF9);
        // In a second the flyer covers 2 radians of a circle with radius 6, so the trail is about
        // 12 long, a third of the round.
        trail.Seconds = 1;
    }

    private static SceneObject Shape(string name, Mesh mesh, Material material, Vector3 position)
    {
        var shape = new SceneObject(name);
        shape.Transform.Position = position;
        var renderer = shape.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
        return shape;
    }

    /// <summary>
    /// `half` reaches from the centre to each face, so the box is twice as large.
    /// </summary>
    private static Mesh Box(Vector3 half, Color color)
    {
        var builder = new MeshBuilder();
        Vector3 P(float x, float y, float z) => new Vector3(x, y, z) * half;
        // The corners of all six faces go round in the same sense as seen from outside. Swapping
        // two of them would turn that face inwards.
        builder.Quad(P(-1, -1, -1), P(-1, 1, -1), P(1, 1, -1), P(1, -1, -1), color);
        builder.Quad(P(-1, -1, 1), P(1, -1, 1), P(1, 1, 1), P(-1, 1, 1), color);
        builder.Quad(P(-1, 1, -1), P(-1, 1, 1), P(1, 1, 1), P(1, 1, -1), color);
        builder.Quad(P(-1, -1, -1), P(1, -1, -1), P(1, -1, 1), P(-1, -1, 1), color);
        builder.Quad(P(-1, -1, -1), P(-1, -1, 1), P(-1, 1, 1), P(-1, 1, -1), color);
        builder.Quad(P(1, -1, -1), P(1, 1, -1), P(1, 1, 1), P(1, -1, 1), color);
        return builder.Build("box");
    }

    private sealed class Circling : Component
    {
        protected override void OnUpdate()
        {
            // Two radians a second make a round in about 3.14 seconds. The place follows from the
            // clock alone and not from the last place, so the frame rate doesn't change the path.
            float angle = (float)Platform.Timing.Clock.Time * 2;
            Transform.Position = new Vector3(MathF.Sin(angle) * 6, 3, MathF.Cos(angle) * 6);
        }
    }
}
