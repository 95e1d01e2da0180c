/*
 * Models a hand in one of several shapes and the thing it may hold, out of balls, limbs, boxes and
 * turned profiles. It all goes into the shared _builder, in small offsets around the origin, so
 * the caller must set _builder.Transform to put hand and thing in place. AddHand picks its fingers
 * by the given shape, while AddHeldThing goes by _design.Holds and passes each helper a place
 * relative to the same origin. _builder.Surface stays as last set, so each path here sets its own
 * finish before it draws.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.People;

/// <summary>Hands and what they hold.</summary>
internal sealed partial class PersonBuilder
{
    /// <summary>Adds a hand around the origin. Its fingers point up, its thumb to the person's middle.</summary>
    private void AddHand(HandShape shape)
    {
        var skin = _design.SkinColor;
        _builder.Surface = Finish.Matte;
        // The palm is flat for an open hand, 0.15 deep, and nearly round for the others, 0.24
        // deep, as a closed fist is thicker.
        _builder.Ball(
            new Vector3(0, 0.02f, 0),
            shape == HandShape.Open ? new Vector3(0.26f, 0.28f, 0.15f) : new Vector3(0.27f, 0.26f, 0.24f),
            skin,
            18
        );
        switch (shape)
        {
            case HandShape.Open:
                // Four fingers fan out evenly around the middle: i - 1.5 gives -1.5, -0.5, 0.5 and
                // 1.5, so they lean by about -0.41, -0.14, 0.14 and 0.41 radians and their roots
                // stand 0.135 apart.
                for (int i = 0; i < 4; i++)
                {
                    float spread = (i - 1.5f) * 0.27f;
                    var root = new Vector3((i - 1.5f) * 0.135f, 0.2f, 0);
                    // Sine goes to x and cosine to y, so a lean of 0 would point straight up. The
                    // two inner fingers are 0.34 long, the outer ones 0.27.
                    _builder.Limb(
                        root,
                        root + new Vector3(MathF.Sin(spread), MathF.Cos(spread), 0) * (i is 1 or 2 ? 0.34f : 0.27f),
                        0.085f,
                        0.075f,
                        skin,
                        10
                    );
                }
                _builder.Limb(new Vector3(-0.18f, -0.02f, -0.04f), new Vector3(-0.42f, 0.2f, -0.06f), 0.095f, 0.08f, skin, 10);
                break;
            case HandShape.Pointing:
                _builder.Limb(new Vector3(-0.1f, 0.16f, -0.04f), new Vector3(-0.1f, 0.62f, -0.04f), 0.095f, 0.08f, skin, 10);
                // Only two knuckles, at x 0.07 and 0.2, because the stretched finger takes the
                // place at -0.1.
                Knuckles(new Vector3(0.07f, 0.16f, -0.16f), Vector3.UnitX * 0.13f, 2);
                break;
            case HandShape.ThumbUp:
                _builder.Limb(new Vector3(-0.12f, 0.12f, -0.02f), new Vector3(-0.14f, 0.5f, 0), 0.1f, 0.09f, skin, 10);
                // Here the fingers lie on top of each other below the thumb, so the step goes
                // down: y is 0.12, 0.01 and -0.1.
                Knuckles(new Vector3(-0.04f, 0.12f, -0.2f), Vector3.UnitY * -0.11f, 3);
                break;
            // Any other shape becomes a fist with four knuckles side by side, from x -0.15 to
            // 0.18.
            default:
                Knuckles(new Vector3(-0.15f, 0.13f, -0.15f), Vector3.UnitX * 0.11f, 4);
                break;
        }

        void Knuckles(Vector3 first, Vector3 step, int count)
        {
            // The first ball sits at first itself and the last at first + step * (count - 1). Each
            // uses the skin colour that AddHand has read.
            for (int i = 0; i < count; i++)
                _builder.Ball(first + step * i, new Vector3(0.085f, 0.085f, 0.1f), skin, 10);
        }
    }

    private void AddHeldThing()
    {
        // With InHand.None no case matches, so nothing is added and the surface stays as it was.
        switch (_design.Holds)
        {
            case InHand.Mug:
                AddMug(new Vector3(-0.12f, 0.1f, -0.36f));
                break;
            case InHand.Spanner:
                AddSpanner(new Vector3(0, -0.1f, -0.1f));
                break;
            case InHand.Key:
                AddKey(new Vector3(-0.05f, 0.1f, -0.3f));
                break;
            case InHand.Pen:
                _builder.Surface = Finish.Enamel;
                _builder.Limb(new Vector3(-0.45f, 0.4f, -0.2f), new Vector3(0.5f, -0.1f, -0.42f), 0.08f, 0.09f, Palette.Opponent, 12);
                break;
        }
    }

    /// <summary>Adds a key that is held by its ring, with the teeth up.</summary>
    private void AddKey(Vector3 place)
    {
        var gold = Color.Hex(0xFFC928);
        _builder.Surface = Finish.Enamel;
        const int Parts = 22;
        for (int i = 0; i < Parts; i++)
        {
            // Each limb joins one point of the circle to the next. The last runs to point 22 of
            // 22, a full turn, and so closes the ring.
            var rim = Vectors.OnCircle(i, Parts);
            var next = Vectors.OnCircle(i + 1, Parts);
            _builder.Limb(place + new Vector3(rim, 0) * 0.34f, place + new Vector3(next, 0) * 0.34f, 0.1f, 0.1f, gold, 10);
        }
        // The ring reaches 0.34 + 0.1 = 0.44 from its middle, so a shaft that starts at 0.4
        // overlaps it and leaves no gap.
        _builder.Limb(place + Vector3.UnitY * 0.4f, place + Vector3.UnitY * 1.5f, 0.1f, 0.1f, gold, 12);
        _builder.Box(place + new Vector3(0.22f, 1.38f, 0), new Vector3(0.2f, 0.08f, 0.07f), gold);
        _builder.Box(place + new Vector3(0.17f, 1.08f, 0), new Vector3(0.15f, 0.08f, 0.07f), gold);
    }

    private void AddMug(Vector3 place)
    {
        var china = Color.White;
        var tea = Color.Hex(0x8A4A1E);
        _builder.Surface = Finish.Enamel;
        // The profile gives height along the axis, then radius. It starts at radius 0 for the
        // bottom, climbs the outer wall, turns inward over the rim at 0.3 and ends at radius 0 at
        // 0.22, so the tea stands 0.08 below the rim.
        _builder.Lathe(
            place,
            Vector3.UnitY,
            20,
            new(-0.26f, 0, china),
            new(-0.26f, 0.25f, china),
            new(-0.05f, 0.27f, china),
            new(0.08f, 0.27f, _design.TrimColor),
            new(0.3f, 0.28f, china),
            new(0.3f, 0.24f, china),
            new(0.22f, 0.24f, china),
            new(0.22f, 0, tea)
        );
    }

    private void AddSpanner(Vector3 place)
    {
        var steel = Color.Hex(0xB8C2D2);
        _builder.Surface = Finish.Steel;
        _builder.Box(place + new Vector3(0, 0.35f, 0), new Vector3(0.07f, 0.62f, 0.05f), steel);
        // The jaws stand at x -0.14 and 0.14 with a gap between them. The crosspiece below, at
        // 0.94, joins both to the handle.
        foreach (int side in (int[])[-1, 1])
            _builder.Box(place + new Vector3(side * 0.14f, 1.08f, 0), new Vector3(0.07f, 0.17f, 0.05f), steel);
        _builder.Box(place + new Vector3(0, 0.94f, 0), new Vector3(0.2f, 0.07f, 0.05f), steel);
    }
}
