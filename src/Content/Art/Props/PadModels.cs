/*
 * Builds the meshes for pads once, when the class is first initialised, and keeps them in static
 * properties with their material. Each property gives Build a name and a function that draws;
 * Build makes a fresh MeshBuilder, runs the function on it and returns the mesh. The weapon and
 * boost plates share AddPlate for the base and AddBeam for the glowing lines on it, while the
 * floating arrows are made of boxes alone.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Props;

/// <summary>Pads on the road that ships fly over. What glows takes <see cref="ShaderProperty.Glow"/>.</summary>
public static class PadModels
{
    /// <summary>
    /// Static initialisers run from top to bottom and the meshes below draw at once, so both
    /// colours must stay above them.
    /// </summary>
    private static readonly Color Frame = Color.Hex(0x2B3346);
    private static readonly Color Light = MeshBuilder.Glowing(Color.White, 0.9f);

    public static Material Material { get; } = new("pad");

    /// <summary>The plate of a weapon pad: six-sided, with a cross.</summary>
    public static Mesh Weapon { get; } =
        Build(
            "weapon pad",
            builder =>
            {
                AddPlate(builder);
                // The arms end about 3.4 from the middle, inside the glowing ring that starts at
                // 4.3.
                AddBeam(builder, new Vector2(-2.4f, -2.4f), new Vector2(2.4f, 2.4f));
                AddBeam(builder, new Vector2(-2.4f, 2.4f), new Vector2(2.4f, -2.4f));
            }
        );

    /// <summary>The plate of a boost pad, with arrows that point ahead.</summary>
    public static Mesh Boost { get; } =
        Build(
            "boost pad",
            builder =>
            {
                AddPlate(builder);
                // Each pair of beams meets in a tip at x 0 and greater z. For ahead = 0 they run
                // from z -1.1 to 0.9.
                foreach (float ahead in (ReadOnlySpan<float>)[-1.9f, 0, 1.9f])
                {
                    AddBeam(builder, new Vector2(-2.1f, ahead - 1.1f), new Vector2(0, ahead + 0.9f));
                    AddBeam(builder, new Vector2(2.1f, ahead - 1.1f), new Vector2(0, ahead + 0.9f));
                }
            }
        );

    /// <summary>The arrows that float over a boost pad.</summary>
    public static Mesh Arrows { get; } =
        Build(
            "boost arrows",
            builder =>
            {
                var light = MeshBuilder.Glowing(Color.Hex(0xFFE030), 0.8f);
                foreach (float ahead in (ReadOnlySpan<float>)[-1.2f, 0.6f])
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // Turns the box about its own middle first, then moves it aside. The other
                    // order would swing it around the origin.
                    builder.Transform =
                        Matrix4x4.CreateRotationY(side * -0.8f) * Matrix4x4.CreateTranslation(new Vector3(side * 0.8f, 0, ahead));
                    builder.Box(Vector3.Zero, new Vector3(1.3f, 0.35f, 0.4f), light);
                }
                builder.Transform = Matrix4x4.Identity;
            }
        );

    /// <summary>
    /// Six steps around the axis make the plate six-sided. Its edge starts at -0.2, below the
    /// origin, and the light lies between radius 4.6 and 4.3.
    /// </summary>
    private static void AddPlate(MeshBuilder builder) =>
        builder.Lathe(
            Vector3.Zero,
            Vector3.UnitY,
            6,
            new(-0.2f, 5.6f, Frame),
            new(0.25f, 5, Frame),
            new(0.3f, 4.6f, Light),
            new(0.32f, 4.3f, Light),
            new(0.3f, 0, Frame)
        );

    /// <summary>Adds a flat line from one point of the plate to another.</summary>
    private static void AddBeam(MeshBuilder builder, Vector2 from, Vector2 to)
    {
        // A vector square to the beam, 0.45 long, so the beam is 0.9 wide. It turns with the
        // direction, so the corners keep the same order around whichever way a beam runs. The two
        // points must differ to give a direction.
        var aside = Vectors.Normalise(new Vector2(to.Y - from.Y, from.X - to.X)) * 0.45f;
        builder.Quad(OnPlate(from - aside), OnPlate(to - aside), OnPlate(to + aside), OnPlate(from + aside), Light);

        // Lies 0.1 above the plate's highest point, 0.32, so that the plate does not hide the
        // line.
        static Vector3 OnPlate(Vector2 place) => new(place.X, 0.42f, place.Y);
    }

    private static Mesh Build(string name, Action<MeshBuilder> draw)
    {
        // A new builder for each mesh, so no transform or shape carries over from one to the next.
        var builder = new MeshBuilder { Surface = Finish.Satin };
        draw(builder);
        return builder.Build(name, 20);
    }
}
