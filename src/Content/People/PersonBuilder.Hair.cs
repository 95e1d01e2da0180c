/*
 * Adds hair, beard and hat of a person to `_builder`, with shapes and colours chosen from
 * `_design`. AddHair, AddBeard and AddHat each set the builder's surface before they add anything,
 * as it stays in force for the shapes that follow. Shell lays a layer around the head between two
 * heights for each angle; for hair, HairLine gives the lower one. Direction turns such a pair of
 * angles into a vector, in which negative Z is the front and positive Y is up.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.People;

/// <summary>Hair, beards and hats.</summary>
internal sealed partial class PersonBuilder
{
    private void AddHair()
    {
        var hair = _design.HairColor;
        _builder.Surface = HairSurface;
        switch (_design.Cut)
        {
            // Returns from the whole method, so nothing after the switch is added either.
            case HairCut.Bald:
                return;
            case HairCut.Bob:
                Shell(angle => (HairLine(angle, 40, -52), 90), 1.16f, hair);
                break;
            case HairCut.Curls:
                Shell(angle => (HairLine(angle, 46, -20), 90), 1.05f, hair);
                for (int i = 0; i < 34; i++)
                {
                    // Steps of 137.5 degrees, the golden angle, spread the balls around the head
                    // without rows. The remainder brings the angle into the range from -180 to 180
                    // that HairLine expects.
                    float around = i * 137.5f % 360 - 180;
                    float up = 18 + i * 2.1f;
                    // Keeps curls off the face. Ball 1 is at -42.5 degrees and height 20.1, where
                    // the line is still near 42, so it is left out; ball 2 is at 95 degrees, where
                    // the line is down at -10, and stays.
                    if (up > HairLine(around, 42, -10))
                        _builder.Ball(
                            Direction(around, up) * HeadHalf * 1.08f,
                            new Vector3(0.25f),
                            i % 3 == 0 ? hair.Lighter(0.08f) : hair,
                            10
                        );
                }
                break;
            case HairCut.Quiff:
                Shell(angle => (HairLine(angle, 44, -18), 90), 1.06f, hair);
                for (int i = 0; i < 5; i++)
                    _builder.Ball(
                        new Vector3(-0.36f + i * 0.18f, 0.92f + i * 0.05f, -0.42f),
                        new Vector3(0.24f, 0.22f, 0.42f),
                        hair.Lighter(i * 0.03f)
                    );
                break;
            case HairCut.Spikes:
                Shell(angle => (HairLine(angle, 46, -15), 90), 1.05f, hair);
                for (int i = 0; i < 15; i++)
                {
                    // Heights climb from 34 to 84.4 degrees. The angle may grow beyond 360, as
                    // Direction only takes its sine and cosine.
                    var way = Direction(i * 137.5f, 34 + i * 3.6f);
                    // The foot at 0.95 lies inside the layer of 1.05, so no gap shows between
                    // them. The second ring has radius 0, which makes a point.
                    _builder.Lathe(way * HeadHalf * 0.95f, way, 6, new(0, 0.2f, hair), new(0.55f, 0, hair.Lighter(0.12f)));
                }
                break;
            // Bun and Tail come through here too: they get this layer first and their own shapes
            // after the switch.
            default:
                Shell(angle => (HairLine(angle, 42, -28), 90), 1.08f, hair);
                break;
        }
        if (_design.Cut == HairCut.Bun)
            _builder.Ball(new Vector3(0, 1.16f, 0.3f), new Vector3(0.42f, 0.36f, 0.42f), hair.Lighter(0.06f), 18);
        // The square of i bends the tail downwards: the four balls are at heights 0.62, 0.49, 0.1
        // and -0.55, while their size shrinks from 0.27 to 0.18.
        if (_design.Cut == HairCut.Tail)
            for (int i = 0; i < 4; i++)
                _builder.Ball(new Vector3(0.55f + i * 0.16f, 0.62f - i * i * 0.13f, 0.7f), new Vector3(0.27f - i * 0.03f), hair);
    }

    private void AddBeard()
    {
        var hair = _design.HairColor;
        _builder.Surface = HairSurface;
        if (_design.Beard == Beard.Full)
        {
            _builder.Ball(new Vector3(0, -0.72f, -0.2f), new Vector3(0.66f, 0.46f, 0.7f), hair, 24);
            foreach (int side in (int[])[-1, 1])
                _builder.Ball(new Vector3(side * 0.66f, -0.36f, -0.08f), new Vector3(0.2f, 0.46f, 0.4f), hair);
        }
        // Only None stops here. A full beard goes on and gets the two balls on the upper lip as
        // well, like the other kinds.
        if (_design.Beard == Beard.None)
            return;
        foreach (int side in (int[])[-1, 1])
            _builder.Ball(OnFace(side * 0.15f, -0.31f, 0.05f), new Vector3(0.2f, 0.075f, 0.09f), hair.Lighter(0.05f));
    }

    private void AddHat()
    {
        var (suit, trim) = (_design.SuitColor, _design.TrimColor);
        _builder.Surface = ClothSurface;
        // A kind of headwear without a case adds no shape.
        switch (_design.Hat)
        {
            case Headwear.Captain:
                _builder.Lathe(
                    new Vector3(0, 0.5f, 0),
                    Vector3.UnitY,
                    28,
                    new(0, 0.9f, suit),
                    new(0.26f, 0.93f, suit),
                    new(0.5f, 1.2f, Color.White),
                    new(0.66f, 1.12f, Color.White),
                    new(0.74f, 0, Color.White)
                );
                Brim(0.52f, 1.28f, Ink);
                _builder.Ball(new Vector3(0, 0.72f, -0.95f), new Vector3(0.14f, 0.14f, 0.06f), trim);
                break;
            case Headwear.Cap:
                // The lower edge ignores the angle, so the cap sits level all around, unlike hair.
                Shell(angle => (36, 90), 1.14f, suit);
                Brim(0.62f, 1.5f, trim);
                break;
            case Headwear.Beanie:
                Shell(angle => (30, 90), 1.15f, suit);
                _builder.Lathe(
                    new Vector3(0, 0.44f, 0),
                    Vector3.UnitY,
                    28,
                    new(0, 0.98f, trim),
                    new(0.12f, 1.04f, trim),
                    new(0.28f, 0.94f, trim)
                );
                _builder.Ball(new Vector3(0, 1.26f, 0), new Vector3(0.22f), trim);
                break;
            case Headwear.Cook:
                _builder.Lathe(
                    new Vector3(0, 0.6f, 0),
                    Vector3.UnitY,
                    24,
                    new(0, 0.84f, Color.White),
                    new(0.5f, 0.84f, Color.White),
                    new(0.7f, 1.15f, Color.White),
                    new(1.1f, 1.1f, Color.White),
                    new(1.25f, 0, Color.White)
                );
                break;
            case Headwear.Goggles:
                // Replaces the cloth set above, and applies to both lenses with their frames.
                _builder.Surface = GlossySurface;
                // Each ring is a distance along the axis, a radius and a colour. Two rings at 0.2
                // with different radii make the flat front of the frame, and the last one, back at
                // 0.17, sinks the glass into it.
                foreach (int side in (int[])[-1, 1])
                    _builder.Lathe(
                        Direction(side * 24, 40) * HeadHalf,
                        Direction(side * 14, 34),
                        16,
                        new(0, 0.27f, trim),
                        new(0.2f, 0.25f, trim),
                        new(0.2f, 0.19f, Ink),
                        new(0.17f, 0, Color.Hex(0x35C8FF))
                    );
                break;
            case Headwear.Headphones:
                foreach (int side in (int[])[-1, 1])
                    _builder.Lathe(
                        new Vector3(side * 0.86f, -0.02f, 0.02f),
                        Vector3.UnitX * side,
                        18,
                        new(0, 0.34f, trim),
                        new(0.17f, 0.32f, suit),
                        new(0.2f, 0, trim)
                    );
                // Heights run from 0 to 180 degrees at the side angle 90, and those beyond 90 come
                // down on the other side. So one loop carries the band from one ear over the head
                // to the other.
                for (int i = 0; i < 16; i++)
                    _builder.Box(Direction(90, i * 12) * new Vector3(1.02f, 1.16f, 0), new Vector3(0.13f, 0.09f, 0.09f), suit);
                break;
        }
    }

    /// <summary>A shade over the eyes.</summary>
    private void Brim(float height, float length, Color color)
    {
        const int Parts = 12;
        Vector3 P(int part, float reach)
        {
            // The shade spans 2.2 radians, which is 63 degrees to either side of the front.
            var (sine, cosine) = MathF.SinCos((part / (float)Parts - 0.5f) * 2.2f);
            // Beyond 0.9 the shade falls by a quarter of its reach and widens by only 0.3 of it.
            // With height 0.52 and length 1.28, the middle of the front edge is at height 0.425.
            return new Vector3(sine * (0.9f + (reach - 0.9f) * 0.3f), height - (reach - 0.9f) * 0.25f, -cosine * reach);
        }
        for (int i = 0; i < Parts; i++)
        {
            _builder.Quad(P(i, 0.85f), P(i, length), P(i + 1, length), P(i + 1, 0.85f), color);
            // A strip 0.05 high along the front edge gives the shade some thickness.
            _builder.Quad(
                P(i, length),
                P(i, length) - Vector3.UnitY * 0.05f,
                P(i + 1, length) - Vector3.UnitY * 0.05f,
                P(i + 1, length),
                color
            );
        }
    }

    /// <summary>From the forehead around the ears to the neck; angles from the front, and heights, in degrees.</summary>
    private static float HairLine(float angle, float front, float back)
    {
        // The line is at `front` at 42 degrees and at `back` at 92. Halfway, at 67 degrees, a bob
        // with 40 and -52 is at -6. The absolute value makes both sides alike.
        float share = Scalars.SmoothStep((MathF.Abs(angle) - 42) / 50);
        return float.Lerp(front, back, share);
    }

    /// <summary>A layer over the head, between two heights for each angle.</summary>
    private void Shell(Func<float, (float From, float To)> heights, float size, Color color)
    {
        const int Around = 40;
        const int Rows = 9;
        // Steps 0 and 40 are -180 and 180 degrees, the same direction, which closes the layer at
        // the back of the head.
        Vector3 P(int step, int row)
        {
            float angle = step * 360f / Around - 180;
            var (from, to) = heights(angle);
            // Rows 0 and 1 share the lower height, and rows 1 to 9 divide the rest into eight
            // parts. For a cap from 36 to 90, row 5 is at 63 degrees.
            var way = Direction(angle, float.Lerp(from, to, MathF.Max(0, row - 1) / (float)(Rows - 1)));
            // Row 0 is drawn in to 0.97, so that the first ring of quads forms the rim between the
            // layer and the head.
            return way * HeadHalf * (row == 0 ? 0.97f : size);
        }
        for (int step = 0; step < Around; step++)
        for (int row = 0; row < Rows; row++)
            _builder.Quad(P(step, row), P(step, row + 1), P(step + 1, row + 1), P(step + 1, row), color);
    }

    /// <summary>
    /// Gives a vector of length 1. Angle 0 is the front, 90 is positive X, and height 90 points
    /// straight up whatever the angle.
    /// </summary>
    private static Vector3 Direction(float angle, float height)
    {
        var (aside, front) = MathF.SinCos(angle * MathF.PI / 180);
        var (up, level) = MathF.SinCos(height * MathF.PI / 180);
        return new Vector3(aside * level, up, -front * level);
    }
}
