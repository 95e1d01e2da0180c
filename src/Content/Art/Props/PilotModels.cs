/*
 * Builds the meshes of a pilot's helmet, with or without a collar, out of coloured triangles.
 * Build and Helmet each fill a MeshBuilder of their own through the same Add methods, so a change
 * to the shell shows in both. The shell is made piece by piece: OnHelmet gives the corners,
 * VisorDepth and StripeDepth tell how far a corner lies inside a shape, and Cut splits the piece
 * where that depth passes 0. The builder's Surface stays as it was last set, so it has to be set
 * before the shapes it is meant for.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Pilots with closed helmets in their team's colours; they look against the z axis.</summary>
internal static class PilotModels
{
    private const int Around = 72;
    private const int Rows = 48;

    /// <summary>Size of the visor's rim, which stands out of the helmet. The visor lies inside it.</summary>
    private const float RimSize = 1.025f;
    private const float VisorSize = 0.985f;

    private static readonly Color Dark = Color.Hex(0x1A2030);

    /// <summary>The style chooses stripes and the shape of the visor.</summary>
    public static Mesh Build(string name, Color main, Color second, Color visor, int style)
    {
        var builder = new MeshBuilder();
        AddHelmet(builder, main, second, visor, style);
        AddEarpieces(builder, second, visor);
        AddCollar(builder, main, second);
        return builder.Build(name, 40);
    }

    public static Mesh Helmet(string name, Color main, Color second, Color visor, int style)
    {
        var builder = new MeshBuilder();
        AddHelmet(builder, main, second, visor, style);
        AddEarpieces(builder, second, visor);
        return builder.Build(name, 40);
    }

    /// <summary>Each small piece of the ball is cut where visor, rim and stripes end, so that their edges are smooth.</summary>
    private static void AddHelmet(MeshBuilder builder, Color main, Color second, Color visor, int style)
    {
        // side + 1 reaches 72, a full turn, so the last column meets the first and the ball
        // closes.
        for (int side = 0; side < Around; side++)
        for (int row = 0; row < Rows; row++)
        {
            Vector3[] piece = [OnHelmet(side, row), OnHelmet(side, row + 1), OnHelmet(side + 1, row + 1), OnHelmet(side + 1, row)];
            // The order of the cuts matters: the visor grown by 0.1 comes off first, then its
            // inside is split into glass and rim. Stripes are cut only from what is left, so they
            // never run over the rim.
            var (framed, shell, outerEdge) = Cut(piece, place => VisorDepth(place, style, larger: 0.1f));
            var (glass, rim, innerEdge) = Cut(framed, place => VisorDepth(place, style));
            var (stripe, rest, _) = Cut(shell, place => StripeDepth(place, style));
            Add(glass, Finish.Crystal, visor, VisorSize);
            Add(rim, Finish.Matte, Dark, RimSize);
            // Glass, rim and shell lie at the sizes 0.985, 1.025 and 1, which leaves gaps along
            // the cuts. These walls close them, and they are matt because the rim set the surface
            // just before.
            AddStep(outerEdge, 1);
            AddStep(innerEdge, VisorSize);
            Add(stripe, Finish.Enamel, second, 1);
            Add(rest, Finish.Enamel, main, 1);
        }

        void Add(Vector3[] corners, Finish finish, Color color, float size)
        {
            builder.Surface = finish;
            // A fan from the first corner, right for convex pieces only. An empty piece, where the
            // cut left nothing on that side, adds no triangle.
            for (int i = 2; i < corners.Length; i++)
                builder.Triangle(corners[0] * size, corners[i - 1] * size, corners[i] * size, color);
        }

        void AddStep(Vector3[] edge, float size)
        {
            // A piece that the shape's border doesn't cross has no edge and gets no wall.
            if (edge is [var a, var b])
                builder.Quad(a * size, a * RimSize, b * RimSize, b * size, Dark);
        }
    }

    /// <summary>Divides a flat piece into what lies inside a shape, where its depth is positive, and outside, and returns the edge between them.</summary>
    private static (Vector3[] Inside, Vector3[] Outside, Vector3[] Edge) Cut(Vector3[] piece, Func<Vector3, float> depthAt)
    {
        var inside = new List<Vector3>();
        var outside = new List<Vector3>();
        var edge = new List<Vector3>();
        // Walks round the corners in order, so both parts keep the piece's winding. An empty piece
        // gives three empty results.
        for (int i = 0; i < piece.Length; i++)
        {
            var (here, next) = (piece[i], piece[(i + 1) % piece.Length]);
            var (depth, nextDepth) = (depthAt(here), depthAt(next));
            (depth > 0 ? inside : outside).Add(here);
            // A depth of exactly 0 counts as outside, here as above. Past this line one depth is
            // positive and the other is not, so they differ and a crossing exists between them.
            if (depth > 0 == nextDepth > 0)
                continue;
            // With depths of 0.03 and -0.01 the crossing lies three quarters of the way to the
            // next corner. Both parts get the same point, so no gap opens between them.
            var crossing = Maths.Lerp(depth, here, nextDepth, next, 0);
            inside.Add(crossing);
            outside.Add(crossing);
            edge.Add(crossing);
        }
        return ([.. inside], [.. outside], [.. edge]);
    }

    private static void AddEarpieces(MeshBuilder builder, Color second, Color visor)
    {
        var light = MeshBuilder.Glowing(visor.Lighter(0.3f), 0.7f);
        builder.Surface = Finish.Lacquer;
        // The pieces start at 0.8, inside the shell's half width of 0.88, and reach out to 0.97.
        // The light lies 0.02 behind the dark ring around it.
        foreach (int side in (int[])[-1, 1])
            builder.Lathe(
                new Vector3(0.8f * side, -0.06f, 0),
                Vector3.UnitX * side,
                18,
                new(0, 0.36f, second),
                new(0.14f, 0.34f, second),
                new(0.17f, 0.25f, Dark),
                new(0.15f, 0.2f, light),
                new(0.15f, 0, light)
            );
    }

    private static void AddCollar(MeshBuilder builder, Color main, Color second)
    {
        // The top ends at -1.25 + 0.42 = -0.83, above the ball's lowest point at -1, so the helmet
        // sits in the collar.
        builder.Surface = Finish.Cloth;
        builder.Lathe(
            new Vector3(0, -1.25f, 0),
            Vector3.UnitY,
            26,
            new(-0.9f, 1.3f, main),
            new(-0.35f, 1.22f, main),
            new(-0.05f, 0.95f, second),
            new(0.12f, 0.72f, Dark),
            new(0.42f, 0.62f, Dark)
        );
    }

    /// <summary>A point of the helmet: a ball with a chin.</summary>
    private static Vector3 OnHelmet(int side, int row)
    {
        var (aside, front) = MathF.SinCos(side * MathF.Tau / Around);
        var (up, level) = MathF.SinCos((row / (float)Rows - 0.5f) * MathF.PI);
        bool isFront = front > 0;
        // Below -0.1 the front gets narrower and the back wider: at the very bottom by 0.054 and
        // 0.045.
        float jaw = up < -0.1f ? (up + 0.1f) * (isFront ? 0.06f : -0.05f) : 0;
        float chin = up < 0 && isFront ? -up * 0.16f : 0;
        return new Vector3(aside * level * (0.88f + jaw), up, -(front * level * 1.04f + chin));
    }

    private static float VisorDepth(Vector3 place, int style, float larger = 0)
    {
        // 0 straight ahead, growing alike to both sides, as the face looks against the z axis.
        float angle = MathF.Abs(MathF.Atan2(place.X, -place.Z));
        float top = 0.34f - 0.1f * angle * angle;
        float bottom = -0.3f + (style % 2 == 0 ? 0.16f * angle : -0.05f * angle * angle);
        // The least distance to the side, upper and lower borders, so it is positive only within
        // all of them. Straight ahead at height 0 it is min(1.12, 0.34, 0.3) = 0.3.
        return MathF.Min(1.12f - angle, MathF.Min(top - place.Y, place.Y - bottom)) + larger;
    }

    private static float StripeDepth(Vector3 place, int style)
    {
        // The distance from the middle plane mirrors the stripes. Max joins shapes: style 1 has a
        // thin middle stripe and one on either side, from 0.33 to 0.51.
        float aside = MathF.Abs(place.X);
        return (style % 3) switch
        {
            0 => 0.16f - aside,
            1 => MathF.Max(0.07f - aside, 0.09f - MathF.Abs(aside - 0.42f)),
            _ => MathF.Max(0.07f - aside, -0.35f - place.Y),
        };
    }
}
