/*
 * Turns a PersonDesign into one mesh. Build runs the constructor, which does all the modelling
 * into _builder, and then takes the mesh from it. The body comes first; then the transform changes
 * to that of the head, and face, hair, beard and hat follow in coordinates around the head's
 * middle. OnFace puts flat x and y positions onto the curved skin, and the mood picks the shapes
 * of eyes, brows and mouth. _builder.Transform and Surface carry over from step to step, so a step
 * that changes the transform must restore it.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.People;

/// <summary>Models a person like a toy of painted wood. The head is 2 units high and looks against the z axis.</summary>
internal sealed partial class PersonBuilder
{
    /// <summary>
    /// Half sizes of the head. OnFace computes the skin from them, so the features follow when they
    /// change, but literal places such as those of the ears do not.
    /// </summary>
    private static readonly Vector3 HeadHalf = new(0.9f, 0.98f, 0.9f);
    private static readonly Color Ink = Color.Hex(0x1A1E2C);

    private readonly PersonDesign _design;
    private readonly MeshBuilder _builder = new();

    /// <summary>Place of everything above the hips.</summary>
    private readonly Matrix4x4 _upperBody;

    private PersonBuilder(PersonDesign design)
    {
        _design = design;
        // Must come before the head's transform below, which ends with it, so that the head
        // follows the bow.
        _upperBody = BentAt(Hips, design.Stance.Bow);
        AddBody();
        // Matrices apply from left to right: the width is scaled along the head's own axis, then
        // the head turns and leans about its middle, moves to its place and bows with the upper
        // body. Scaling after the turn would skew the face.
        _builder.Transform =
            Matrix4x4.CreateScale(design.Build, 1, 1)
            * Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, design.Turn, design.Lean))
            * Matrix4x4.CreateTranslation(0, -0.16f, -0.05f)
            * _upperBody;
        AddHead();
        AddEyes();
        AddMouth();
        AddHair();
        AddBeard();
        AddHat();
    }

    public static Mesh Build(string name, PersonDesign design) => new PersonBuilder(design)._builder.Build(name, 50);

    private void AddHead()
    {
        var skin = _design.SkinColor;
        _builder.Surface = Finish.Matte;
        _builder.Ball(Vector3.Zero, HeadHalf, skin, 32);
        _builder.Ball(OnFace(0, -0.12f, 0.03f), new Vector3(0.1f, 0.09f, 0.12f), skin.Darker(0.06f));
        foreach (int side in (int[])[-1, 1])
        {
            _builder.Ball(new Vector3(side * 0.87f, -0.04f, 0.04f), new Vector3(0.1f, 0.19f, 0.13f), skin.Darker(0.05f));
            // The cheeks are sunk by 0.035 and are 0.05 deep, so only 0.015 stands out. A blend of
            // 30% red keeps them close to any skin colour.
            _builder.Ball(
                OnFace(side * 0.48f, -0.24f, -0.035f),
                new Vector3(0.14f, 0.09f, 0.05f),
                Color.Lerp(skin, Color.Hex(0xFF5A6A), 0.3f)
            );
        }
    }

    private void AddEyes()
    {
        // Half the height of an open eye. The brows also use it, to stay above the eye.
        float open = _design.Mood switch
        {
            Mood.Laughing => 0.1f,
            Mood.Sly or Mood.Calm or Mood.Stern => 0.17f,
            Mood.Surprised => 0.27f,
            _ => 0.22f,
        };
        foreach (int side in (int[])[-1, 1])
        {
            // Delighted closes both eyes, Winking only the one at positive x, as && binds before
            // ||.
            bool isClosed = _design.Mood == Mood.Delighted || _design.Mood == Mood.Winking && side > 0;
            if (isClosed)
                AddClosedEye(side);
            else
                AddOpenEye(side, open);
            // A closed eye has no height of its own, so its brow takes 0.2, close to the usual
            // 0.22.
            AddBrow(side, isClosed ? 0.2f : open);
        }
        if (_design.HasGlasses)
            AddGlasses();
    }

    private void AddOpenEye(int side, float open)
    {
        var place = EyeOn(side);
        // The range up and down shrinks with the eye, so the pupil moves less in a narrow one: at
        // full gaze 0.099 for 0.22, but 0.045 for 0.1.
        var gaze = new Vector3(_design.Gaze * new Vector2(0.075f, open * 0.45f), 0);
        _builder.Surface = Finish.Enamel;
        _builder.Ball(place, new Vector3(0.17f, open, 0.09f), Color.White);
        _builder.Ball(
            place + gaze + new Vector3(side * -0.02f, -0.01f, -0.055f),
            new Vector3(0.1f, MathF.Min(0.13f, open * 0.8f), 0.05f),
            Ink
        );
        // The glint ignores the gaze and sits to the same side in both eyes, as from one light.
        _builder.Ball(place + new Vector3(0.03f, open * 0.3f, -0.105f), new Vector3(0.026f), MeshBuilder.Glowing(Color.White, 0.6f), 8);
    }

    /// <summary>Adds an eye closed to an arch, as when someone laughs.</summary>
    private void AddClosedEye(int side)
    {
        const int Parts = 9;
        _builder.Surface = Finish.Matte;
        for (int i = 0; i < Parts; i++)
        {
            // Runs from -0.89 over about 0 to 0.89. The square lowers the ends, so the arch falls
            // from y 0.13 in the middle to about 0.03.
            float across = i / (Parts / 2f) - 0.89f;
            _builder.Ball(OnFace(side * 0.33f + across * 0.19f, 0.13f - across * across * 0.13f, 0.01f), new Vector3(0.045f), Ink, 8);
        }
    }

    /// <summary>
    /// Sets no finish, so the frame takes the satin that AddBrow, called last for each eye, leaves
    /// behind.
    /// </summary>
    private void AddGlasses()
    {
        foreach (int side in (int[])[-1, 1])
            AddRing(EyeOn(side) + new Vector3(0, 0, -0.1f), 0.25f, 0.03f, Ink);
        _builder.Box(OnFace(0, 0.1f, 0.09f), new Vector3(0.1f, 0.02f, 0.02f), Ink);
    }

    private void AddBrow(int side, float open)
    {
        // Lift moves the brow and slope tilts it. The tilt is multiplied by side, so both brows
        // mirror each other; only Sly treats them differently and raises the one at positive x.
        var (lift, slope) = _design.Mood switch
        {
            Mood.Stern => (-0.02f, 16),
            Mood.Sly => (side > 0 ? 0.12f : -0.02f, side > 0 ? -4 : 12),
            Mood.Worried => (0.08f, -18),
            Mood.Surprised => (0.14f, -6),
            _ => (0.05f, -6f),
        };
        var before = _builder.Transform;
        _builder.Surface = Finish.Satin;
        // The brow tilts about its own middle before it moves to the face. The usual height is
        // 0.14 + 0.22 + 0.05 = 0.41, above an eye that ends at 0.3. The old transform must return
        // afterwards, as everything that follows on the head needs it.
        _builder.Transform =
            Matrix4x4.CreateFromQuaternion(Rotations.Euler(0, side * -20, side * slope))
            * Matrix4x4.CreateTranslation(OnFace(side * 0.35f, 0.14f + open + lift, 0.01f))
            * before;
        _builder.Ball(Vector3.Zero, new Vector3(0.18f, 0.045f, 0.05f), _design.Cut == HairCut.Bald ? Ink : _design.HairColor.Darker(0.25f));
        _builder.Transform = before;
    }

    /// <summary>A line that bends up or down, or an open mouth below a straight lip.</summary>
    private void AddMouth()
    {
        const int Steps = 10;
        // Half the width, the rise of the corners and the depth of the opening. There is no
        // default, so a new mood needs an entry here or the switch throws.
        var (width, bend, open) = _design.Mood switch
        {
            Mood.Friendly => (0.26f, 0.1f, 0.0f),
            Mood.Laughing => (0.3f, 0.06f, 0.24f),
            Mood.Surprised => (0.12f, 0, 0.2f),
            Mood.Delighted => (0.28f, 0.05f, 0.26f),
            Mood.Winking => (0.25f, 0.1f, 0),
            Mood.Singing => (0.2f, 0, 0.34f),
            Mood.Worried => (0.2f, -0.07f, 0),
            Mood.Stern => (0.2f, -0.03f, 0),
            Mood.Sly => (0.24f, 0.07f, 0),
            Mood.Calm => (0.18f, 0.03f, 0),
        };
        var color = _design.SkinColor.Darker(0.62f);
        _builder.Surface = Finish.Matte;
        Vector3 OnLip(int step, bool isLower)
        {
            float across = step / (Steps / 2f) - 1;
            float corner = _design.Mood == Mood.Sly ? across * 0.05f : 0;
            // The square lifts both corners alike: Friendly has -0.48 in the middle and -0.38 at
            // the ends. Sly adds a tilt of 0.05 up at one end and down at the other.
            float height = -0.48f + bend * across * across + corner;
            // An open mouth is half an ellipse whose depth falls to 0 at the corners. A closed one
            // is a line of even thickness, 0.028 to each side.
            float thick = open > 0 ? open * MathF.Sqrt(MathF.Max(0, 1 - across * across)) : 0.028f;
            return OnFace(across * width, isLower ? height - thick : height + (open > 0 ? 0.01f : 0.028f), 0.045f);
        }
        for (int i = 0; i < Steps; i++)
            _builder.Quad(OnLip(i, true), OnLip(i, false), OnLip(i + 1, false), OnLip(i + 1, true), color);
        // Teeth show only for Laughing at 0.24 and Delighted at 0.26. Surprised at 0.2 and Singing
        // at 0.34 stay dark.
        if (open is > 0.22f and < 0.3f)
            _builder.Ball(OnFace(0, -0.49f, 0.05f), new Vector3(width * 0.72f, 0.045f, 0.03f), Color.White);
    }

    /// <summary>
    /// Slightly sunk into the skin. Open eyes and glasses share this place, so they stay aligned.
    /// </summary>
    private static Vector3 EyeOn(int side) => OnFace(side * 0.33f, 0.08f, -0.04f);

    /// <summary>The point in front of the face at x and y, as far off the skin as given.</summary>
    private static Vector3 OnFace(float x, float y, float off)
    {
        // Solves the head's ellipsoid for z. At x and y 0 depth is 1 and the skin is at z -0.9.
        // Beyond the outline depth would be negative and is held at 0, which avoids the root of a
        // negative number. The offset goes straight along z, not along the slope of the skin.
        float depth = 1 - x * x / HeadHalf.X / HeadHalf.X - y * y / HeadHalf.Y / HeadHalf.Y;
        return new Vector3(x, y, -HeadHalf.Z * MathF.Sqrt(MathF.Max(0, depth)) - off);
    }

    private void AddRing(Vector3 middle, float radius, float thick, Color color)
    {
        const int Parts = 18;
        Vector3 OnRing(int part, float larger)
        {
            var rim = Vectors.OnCircle(part, Parts);
            return middle + new Vector3(rim, 0) * (radius + larger);
        }
        // Joins an inner and an outer circle into a flat band that faces ahead, for glasses from
        // 0.25 to 0.28.
        for (int i = 0; i < Parts; i++)
            _builder.Quad(OnRing(i, 0), OnRing(i, thick), OnRing(i + 1, thick), OnRing(i + 1, 0), color);
    }
}
