/*
 * Builds the comic cow as one mesh, standing or afloat, from balls, limbs and lathed parts that go
 * into a single MeshBuilder. Build passes that builder from helper to helper; besides the shapes,
 * they share its Transform, which AddCowHead sets for the head and puts back. The body is computed
 * triangle by triangle instead: AddPatchedBody lays out the surface, and AddSkin colours and cuts
 * it by the sign of Blackness, so that the patches get clean edges. She looks along positive x,
 * and her face points to negative z.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>The cow of the comics. Nothing surprises her.</summary>
internal static class ComicCow
{
    private static readonly Color Cream = Color.Hex(0xFFF8EC);
    private static readonly Color Pink = Color.Hex(0xFFA9B4);
    private static readonly Color Horn = Color.Hex(0xF0DCA8);

    /// <summary>
    /// A cow that looks to the right with her head turned to the reader, 4 units long. Afloat, she hangs from an engine on her back.
    /// </summary>
    public static Mesh Build(bool isAfloat)
    {
        var builder = new MeshBuilder();
        AddPatchedBody(builder);
        AddCowLegs(builder, isAfloat);
        builder.Ball(new Vector3(-0.45f, -0.82f, 0), new Vector3(0.42f, 0.3f, 0.36f), Pink, 20);
        foreach (float z in (ReadOnlySpan<float>)[-0.18f, 0.12f])
            builder.Ball(new Vector3(-0.4f, -1.1f, z), new Vector3(0.06f, 0.13f, 0.06f), Pink, 10);

        var tail = new Vector3(-1.5f, 0.35f, 0);
        // Afloat, the tail streams out behind her and upwards; standing, it hangs down beside the
        // hind legs.
        var tuft = isAfloat ? new Vector3(-2.5f, 0.95f, -0.2f) : new Vector3(-1.85f, -0.75f, -0.1f);
        builder.Limb(tail, tuft, 0.08f, 0.06f, Cream);
        builder.Ball(tuft, new Vector3(0.2f, 0.24f, 0.2f), ComicModels.Black, 14);
        AddCowHead(builder, isAfloat);
        if (isAfloat)
            AddHarness(builder);
        return builder.Build("cow", 50);
    }

    private static void AddPatchedBody(MeshBuilder builder)
    {
        const int Around = 80;
        const int Along = 90;
        var half = new Vector3(1.55f, 0.88f, 0.82f);
        Vector3 Corner(int side, int row)
        {
            var rim = Vectors.OnCircle(side, Around);
            // Rows run from -90 to 90 degrees, so the sine gives the place along the body and the
            // cosine its thickness there. The power of 0.75 makes her plumper than an ellipsoid: a
            // cosine of 0.5 becomes about 0.59.
            var (along, aside) = MathF.SinCos((row / (float)Along - 0.5f) * MathF.PI);
            return new Vector3(along, rim.X * MathF.Pow(aside, 0.75f), rim.Y * MathF.Pow(aside, 0.75f)) * half;
        }
        for (int row = 0; row < Along; row++)
        for (int side = 0; side < Around; side++)
        {
            // Both triangles of a cell use the diagonal from corner to opposite, so a patch that
            // crosses it has to be cut at the same place in both.
            var (corner, opposite) = (Corner(side, row), Corner(side + 1, row + 1));
            AddSkin(builder, corner, Corner(side + 1, row), opposite);
            AddSkin(builder, corner, opposite, Corner(side, row + 1));
        }
    }

    /// <summary>Adds a triangle of the body, cut in two where the edge of a patch runs through it.</summary>
    private static void AddSkin(MeshBuilder builder, Vector3 a, Vector3 b, Vector3 c)
    {
        // The corner that is alone on its side of the edge comes first.
        if (IsBlack(a) == IsBlack(b))
            (a, b, c) = (c, a, b);
        else if (IsBlack(a) == IsBlack(c))
            (a, b, c) = (b, c, a);
        // The corners were rotated, not swapped, so the triangle still faces the same way. From
        // here on, a and b agree only if all three corners do, and then nothing is cut.
        var (color, other) = IsBlack(a) ? (ComicModels.Black, Cream) : (Cream, ComicModels.Black);
        if (IsBlack(a) == IsBlack(b))
        {
            builder.Triangle(a, b, c, color);
            return;
        }
        // The edge crosses the two sides that meet at a. The tip at a keeps its colour, and the
        // four-cornered rest gets the other one.
        var (toB, toC) = (EdgeBetween(a, b), EdgeBetween(a, c));
        builder.Triangle(a, toB, toC, color);
        builder.Quad(toB, b, c, toC, other);
    }

    /// <summary>
    /// A value of exactly 0 counts as Cream, so every corner is on one side or the other.
    /// </summary>
    private static bool IsBlack(Vector3 place) => Blackness(place) > 0;

    /// <summary>Above 0 in the patches, below 0 beside them.</summary>
    private static float Blackness(Vector3 place) => Noise.At(place.X * 1.5f + 7.3f, place.Y * 1.5f + place.Z * 0.7f + 3.1f) - 0.53f;

    /// <summary>
    /// Needs one black corner and one that isn't; then the divisor is above 0 and the share lies
    /// between 0 and 1. With 0.1 at the black corner and -0.3 at the other, the edge is 0.1 / 0.4,
    /// a quarter of the way from the black one.
    /// </summary>
    private static Vector3 EdgeBetween(Vector3 a, Vector3 b)
    {
        // Both triangles at this side of theirs have to find exactly the same place.
        if (IsBlack(b))
            (a, b) = (b, a);
        float black = Blackness(a);
        return Vector3.Lerp(a, b, black / (black - Blackness(b)));
    }

    private static void AddCowLegs(MeshBuilder builder, bool isAfloat)
    {
        foreach (int end in (int[])[-1, 1])
        foreach (int side in (int[])[-1, 1])
        {
            // An end of 1 is the front pair and -1 the hind pair. Afloat, the pairs spread away
            // from each other; the small shifts by side keep the two legs of a pair from covering
            // each other.
            var hip = new Vector3(end * 1.0f, -0.45f, side * 0.42f);
            var hoof = isAfloat
                ? hip + new Vector3(end * 0.95f + side * 0.2f, -1.0f - side * 0.12f, side * 0.2f)
                : hip + new Vector3(side * 0.1f, -1.35f, 0);
            builder.Limb(hip, hoof, 0.3f, 0.2f, Cream);
            // Lerp doesn't stop at 1, so the black part goes on past the end of the leg: standing,
            // from a hoof at -1.8 down to -1.935.
            builder.Limb(Vector3.Lerp(hip, hoof, 0.86f), Vector3.Lerp(hip, hoof, 1.1f), 0.215f, 0.23f, ComicModels.Black);
        }
    }

    private static void AddCowHead(MeshBuilder builder, bool isAfloat)
    {
        builder.Limb(new Vector3(1.1f, 0.3f, -0.1f), new Vector3(1.65f, 0.7f, -0.35f), 0.5f, 0.42f, Cream);
        // The rotation comes first in the product, so the head turns about its own middle and is
        // then moved to the neck. All that follows is placed relative to that middle until the
        // Transform is reset; the neck above is still in the body's coordinates.
        builder.Transform =
            Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, -22, isAfloat ? 8 : -4)) * Matrix4x4.CreateTranslation(1.85f, 0.9f, -0.65f);
        builder.Ball(default, new Vector3(0.56f, 0.6f, 0.52f), Cream, 30);
        builder.Ball(new Vector3(0.3f, 0.16f, -0.12f), new Vector3(0.32f, 0.4f, 0.42f), ComicModels.Black, 24);
        builder.Ball(new Vector3(0, -0.36f, -0.24f), new Vector3(0.5f, 0.33f, 0.42f), Pink, 26);
        foreach (int side in (int[])[-1, 1])
        {
            builder.Ball(new Vector3(side * 0.19f, -0.3f, -0.63f), new Vector3(0.06f, 0.08f, 0.04f), ComicModels.Black, 10);
            builder.Ball(new Vector3(side * 0.22f, 0.14f, -0.49f), new Vector3(0.15f, 0.2f, 0.08f), Color.White, 18);
            // The pupil's middle lies at the front of the white, 0.08 before that one's middle, so
            // it stands out. Afloat it sits lower, and she looks down.
            builder.Ball(
                new Vector3(side * 0.2f, isAfloat ? 0.07f : 0.12f, -0.57f),
                new Vector3(0.075f, 0.1f, 0.04f),
                ComicModels.Black,
                14
            );
            // Her eyes are half closed, as nothing surprises her.
            builder.Ball(
                new Vector3(side * 0.22f, 0.27f, -0.5f),
                new Vector3(0.17f, 0.1f, 0.11f),
                side > 0 ? ComicModels.Black : Cream,
                16
            );
            builder.Limb(
                new Vector3(side * 0.48f, 0.26f, 0),
                new Vector3(side * 0.92f, 0.16f, -0.05f),
                0.14f,
                0.09f,
                side > 0 ? ComicModels.Black : Cream
            );
            builder.Lathe(
                new Vector3(side * 0.3f, 0.48f, 0),
                new Vector3(side * 0.5f, 0.8f, 0),
                14,
                new(0, 0.12f, Horn),
                new(0.3f, 0.08f, Horn),
                new(0.42f, 0, Horn)
            );
        }
        for (int i = 0; i < 3; i++)
            builder.Ball(new Vector3((i - 1) * 0.13f, 0.6f, -0.12f), new Vector3(0.13f, 0.16f, 0.13f), ComicModels.Black, 12);
        // She chews on a flower.
        builder.Limb(new Vector3(0.12f, -0.52f, -0.62f), new Vector3(0.72f, -0.62f, -0.75f), 0.035f, 0.03f, Color.Hex(0x3FA65A));
        for (int i = 0; i < 6; i++)
        {
            var rim = Vectors.OnCircle(i, 6);
            builder.Ball(new Vector3(0.78f + rim.X * 0.12f, -0.63f + rim.Y * 0.12f, -0.76f), new Vector3(0.08f), Color.White, 10);
        }
        builder.Ball(new Vector3(0.78f, -0.63f, -0.82f), new Vector3(0.07f), Palette.Coin, 10);
        // The bell, and the harness that Build adds later, are placed in the body's coordinates;
        // without this they would be turned and moved with the head.
        builder.Transform = Matrix4x4.Identity;
        // She wears a bell.
        builder.Lathe(
            new Vector3(1.45f, -0.02f, -0.72f),
            Vector3.UnitY,
            18,
            new(-0.14f, 0.25f, Palette.Amber),
            new(0.14f, 0.18f, Palette.Amber),
            new(0.24f, 0, Palette.Amber)
        );
    }

    private static void AddHarness(MeshBuilder builder)
    {
        // Each strap is a ring 0.16 wide around the body. Its inner radius of 0.9 is just more
        // than the body's largest half height of 0.88, so that no skin pokes through.
        foreach (float x in (ReadOnlySpan<float>)[-0.42f, 0.42f])
            builder.Lathe(
                new Vector3(x - 0.08f, 0, 0),
                Vector3.UnitX,
                40,
                new(0, 0.9f, Palette.Hot),
                new(0, 0.93f, Palette.Hot),
                new(0.16f, 0.93f, Palette.Hot),
                new(0.16f, 0.9f, Palette.Hot)
            );
        ComicModels.AddEngine(builder, new Vector3(0, 1.2f, 0), 0.72f);
    }
}
