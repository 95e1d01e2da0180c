/*
 * Models one gloved hand and registers two pictures of it, which differ only in how far the hand
 * tilts. Registering hands over a delegate for each name; the mesh and the shot are built when
 * that delegate runs. Find looks a sprite up under the same name and gives null if there is none.
 */
using System.Numerics;
using Quennarvolt.Content.Tutorials.Comics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>A gloved hand that points at the middle of its picture.</summary>
internal static class HandPictures
{
    public const string Raised = "HAND RAISED";
    public const string Pressed = "HAND PRESSED";

    private const int Size = 600;

    /// <summary>How far the hand leans. Upright, the arm hides nothing beside the place.</summary>
    private const float Lean = 36;

    private static readonly Color Glove = Color.Hex(0xF4F7FC);
    private static readonly Material Painted = new("hand");

    public static void Register()
    {
        ModelPicture.Register(Raised, Size, static () => ShotOf(tilt: -18));
        ModelPicture.Register(Pressed, Size, static () => ShotOf(tilt: 10));
    }

    public static Sprite? Find(string name) => AssetLibrary.Find<Sprite>(name);

    /// <summary>
    /// The matrix only turns the mesh, and it turns about the origin, where the fingertip is. The
    /// tip therefore stays on the same point at both tilts, and swapping the pictures doesn't shift
    /// the place pointed at.
    /// </summary>
    private static ModelShot ShotOf(float tilt) =>
        new(new PicturePart(Build(), Painted, Matrix4x4.CreateFromQuaternion(Rotations.Euler(tilt, 0, Lean))))
        {
            Eye = new Vector3(0, 0, -14),
            FieldOfView = 28,
            Light = ComicFigures.Light,
            Ink = SpeakerPictures.CutOut,
        };

    /// <summary>Builds the hand. The tip of the finger is the origin, the arm hangs down from it.</summary>
    private static Mesh Build()
    {
        var builder = new MeshBuilder();
        // The finger starts at y = -1.3 and its profile ends 1.3 further up with radius 0, which
        // puts the tip exactly on the origin.
        builder.Lathe(
            new Vector3(0, -1.3f, 0),
            Vector3.UnitY,
            20,
            new(0, 0.2f, Glove),
            new(1, 0.19f, Glove),
            new(1.18f, 0.16f, Glove),
            new(1.27f, 0.1f, Glove),
            new(1.3f, 0, Glove)
        );
        builder.Ball(new Vector3(0.32f, -1.55f, 0.05f), new Vector3(0.54f, 0.55f, 0.3f), Glove, 24);
        // Three curled fingers at x = 0.33, 0.58 and 0.83. The squared step lowers them unevenly,
        // to y = -1.14, -1.18 and -1.30, so the knuckles form an arc.
        for (int i = 0; i < 3; i++)
            builder.Ball(new Vector3(0.33f + i * 0.25f, -1.14f - i * i * 0.04f, -0.14f), new Vector3(0.17f, 0.23f, 0.24f), Glove, 18);
        builder.Ball(new Vector3(-0.1f, -1.55f, -0.2f), new Vector3(0.17f, 0.36f, 0.17f), Glove, 18);
        // The cuff and then the sleeve, downwards from y = -1.95. The last two points share the
        // distance 1.1, so the drop to radius 0 closes the end with a flat disc.
        builder.Lathe(
            new Vector3(0.32f, -1.95f, 0.05f),
            -Vector3.UnitY,
            28,
            new(0, 0.34f, Palette.Hot),
            new(0.08f, 0.44f, Palette.Hot),
            new(0.32f, 0.46f, Palette.Hot),
            new(0.4f, 0.38f, Palette.Hot),
            new(0.42f, 0.34f, Palette.Ink3),
            new(1.1f, 0.42f, Palette.Ink3),
            new(1.1f, 0, Palette.Ink3)
        );
        return builder.Build("hand", 50);
    }
}
