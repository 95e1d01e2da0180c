/*
 * Adds hair and beard to the head as loose shapes in the shared mesh builder. A cut is mostly a
 * shell around the head, whose lower edge follows a hairline, with balls or spikes set on top.
 * Shapes are placed from the middle of the head, with the face towards negative Z, and directions
 * are scaled by HeadHalf to fit its form. The builder's surface is state that stays as last set,
 * so each part picks its finish before it adds shapes.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.People;

/// <summary>Hair and beards.</summary>
internal sealed partial class PersonBuilder
{
    private void AddHair()
    {
        var hair = _design.HairColor;
        _builder.Surface = Finish.Satin;
        switch (_design.Cut)
        {
            case HairCut.Bald:
                break;
            case HairCut.Bob:
                // The back ends at -52 degrees, far below the -28 of short hair, and the larger
                // size lets the bob stand off the head.
                AddShell(angle => (HairLine(angle, 40, -52), 90), 1.16f, hair);
                break;
            case HairCut.Curls:
                AddCurls(hair);
                break;
            case HairCut.Quiff:
                AddQuiff(hair);
                break;
            case HairCut.Spikes:
                AddSpikes(hair);
                break;
            case HairCut.Bun:
                AddShortHair(hair);
                _builder.Ball(new Vector3(0, 1.16f, 0.3f), new Vector3(0.42f, 0.36f, 0.42f), hair.Lighter(0.06f), 18);
                break;
            case HairCut.Tail:
                AddShortHair(hair);
                // Six balls hang down beside the head from height 0.64 to -0.46. The sine swings
                // them outward until the fourth and then back in, while they shrink from 0.27 to
                // 0.17.
                for (int i = 0; i < 6; i++)
                    _builder.Ball(
                        new Vector3(0.55f + 0.42f * MathF.Sin(i * 0.5f), 0.64f - i * 0.22f, 0.7f),
                        new Vector3(0.27f - i * 0.02f),
                        hair
                    );
                break;
            // A cut without a case of its own still gets hair.
            default:
                AddShortHair(hair);
                break;
        }
    }

    private void AddShortHair(Color hair) => AddShell(angle => (HairLine(angle, 42, -28), 90), 1.08f, hair);

    private void AddCurls(Color hair)
    {
        AddShell(angle => (HairLine(angle, 46, -20), 90), 1.05f, hair);
        // Steps of 137.5 degrees spread the curls without visible columns while they climb from 18
        // to about 87 degrees. The angle is brought into -180 to 180 because HairLine counts from
        // the front.
        for (int i = 0; i < 34; i++)
        {
            float around = i * 137.5f % 360 - 180;
            float up = 18 + i * 2.1f;
            // Keeps curls off the face. The second one sits at -42.5 degrees and height 20.1,
            // where the line is still near 42, so it is left out; the first is at the back, where
            // the line is far lower, and stays.
            if (up > HairLine(around, 42, -10))
                _builder.Ball(Direction(around, up) * HeadHalf * 1.08f, new Vector3(0.25f), i % 3 == 0 ? hair.Lighter(0.08f) : hair, 10);
        }
    }

    /// <summary>Combed back at the sides, with a wave over the forehead that took an hour.</summary>
    private void AddQuiff(Color hair)
    {
        AddShell(angle => (HairLine(angle, 44, -18), 90), 1.1f, hair);
        // Three rows of seven balls, each row further back, a little higher and smaller. Across
        // the forehead the wave climbs by 0.3 and swells from 0.6 to its full size about two
        // thirds of the way.
        for (int layer = 0; layer < 3; layer++)
        for (int i = 0; i < 7; i++)
        {
            float across = i / 6f;
            float swell = 0.6f + 0.4f * MathF.Sin(across * 2.4f);
            _builder.Ball(
                new Vector3(-0.62f + across * 1.25f, 0.74f + across * 0.3f + layer * 0.06f, -0.62f + layer * 0.42f),
                new Vector3(0.24f, 0.3f, 0.36f) * swell * (1.15f - layer * 0.12f),
                hair.Lighter(i % 2 * 0.07f),
                20
            );
        }
    }

    private void AddSpikes(Color hair)
    {
        AddShell(angle => (HairLine(angle, 46, -15), 90), 1.05f, hair);
        // In ink, a flat side with gloss would be white all over.
        _builder.Surface = Finish.Matte;
        for (int i = 0; i < 15; i++)
        {
            // No wrapping is needed here, as the angle only goes into sine and cosine. Each spike
            // starts at 0.95 of the head, below the shell's 1.05, so its root is hidden.
            var way = Direction(i * 137.5f, 34 + i * 3.6f);
            _builder.Lathe(way * HeadHalf * 0.95f, way, 6, new(0, 0.2f, hair), new(0.55f, 0, hair.Lighter(0.12f)));
        }
    }

    private void AddBeard()
    {
        var hair = _design.HairColor;
        _builder.Surface = Finish.Satin;
        if (_design.Beard == Beard.Full)
        {
            _builder.Ball(new Vector3(0, -0.72f, -0.2f), new Vector3(0.66f, 0.46f, 0.7f), hair, 24);
            foreach (int side in (int[])[-1, 1])
                _builder.Ball(new Vector3(side * 0.66f, -0.36f, -0.08f), new Vector3(0.2f, 0.46f, 0.4f), hair);
        }
        // A full beard comes through here too and gets the moustache on top of its three balls;
        // only None ends without one.
        if (_design.Beard == Beard.None)
            return;
        foreach (int side in (int[])[-1, 1])
            _builder.Ball(OnFace(side * 0.15f, -0.31f, 0.05f), new Vector3(0.2f, 0.075f, 0.09f), hair.Lighter(0.05f));
    }

    /// <summary>
    /// Height at which the hair ends, from the forehead around the ears to the neck. The angle counts from the front; all values are
    /// degrees.
    /// </summary>
    private static float HairLine(float angle, float front, float back)
    {
        // The share is 0 at 42 degrees from the front and 1 at 92, the same on both sides.
        // Halfway, at 67 degrees, a bob's edge lies between 40 and -52, at -6.
        float share = Scalars.SmoothStep((MathF.Abs(angle) - 42) / 50);
        return float.Lerp(front, back, share);
    }

    /// <summary>Adds a layer over the head, which lies between two heights at each angle.</summary>
    private void AddShell(Func<float, (float From, float To)> heights, float size, Color color)
    {
        const int Around = 40;
        const int Rows = 9;
        // Rows 0 and 1 share the lower height, but row 0 lies at 0.97 of the head. This turns the
        // edge inward, so that no gap shows between hair and skin. Rows 1 to 9 then climb evenly:
        // row 5 of a bob's front is at 65 degrees, halfway from 40 to 90.
        Vector3 OnShell(int step, int row)
        {
            float angle = step * 360f / Around - 180;
            var (from, to) = heights(angle);
            var way = Direction(angle, float.Lerp(from, to, MathF.Max(0, row - 1) / (float)(Rows - 1)));
            return way * HeadHalf * (row == 0 ? 0.97f : size);
        }
        // Step 40 is at 180 degrees and meets step 0 at -180, which closes the ring at the back.
        // This needs heights that are equal at both angles, as HairLine gives them. At 90 degrees
        // the top corners meet in one point.
        for (int step = 0; step < Around; step++)
        for (int row = 0; row < Rows; row++)
            _builder.Quad(OnShell(step, row), OnShell(step, row + 1), OnShell(step + 1, row + 1), OnShell(step + 1, row), color);
    }

    /// <summary>
    /// A direction of length 1 from degrees: angle 0 at height 0 is the face at (0, 0, -1), and
    /// height 90 is straight up at any angle.
    /// </summary>
    private static Vector3 Direction(float angle, float height)
    {
        var (aside, front) = MathF.SinCos(float.DegreesToRadians(angle));
        var (up, level) = MathF.SinCos(float.DegreesToRadians(height));
        return new Vector3(aside * level, up, -front * level);
    }
}
