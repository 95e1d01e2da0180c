/*
 * Models the one piece of headwear that _design.Hat names. AddHat sets the cloth finish and hands
 * over to one helper, which draws into _builder in the space of the head, whose middle is the
 * origin and whose face looks to -z. The constructor sets the head's transform first and calls
 * AddHat last, so a finish changed here reaches no later part of the person. The two caps share
 * AddBrim for their shade.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.People;

/// <summary>What people wear on their heads.</summary>
internal sealed partial class PersonBuilder
{
    private void AddHat()
    {
        var (suit, trim) = (_design.SuitColor, _design.TrimColor);
        _builder.Surface = Finish.Cloth;
        // Headwear.None matches no case and adds nothing. Helpers that set no finish of their own,
        // such as AddCooksHat, rely on the cloth set above.
        switch (_design.Hat)
        {
            case Headwear.Captain:
                AddCaptainsCap(suit, trim);
                break;
            case Headwear.Cap:
                AddCap(suit, trim);
                break;
            case Headwear.Beanie:
                AddBeanie(suit, trim);
                break;
            case Headwear.Cook:
                AddCooksHat();
                break;
            case Headwear.Goggles:
                AddGoggles(trim);
                break;
            case Headwear.Headphones:
                AddHeadphones(suit, trim);
                break;
        }
    }

    private void AddCaptainsCap(Color suit, Color trim)
    {
        // Heights count from y 0.5, so the cap goes from 0.5 up to 1.24, where radius 0 closes it.
        // The white top swells to 1.2, well beyond the band of 0.93.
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
        AddBrim(0.52f, 1.28f, Ink);
        // The badge is centred just outside the band, whose radius is about 0.92 at this height,
        // so its back sinks in and its front shows.
        _builder.Ball(new Vector3(0, 0.72f, -0.95f), new Vector3(0.14f, 0.14f, 0.06f), trim);
    }

    private void AddCap(Color suit, Color trim)
    {
        AddShell(static _ => (36, 90), 1.14f, suit);
        AddBrim(0.62f, 1.5f, trim);
    }

    private void AddBeanie(Color suit, Color trim)
    {
        AddShell(static _ => (30, 90), 1.15f, suit);
        // The rolled edge is an open band from y 0.44 to 0.72, as neither end has radius 0. The
        // shell fills its middle.
        _builder.Lathe(new Vector3(0, 0.44f, 0), Vector3.UnitY, 28, new(0, 0.98f, trim), new(0.12f, 1.04f, trim), new(0.28f, 0.94f, trim));
        _builder.Ball(new Vector3(0, 1.26f, 0), new Vector3(0.22f), trim);
    }

    /// <summary>
    /// The hat is open below, where the head fills it. At y 0.6 the head is about 0.71 wide from
    /// its middle, so a band of 0.84 clears it.
    /// </summary>
    private void AddCooksHat() =>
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

    private void AddGoggles(Color trim)
    {
        _builder.Surface = Finish.Enamel;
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
    }

    private void AddHeadphones(Color suit, Color trim)
    {
        foreach (int side in (int[])[-1, 1])
            _builder.Lathe(
                new Vector3(side * 0.86f, -0.02f, 0.02f),
                Vector3.UnitX * side,
                18,
                new(0, 0.34f, trim),
                new(0.17f, 0.32f, suit),
                new(0.2f, 0, trim)
            );
        const int BandParts = 16;
        for (int i = 0; i < BandParts; i++)
            _builder.Limb(OnBand(i), OnBand(i + 1), 0.1f, 0.1f, suit, 10);

        // Runs from one ear over the top to the other in steps of 11.25 degrees. Part 8 is the top
        // at y 1.2, 0.22 above the head, and the ends at x 1.02 lie within the cups.
        static Vector3 OnBand(int part) => Direction(90, part * 180f / BandParts) * new Vector3(1.02f, 1.2f, 0);
    }

    /// <summary>Adds a shade over the eyes.</summary>
    private void AddBrim(float height, float length, Color color)
    {
        const int Parts = 12;
        var thickness = Vector3.UnitY * 0.05f;
        Vector3 OnBrim(int part, float reach)
        {
            // The shade spans -1.1 to 1.1 radians around straight ahead, which is part 6. The cast
            // keeps the division from dropping its fraction.
            var (sine, cosine) = MathF.SinCos((part / (float)Parts - 0.5f) * 2.2f);
            // Reach counts from the middle of the head, not from the forehead. Further out the
            // shade widens a little and sinks: with height 0.62 and length 1.5, its front edge is
            // at y 0.47 and z -1.5.
            return new Vector3(sine * (0.9f + (reach - 0.9f) * 0.3f), height - (reach - 0.9f) * 0.25f, -cosine * reach);
        }
        for (int i = 0; i < Parts; i++)
        {
            var (edge, nextEdge) = (OnBrim(i, length), OnBrim(i + 1, length));
            _builder.Quad(OnBrim(i, 0.85f), edge, nextEdge, OnBrim(i + 1, 0.85f), color);
            // Hangs a strip of 0.05 from the outer edge, so that the shade looks thick from the
            // front.
            _builder.Quad(edge, edge - thickness, nextEdge - thickness, nextEdge, color);
        }
    }
}
