/*
 * Models small props as meshes built from boxes, balls, limbs, lathed profiles and flat quads.
 * Each public method hands a name and a recipe to Build, which makes a fresh MeshBuilder, lets the
 * recipe add its parts and returns the finished mesh. AddHandle and AddToast only add parts to the
 * builder of the recipe that calls them. The viewer is on the negative z side with x to the right,
 * so a smaller z is nearer. Furniture and crockery start at about y 0, but the clock, the wheel
 * and the single toast have their middle in the origin. No state is kept between calls.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Furniture and household goods of the comics, in metres. They stand on the ground and are seen against the z axis.</summary>
internal static class ComicThings
{
    /// <summary>
    /// Also colours the drink in a mug and the stick of the umbrella, so a change here reaches
    /// further than the furniture.
    /// </summary>
    private static readonly Color Wood = Color.Hex(0xB5713C);
    private static readonly Color Soup = Color.Hex(0xFFB347);

    /// <summary>A piano with an open lid. Whoever plays it sits at its left.</summary>
    public static Mesh Piano() =>
        Build(
            "piano",
            builder =>
            {
                // Set before the first part goes in. Build makes a new builder for each mesh, so
                // the finish doesn't carry over to the next model.
                builder.Surface = Finish.Enamel;
                // Boxes take their middle and half their size: this body reaches from 0.68 to 0.96
                // in height, and the other heights of the piano follow from that.
                builder.Box(new Vector3(0.15f, 0.82f, 0), new Vector3(0.95f, 0.14f, 0.6f), ComicModels.Black);
                builder.Box(new Vector3(-1.0f, 0.74f, 0), new Vector3(0.24f, 0.06f, 0.6f), ComicModels.Black);
                // Nine white keys lie side by side along z, because the player sits at the left
                // and looks along x. Subtracting 4 centres them: key 0 is at z -0.52, key 4 at 0
                // and key 8 at 0.52.
                for (int i = 0; i < 9; i++)
                {
                    builder.Box(new Vector3(-1.04f, 0.83f, (i - 4) * 0.13f), new Vector3(0.18f, 0.03f, 0.055f), Color.White);
                    // Black keys come in pairs, for i = 1, 2, 4, 5, 7 and 8. The 4.5 moves each by
                    // half a step, onto the gap between white keys i - 1 and i: key 1 sits at
                    // -0.455, between -0.52 and -0.39.
                    if (i % 3 > 0)
                        builder.Box(new Vector3(-0.96f, 0.87f, (i - 4.5f) * 0.13f), new Vector3(0.1f, 0.03f, 0.03f), ComicModels.Black);
                }
                // The lid leans back on its stick.
                builder.Quad(
                    new(-0.75f, 0.98f, 0.6f),
                    new(-0.7f, 1.85f, 0.45f),
                    new(0.75f, 1.7f, 0.45f),
                    new(1.1f, 0.98f, 0.6f),
                    ComicModels.Black
                );
                builder.Limb(new Vector3(0.55f, 0.95f, -0.3f), new Vector3(0.55f, 1.6f, 0.4f), 0.025f, 0.025f, Palette.Amber);
                // Its lower edge, 1.12 - 0.17 = 0.95, dips just under the top of the body at 0.96,
                // so no gap shows.
                builder.Box(new Vector3(-0.72f, 1.12f, 0), new Vector3(0.03f, 0.17f, 0.3f), Palette.Amber);
                // Two legs carry the end with the keys and one the far end. They start 0.06 above
                // the ground to leave room for their round ends of radius 0.05, and run up to
                // 0.72, inside the body.
                foreach (var leg in (ReadOnlySpan<Vector3>)[new(-0.7f, 0, -0.45f), new(-0.7f, 0, 0.45f), new(0.85f, 0, 0)])
                    builder.Limb(leg + Vector3.UnitY * 0.06f, leg + Vector3.UnitY * 0.72f, 0.05f, 0.09f, ComicModels.Black);
            }
        );

    /// <summary>
    /// A chair that faces the viewer, with its back on the far side.
    /// </summary>
    public static Mesh Chair(Color color) =>
        Build(
            "chair",
            builder =>
            {
                builder.Box(new Vector3(0, 0.5f, 0), new Vector3(0.27f, 0.05f, 0.27f), color);
                builder.Box(new Vector3(0, 0.95f, 0.25f), new Vector3(0.27f, 0.16f, 0.04f), color);
                foreach (int side in (int[])[-1, 1])
                {
                    // The rear legs go on up to 1.05 to carry the backrest, which spans 0.79 to
                    // 1.11. The front ones below end at 0.48, hidden in the seat between 0.45 and
                    // 0.55.
                    builder.Limb(new Vector3(side * 0.23f, 0, 0.24f), new Vector3(side * 0.23f, 1.05f, 0.26f), 0.035f, 0.035f, Wood);
                    builder.Limb(new Vector3(side * 0.23f, 0, -0.23f), new Vector3(side * 0.23f, 0.48f, -0.23f), 0.035f, 0.035f, Wood);
                }
            }
        );

    /// <param name="half">Half its length, along x, and half its depth.</param>
    public static Mesh Table(Vector2 half, Color cloth) =>
        Build(
            "table",
            builder =>
            {
                builder.Box(new Vector3(0, 0.8f, 0), new Vector3(half.X, 0.04f, half.Y), cloth);
                // The cloth hangs down on the near side only, from the table top to 0.52.
                builder.Box(new Vector3(0, 0.66f, -half.Y), new Vector3(half.X, 0.14f, 0.02f), cloth);
                // One leg for each pair of signs, set in from the edges so that it follows the
                // size of the table: a half of (1, 0.5) puts the legs at x ±0.9 and z ±0.4.
                foreach (int side in (int[])[-1, 1])
                foreach (int end in (int[])[-1, 1])
                    builder.Limb(
                        new Vector3(end * half.X * 0.9f, 0, side * half.Y * 0.8f),
                        new Vector3(end * half.X * 0.9f, 0.75f, side * half.Y * 0.8f),
                        0.05f,
                        0.05f,
                        Wood
                    );
            }
        );

    /// <summary>A bowl of soup, a unit wide.</summary>
    public static Mesh Bowl() =>
        Build(
            "bowl",
            builder =>
                builder.Lathe(
                    default,
                    Vector3.UnitY,
                    30,
                    new(0, 0, Color.White),
                    new(0, 0.24f, Color.White),
                    new(0.1f, 0.24f, Palette.Player),
                    new(0.38f, 0.5f, Color.White),
                    new(0.4f, 0.44f, Color.White),
                    new(0.34f, 0.42f, Soup),
                    new(0.35f, 0, Soup)
                )
        );

    /// <summary>
    /// A mug 0.72 high, with its handle at the right.
    /// </summary>
    public static Mesh Mug(Color color) =>
        Build(
            "mug",
            builder =>
            {
                // Each point of the profile is a distance along the axis, a radius and a colour.
                // The line goes out under the bottom, up the outside, over the rim at 0.72 and in
                // to the drink, which closes the mug at 0.62. The inside below that isn't
                // modelled.
                builder.Lathe(
                    default,
                    Vector3.UnitY,
                    26,
                    new(0, 0, color),
                    new(0, 0.3f, color),
                    new(0.72f, 0.34f, color),
                    new(0.72f, 0.28f, color),
                    new(0.62f, 0.27f, Wood),
                    new(0.62f, 0, Wood)
                );
                // The middle of the ring lies near the wall, so its inner half vanishes in the
                // mug. Its top reaches 0.36 + 0.2 + 0.048 = 0.608; a larger or higher ring would
                // break through the drink at 0.62.
                AddHandle(builder, new Vector3(0.34f, 0.36f, 0), 0.2f, color);
            }
        );

    /// <summary>A teapot, two units wide, with its spout at the right.</summary>
    public static Mesh Teapot(Color color) =>
        Build(
            "teapot",
            builder =>
            {
                builder.Surface = Finish.Enamel;
                builder.Ball(new Vector3(0, 0.72f, 0), new Vector3(0.78f, 0.7f, 0.7f), color, 34);
                // The foot meets the belly where both are about 0.44 in radius, at height 0.14. If
                // the belly changes, this has to follow.
                builder.Lathe(default, Vector3.UnitY, 28, new(0, 0, color), new(0, 0.46f, color), new(0.14f, 0.44f, color));
                builder.Ball(new Vector3(0, 1.38f, 0), new Vector3(0.34f, 0.12f, 0.34f), color.Lighter(0.3f), 22);
                builder.Ball(new Vector3(0, 1.54f, 0), new Vector3(0.1f), ComicModels.Black, 12);
                // The spout starts inside the belly and bends upwards in two pieces. They share
                // the point and the radius 0.13 at the bend, which keeps the joint smooth.
                builder.Limb(new Vector3(0.6f, 0.55f, 0), new Vector3(1.02f, 0.88f, 0), 0.2f, 0.13f, color);
                builder.Limb(new Vector3(1.02f, 0.88f, 0), new Vector3(1.2f, 1.28f, 0), 0.13f, 0.1f, color);
                AddHandle(builder, new Vector3(-0.74f, 0.75f, 0), 0.36f, color);
            }
        );

    /// <summary>A clock for a wall, two units wide.</summary>
    public static Mesh Clock() =>
        Build(
            "clock",
            builder =>
            {
                // The axis points at the viewer, so a greater distance along it is nearer: the rim
                // ends at z 0.15 - 0.25 = -0.1 and the white face lies deeper, at -0.03.
                builder.Lathe(
                    new Vector3(0, 0, 0.15f),
                    -Vector3.UnitZ,
                    40,
                    new(0, 1, Palette.Hot),
                    new(0.25f, 1, Palette.Hot),
                    new(0.25f, 0.86f, Palette.Hot),
                    new(0.18f, 0.85f, Color.White),
                    new(0.18f, 0, Color.White)
                );
                for (int i = 0; i < 12; i++)
                {
                    // X and Y are swapped, so a circle point of (1, 0) lands at the top. Marks 0,
                    // 3, 6 and 9 are larger, a quarter turn apart.
                    var rim = Vectors.OnCircle(i, 12);
                    builder.Ball(
                        new Vector3(rim.Y * 0.7f, rim.X * 0.7f, -0.05f),
                        new Vector3(i % 3 == 0 ? 0.07f : 0.04f),
                        ComicModels.Black,
                        10
                    );
                }
                // The hand lies at z -0.1 to stay clear of the face at -0.03, and is short enough,
                // about 0.39, not to touch the marks at 0.7.
                builder.Limb(new Vector3(0, 0, -0.1f), new Vector3(-0.34f, 0.2f, -0.1f), 0.05f, 0.04f, ComicModels.Black);
            }
        );

    /// <summary>An open book, two units wide, leaning towards the reader.</summary>
    public static Mesh Book(Color cover) =>
        Build(
            "book",
            builder =>
            {
                foreach (int side in (int[])[-1, 1])
                {
                    // A quad faces the viewer when its corners run clockwise as he sees them. The
                    // cover is added in both orders, so it shows from the front and from behind,
                    // whichever half this is.
                    builder.Quad(
                        new(0, 0, 0.1f),
                        new(0, 1.3f, 0.1f),
                        new(side * 1.02f, 1.34f, -0.06f),
                        new(side * 1.02f, -0.04f, -0.06f),
                        cover
                    );
                    builder.Quad(
                        new(side * 1.02f, -0.04f, -0.06f),
                        new(side * 1.02f, 1.34f, -0.06f),
                        new(0, 1.3f, 0.1f),
                        new(0, 0, 0.1f),
                        cover
                    );
                    // Three sheets on each half, each 0.05 nearer than the last, at z -0.06, -0.11
                    // and -0.16. The white one comes last because it lies on top; the two below
                    // show as darker edges.
                    for (int i = 0; i < 3; i++)
                    {
                        var page = i == 2 ? Color.White : Palette.Paper2;
                        float z = -0.06f - i * 0.05f;
                        var (a, b, c, d) = (
                            new Vector3(0, 0.04f, 0),
                            new Vector3(0, 1.27f, 0),
                            new Vector3(side * 0.95f, 1.29f, z - 0.04f),
                            new Vector3(side * 0.95f, 0.02f, z - 0.04f)
                        );
                        // Mirroring the left half turns the order of its corners round, so they
                        // are given backwards there to keep the page facing the viewer. The inner
                        // edge lies 0.09 deeper than the outer one, which makes the pages slope
                        // towards the spine.
                        if (side > 0)
                            builder.Quad(a with { Z = z + 0.05f }, b with { Z = z + 0.05f }, c, d, page);
                        else
                            builder.Quad(d, c, b with { Z = z + 0.05f }, a with { Z = z + 0.05f }, page);
                    }
                }
            }
        );

    /// <summary>An open umbrella, with its hook in the origin.</summary>
    public static Mesh Umbrella(Color color, Color second) =>
        Build(
            "umbrella",
            builder =>
            {
                // Keep this even: the colours alternate, and with an odd number the first and the
                // last part would meet in the same colour.
                const int Parts = 8;
                builder.Limb(default, new Vector3(0, 1.5f, 0), 0.03f, 0.03f, Wood);
                builder.Ball(new Vector3(0, 1.62f, 0), new Vector3(0.04f, 0.12f, 0.04f), Wood, 10);
                // With its middle 0.1 to the right and a radius of 0.1, the ring passes through
                // the origin, where the stick ends.
                AddHandle(builder, new Vector3(0.1f, 0, 0), 0.1f, Wood);
                for (int i = 0; i < Parts; i++)
                {
                    var shade = i % 2 == 0 ? color : second;
                    var (a, b) = (Rim(i), Rim(i + 1));
                    // Halfway from the rim to the tip, raised by 0.13 to make the canopy bulge:
                    // the height is (1.08 + 1.55) / 2 + 0.13 = 1.445, where a straight line would
                    // give 1.315.
                    var (c, d) = (
                        Vector3.Lerp(a, new(0, 1.55f, 0), 0.5f) + Vector3.UnitY * 0.13f,
                        Vector3.Lerp(b, new(0, 1.55f, 0), 0.5f) + Vector3.UnitY * 0.13f
                    );
                    // Each piece goes in twice with opposite corner orders, so the canopy can be
                    // seen from above and from below.
                    builder.Quad(a, c, d, b, shade);
                    builder.Quad(b, d, c, a, shade);
                    builder.Triangle(c, new(0, 1.55f, 0), d, shade);
                    builder.Triangle(d, new(0, 1.55f, 0), c, shade);
                }

                static Vector3 Rim(int corner)
                {
                    var rim = Vectors.OnCircle(corner, Parts);
                    return new Vector3(rim.X * 0.9f, 1.08f, rim.Y * 0.9f);
                }
            }
        );

    /// <summary>A toaster with two slices of toast, 1.4 units wide.</summary>
    public static Mesh Toaster() =>
        Build(
            "toaster",
            builder =>
            {
                builder.Surface = Finish.Enamel;
                builder.Box(new Vector3(0, 0.42f, 0), new Vector3(0.7f, 0.42f, 0.36f), ComicColors.Steel, 0.86f);
                builder.Box(new Vector3(0.76f, 0.55f, 0), new Vector3(0.1f, 0.05f, 0.08f), ComicModels.Black);
                builder.Box(new Vector3(0, 0.05f, 0), new Vector3(0.73f, 0.06f, 0.39f), ComicModels.Black);
                // The slices reach down to 0.59, well into the body that ends at 0.84, so they
                // seem to stand in slots though none are cut.
                foreach (int side in (int[])[-1, 1])
                    AddToast(builder, new Vector3(0, 0.95f, side * 0.14f));
            }
        );

    /// <summary>
    /// A loose slice around the origin, not standing on the ground: its lower edge is at -0.36.
    /// </summary>
    public static Mesh Toast() => Build("toast", static builder => AddToast(builder, default));

    /// <summary>A steering wheel off a ship, two units wide.</summary>
    public static Mesh Wheel() =>
        Build(
            "wheel",
            builder =>
            {
                // The profile starts at radius 0.66 instead of 0, so the back is open. From the
                // front the rim is nearest, at z -0.25, with the steel dish behind it and the hub
                // rising from its middle.
                builder.Lathe(
                    new Vector3(0, 0, 0.25f),
                    -Vector3.UnitZ,
                    40,
                    new(0, 0.66f, ComicModels.Black),
                    new(0, 0.94f, ComicModels.Black),
                    new(0.12f, 1, ComicModels.Black),
                    new(0.38f, 1, ComicModels.Black),
                    new(0.5f, 0.94f, ComicModels.Black),
                    new(0.5f, 0.62f, ComicModels.Black),
                    new(0.42f, 0.6f, ComicColors.Steel),
                    new(0.4f, 0.2f, ComicColors.Steel),
                    new(0.48f, 0.18f, Palette.Hot),
                    new(0.48f, 0, Palette.Hot)
                );
                for (int i = 0; i < 5; i++)
                {
                    var rim = Vectors.OnCircle(i, 5);
                    // Half sunk into the dish, which is at about z -0.16 at this radius.
                    builder.Ball(new Vector3(rim.Y * 0.42f, rim.X * 0.42f, -0.17f), new Vector3(0.07f), ComicModels.Black, 10);
                }
            }
        );

    /// <summary>An upright spoon, a unit and a half long.</summary>
    public static Mesh Spoon() =>
        Build(
            "spoon",
            builder =>
            {
                builder.Surface = Finish.Enamel;
                builder.Limb(default, new Vector3(0, 1, 0), 0.05f, 0.05f, ComicColors.Steel);
                builder.Ball(new Vector3(0, 1.24f, 0), new Vector3(0.2f, 0.3f, 0.08f), ComicColors.Steel, 22);
            }
        );

    /// <summary>A note of music, one unit high.</summary>
    public static Mesh Note(bool isDouble) =>
        Build(
            isDouble ? "notes" : "note",
            builder =>
            {
                builder.Ball(new Vector3(0, 0.14f, 0), new Vector3(0.2f, 0.14f, 0.12f), ComicModels.Black, 18);
                builder.Box(new Vector3(0.16f, 0.56f, 0), new Vector3(0.035f, 0.42f, 0.04f), ComicModels.Black);
                if (isDouble)
                {
                    // The second note is the first one moved by 0.6 to the right and 0.08 up. The
                    // beam rises by the same 0.08 to fit both stems, and lies at z -0.05, just
                    // before their front at -0.04.
                    builder.Ball(new Vector3(0.6f, 0.22f, 0), new Vector3(0.2f, 0.14f, 0.12f), ComicModels.Black, 18);
                    builder.Box(new Vector3(0.76f, 0.64f, 0), new Vector3(0.035f, 0.42f, 0.04f), ComicModels.Black);
                    builder.Quad(
                        new(0.12f, 0.84f, -0.05f),
                        new(0.12f, 1.02f, -0.05f),
                        new(0.8f, 1.1f, -0.05f),
                        new(0.8f, 0.92f, -0.05f),
                        ComicModels.Black
                    );
                }
                else
                {
                    // A single note has a flag instead, from the top of the stem down to the
                    // right.
                    builder.Quad(
                        new(0.13f, 0.78f, -0.05f),
                        new(0.13f, 1, -0.05f),
                        new(0.46f, 0.72f, -0.05f),
                        new(0.42f, 0.56f, -0.05f),
                        ComicModels.Black
                    );
                }
            }
        );

    /// <summary>
    /// Adds a slice with its middle at the given place.
    /// </summary>
    private static void AddToast(MeshBuilder builder, Vector3 place)
    {
        var (crust, bread) = (Color.Hex(0xA5622C), Color.Hex(0xF3C27A));
        builder.Box(place, new Vector3(0.42f, 0.36f, 0.07f), crust);
        builder.Ball(place + new Vector3(0, 0.34f, 0), new Vector3(0.46f, 0.16f, 0.07f), crust, 20);
        // The bread stands out 0.02 from the crust towards the viewer and is 0.08 narrower at each
        // side, which leaves the crust as a border. From behind only crust is seen.
        builder.Box(place + new Vector3(0, 0.02f, -0.04f), new Vector3(0.34f, 0.3f, 0.05f), bread);
    }

    /// <summary>A ring that stands out to one side.</summary>
    private static void AddHandle(MeshBuilder builder, Vector3 middle, float radius, Color color)
    {
        // Twelve straight limbs make the ring, and the last ends at point 12, which is point 0
        // again. Thickness grows with the radius: 0.2 gives a tube of 0.048.
        const int Parts = 12;
        for (int i = 0; i < Parts; i++)
            builder.Limb(On(i), On(i + 1), radius * 0.24f, radius * 0.24f, color);

        Vector3 On(int part)
        {
            var rim = Vectors.OnCircle(part, Parts);
            return middle + new Vector3(rim, 0) * radius;
        }
    }

    /// <summary>
    /// Runs the recipe at once and builds a new mesh on each call. The name leaves out colours and
    /// sizes: a red and a blue chair are both "chair".
    /// </summary>
    private static Mesh Build(string name, Action<MeshBuilder> add)
    {
        var builder = new MeshBuilder();
        add(builder);
        return builder.Build(name, 40);
    }
}
