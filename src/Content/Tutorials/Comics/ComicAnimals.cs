/*
 * Models cartoon animals out of balls, limbs and triangles, which each method collects in a
 * MeshBuilder of its own and turns into one mesh at the end. The animals face along positive x
 * with y up, and the reader looks from negative z, so eyes, bellies and wings are shifted that way
 * to show on the body. Colours and poses come in as parameters, and AddEye serves all but the
 * fish, which has a flatter eye.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Animals that look to the right, with an eye for the reader.</summary>
internal static class ComicAnimals
{
    private static readonly Color Beak = Color.Hex(0xFF8A2A);

    /// <summary>A swan on the water, two units long.</summary>
    /// <param name="salutes">Whether it salutes with a wing at its forehead.</param>
    public static Mesh Swan(bool salutes)
    {
        var builder = new MeshBuilder();
        builder.Ball(new Vector3(0, 0.3f, 0), new Vector3(0.95f, 0.48f, 0.5f), Color.White, 30);
        builder.Triangle(new(-0.75f, 0.2f, -0.1f), new(-1.35f, 0.85f, 0), new(-0.5f, 0.66f, -0.1f), Color.White);
        // Joints from breast to head, swinging out, back and out again for the S shape. The last
        // is also the head's centre, so head, beak and eye follow it, but the saluting wing has
        // fixed coordinates and doesn't.
        Vector3[] neck = [new(0.7f, 0.45f, 0), new(1.05f, 0.85f, 0), new(0.95f, 1.3f, 0), new(0.78f, 1.65f, 0), new(0.95f, 1.98f, 0)];
        // Each piece ends as thick as the next begins, so the neck tapers without steps: 0.185 to
        // 0.17, then 0.17 to 0.155, down to 0.125 at the head.
        for (int i = 1; i < neck.Length; i++)
            builder.Limb(neck[i - 1], neck[i], 0.2f - i * 0.015f, 0.185f - i * 0.015f, Color.White);
        builder.Ball(neck[^1], new Vector3(0.26f, 0.21f, 0.2f), Color.White, 22);
        builder.Limb(neck[^1] + new Vector3(0.2f, -0.03f, 0), neck[^1] + new Vector3(0.52f, -0.1f, 0), 0.1f, 0.04f, Beak);
        AddEye(builder, neck[^1] + new Vector3(0.08f, 0.06f, -0.18f), 0.05f);
        if (salutes)
        {
            // Both limbs share the elbow's position and its thickness of 0.17, so that they join
            // smoothly.
            builder.Limb(new Vector3(-0.1f, 0.55f, -0.45f), new Vector3(-0.15f, 1.5f, -0.4f), 0.22f, 0.17f, Color.White);
            builder.Limb(new Vector3(-0.15f, 1.5f, -0.4f), new Vector3(0.72f, 2.14f, -0.2f), 0.17f, 0.07f, Color.White);
        }
        else
        {
            // The folded wing reaches z -0.54, just past the body's -0.5, and so stands out from
            // its side.
            builder.Ball(new Vector3(-0.15f, 0.5f, -0.34f), new Vector3(0.62f, 0.3f, 0.2f), Palette.Paper2, 24);
        }
        return builder.Build(salutes ? "saluting swan" : "swan", 60);
    }

    /// <summary>An upright seal, 1.6 units high.</summary>
    public static Mesh Seal(bool sings)
    {
        var (fur, belly) = (Color.Hex(0x7E93AE), Color.Hex(0xC8D6E6));
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        builder.Ball(new Vector3(-0.35f, 0.3f, 0), new Vector3(0.85f, 0.34f, 0.4f), fur, 28);
        builder.Limb(new Vector3(0.1f, 0.35f, 0), new Vector3(0.3f, 1.15f, 0), 0.42f, 0.3f, fur);
        builder.Ball(new Vector3(0.3f, 0.6f, -0.16f), new Vector3(0.26f, 0.46f, 0.3f), belly, 24);
        builder.Limb(new Vector3(-1.05f, 0.25f, 0), new Vector3(-1.5f, 0.42f, -0.2f), 0.16f, 0.08f, fur);
        builder.Limb(new Vector3(0.1f, 0.55f, -0.36f), new Vector3(0.05f, 0.12f, -0.66f), 0.12f, 0.07f, fur);
        // The whole face is placed relative to this point and moves with it.
        var head = new Vector3(0.36f, 1.34f, -0.03f);
        builder.Ball(head, new Vector3(0.36f, 0.33f, 0.33f), fur, 26);
        builder.Ball(head + new Vector3(0.22f, -0.06f, -0.14f), new Vector3(0.2f, 0.14f, 0.18f), belly, 20);
        builder.Ball(head + new Vector3(0.34f, 0.02f, -0.24f), new Vector3(0.07f, 0.05f, 0.06f), ComicModels.Black, 12);
        // The open mouth is centred at the muzzle's lower edge, so its lower half shows beneath.
        if (sings)
            builder.Ball(head + new Vector3(0.22f, -0.2f, -0.22f), new Vector3(0.1f, 0.13f, 0.1f), Palette.Hot, 16);
        AddEye(builder, head + new Vector3(-0.02f, 0.1f, -0.33f), 0.075f);
        return builder.Build(sings ? "singing seal" : "seal", 60);
    }

    /// <summary>A small round bird, one unit high.</summary>
    public static Mesh Bird(Color color)
    {
        var builder = new MeshBuilder();
        builder.Ball(new Vector3(0, 0.34f, 0), new Vector3(0.42f, 0.32f, 0.32f), color, 24);
        builder.Ball(new Vector3(0.26f, 0.68f, 0), new Vector3(0.25f), color, 22);
        builder.Limb(new Vector3(0.46f, 0.66f, -0.04f), new Vector3(0.68f, 0.62f, -0.06f), 0.085f, 0.03f, Beak);
        builder.Triangle(new(-0.3f, 0.3f, -0.05f), new(-0.72f, 0.62f, 0), new(-0.3f, 0.52f, -0.05f), color);
        // The wing is a darker shade of the given colour, which sets it off from the body.
        builder.Ball(new Vector3(-0.06f, 0.36f, -0.27f), new Vector3(0.25f, 0.15f, 0.1f), color.Darker(0.15f), 18);
        AddEye(builder, new Vector3(0.32f, 0.74f, -0.21f), 0.05f);
        return builder.Build("bird", 60);
    }

    /// <summary>A fish that looks to the right, two units long.</summary>
    public static Mesh Fish(Color color)
    {
        var builder = new MeshBuilder { Surface = Finish.Enamel };
        builder.Ball(default, new Vector3(0.85f, 0.4f, 0.24f), color, 30);
        // The pale belly ends level with the body's underside at -0.4, but is slightly nearer to
        // the reader, so it covers only the lower part.
        builder.Ball(new Vector3(0.1f, -0.14f, -0.03f), new Vector3(0.68f, 0.26f, 0.235f), color.Lighter(0.5f), 26);
        // The two halves of the tail share the edge from -0.7 to -1.05, while their tips reach
        // back to -1.2, which leaves the notch.
        builder.Triangle(new(-0.7f, 0, 0), new(-1.2f, 0.42f, 0), new(-1.05f, 0, 0), color);
        builder.Triangle(new(-0.7f, 0, 0), new(-1.05f, 0, 0), new(-1.2f, -0.42f, 0), color);
        builder.Triangle(new(0.25f, 0.36f, 0), new(-0.35f, 0.62f, 0), new(-0.4f, 0.3f, 0), color);
        builder.Ball(new Vector3(0.52f, 0.1f, -0.19f), new Vector3(0.13f, 0.13f, 0.06f), Color.White, 16);
        // The pupil lies further forward than the white, or it would be hidden inside.
        builder.Ball(new Vector3(0.54f, 0.1f, -0.25f), new Vector3(0.06f), ComicModels.Black, 12);
        return builder.Build("fish", 50);
    }

    private static void AddEye(MeshBuilder builder, Vector3 place, float size)
    {
        builder.Ball(place, new Vector3(size), ComicModels.Black, 12);
        // The glint scales with the eye. At size 0.05 it reaches 0.0575 towards the reader, just
        // beyond the black ball's 0.05, so it stays visible.
        builder.Ball(place + new Vector3(size * 0.3f, size * 0.35f, -size * 0.8f), new Vector3(size * 0.35f), Color.White, 8);
    }
}
