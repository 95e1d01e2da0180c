/*
 * Builds large structures to be seen from afar, composed of the same walls, boxes, columns, rocks
 * and crystals as smaller scenery. Parts that stand aside from the centre are placed by changing
 * the builder's Transform, which is saved first and put back afterwards, since whatever is built
 * next uses it too. Surface is not put back, so a method sets it before its own geometry. RockArch
 * instead computes its corners itself and joins them with quads.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

public sealed partial class Scenery
{
    /// <summary>A striped tower on a rock, with a lamp house.</summary>
    public void Lighthouse(float height, Color wall, Color stripe)
    {
        Rock(34, Color.Hex(0x6C7684));
        // Chosen after the rock is built, so that it applies to the tower.
        builder.Surface = Finish.Satin;
        var rings = new List<LatheRing> { new(0, 9, wall) };
        // The radius shrinks from 9 to 4.8 in seven bands; odd rings take the stripe, even ones
        // the wall colour.
        for (int i = 1; i <= 7; i++)
            rings.Add(new(height * i / 7, 9 - i * 0.6f, i % 2 == 0 ? wall : stripe));
        rings.Add(new(height + 0.5f, 7.5f, Slate));
        rings.Add(new(height + 2, 7.5f, Slate));
        rings.Add(new(height + 2.1f, 4, Slate));
        rings.Add(new(height + 8, 4, MeshBuilder.Glowing(Color.Hex(0xFFE9A8), 1)));
        rings.Add(new(height + 8.1f, 5.5f, stripe));
        rings.Add(new(height + 12, 0, stripe));
        // Ring heights count from 18, which sinks the foot into the rock and puts the tip at
        // height + 30.
        Column(18, 20, [.. rings]);
    }

    /// <summary>The highest tower of a city, with a ring of lifts around it.</summary>
    public void SkyNeedle(float height, Color wall, Color glow)
    {
        builder.Surface = Finish.Lacquer;
        var light = MeshBuilder.Glowing(glow, 1);
        Walls(new Vector3(0, -6, 0), new Vector3(30, height * 0.35f, 30), wall, 0.5f);
        // For a height of 300 the lower block ends at 204, just where this one starts, and this
        // one ends at 300.
        Walls(new Vector3(0, height * 0.68f, 0), new Vector3(14, height * 0.16f, 14), wall, 0.4f);
        Column(height * 0.6f, 32, new(0, 30, wall), new(1, 46, wall), new(5, 48, light), new(9, 46, wall), new(10, 18, wall.Darker(0.3f)));
        // The glowing head starts a little below the top and encloses it; its needle ends at 1.25
        // of the height.
        Column(height * 0.95f, 12, new(0, 9, light), new(4, 9, light), new(5, 3, wall), new(height * 0.3f, 0.2f, light));
    }

    /// <summary>Huge crystals around a higher one.</summary>
    public void IceCrown(float size, Color ice)
    {
        Crystal(size, ice);
        for (int i = 0; i < 7; i++)
        {
            var rim = Vectors.OnCircle(i, 7);
            var before = builder.Transform;
            // The offset stands left of the saved transform, so it is applied first and follows
            // the turn of the spot. For a size of 70 the ring has a factor of 63, with crystals
            // from 21 to 42.
            builder.Transform = Matrix4x4.CreateTranslation(new Vector3(rim.X, 0, rim.Y) * size * 0.9f) * before;
            Crystal(size * Between(0.3f, 0.6f), ice.Lighter(0.2f));
            builder.Transform = before;
        }
    }

    /// <summary>A great dome, two small ones and a bell tower.</summary>
    public void Cathedral(Color wall, Color dome)
    {
        var before = builder.Transform;
        DomedHall(38, wall, dome);
        foreach (int side in (int[])[-1, 1])
        {
            // Starts from the saved transform each time, so the offsets don't add up. At 68 the
            // small halls end just short of the great one: 46.4 against 45.6 from the centre.
            builder.Transform = Matrix4x4.CreateTranslation(side * 68, 0, 10) * before;
            DomedHall(18, wall, dome);
        }
        builder.Transform = Matrix4x4.CreateTranslation(-38, 0, -62) * before;
        // DomedHall leaves the surface at steel, so the tower needs its own. Its parts then stack
        // without gaps at 112, 115 and 131, up to 153.
        builder.Surface = Finish.Earth;
        Walls(new Vector3(0, -8, 0), new Vector3(8, 60, 8), wall);
        Box(0, 113.5f, 0, new Vector3(9.5f, 1.5f, 9.5f), Color.White);
        Walls(new Vector3(0, 115, 0), new Vector3(7, 8, 7), wall);
        Box(0, 142, 0, new Vector3(9, 11, 9), Color.Hex(0xD0603A), 0.05f);
        builder.Transform = before;
    }

    /// <summary>A bridge of rock that wind and time have left.</summary>
    public void RockArch(float size, Color color)
    {
        const int Steps = 18;
        const int Sides = 7;
        builder.Surface = Finish.Earth;
        // One factor for each corner, drawn beforehand: neighbouring quads ask for the same corner
        // several times and must get the same answer, or the rock would tear open.
        var rough = new float[(Steps + 1) * Sides];
        for (int i = 0; i < rough.Length; i++)
            rough[i] = Between(0.8f, 1.2f);
        // A corner of the tube that follows the arch. The middle line runs from -size over a top
        // of 0.85 size to +size, with both ends sunk by a tenth of the size. Before roughness the
        // tube is 0.48 of the size thick at the feet and 0.2 at the top: 45.6 and 19 for a size of
        // 95.
        Vector3 OnRock(int step, int side)
        {
            // Side 7 becomes side 0, which closes the tube.
            side %= Sides;
            float share = step / (float)Steps;
            var (sine, cosine) = MathF.SinCos(share * MathF.PI);
            var (up, aside) = MathF.SinCos(side * MathF.Tau / Sides);
            float thick = size * (0.2f + 0.28f * MathF.Pow(MathF.Abs(cosine), 2.5f)) * rough[step * Sides + side];
            var middle = new Vector3(-cosine * size, sine * size * 0.95f - size * 0.1f, 0);
            return middle + (new Vector3(-cosine, sine, 0) * up + Vector3.UnitZ * aside) * thick;
        }
        for (int step = 0; step < Steps; step++)
        for (int side = 0; side < Sides; side++)
        {
            // Faces 1 and 2 lie on the outer side of the arch and get a sunlit tone; the others
            // vary in darkness so that the edges show.
            var tone = side is 1 or 2 ? Color.Lerp(color, Color.Hex(0xF0C090), 0.3f) : color.Darker(0.1f * (side % 3));
            builder.Quad(OnRock(step, side), OnRock(step, side + 1), OnRock(step + 1, side + 1), OnRock(step + 1, side), tone);
        }
    }
}
