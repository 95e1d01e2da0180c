/*
 * Builds the houses, towers, halls and turbines that designs place on a spot, from boxes, walls
 * and turned columns. The methods share the builder, whose Surface stays in effect for the
 * geometry added after it, and the random source, whose numbers are used up in call order. Tower
 * picks a kind and passes its arguments on, while RoundTower can also be called directly. Walls
 * start at the height given and rise by twice their half height, whereas a Box is given by its
 * centre; many start below 0 so that no gap shows on sloping ground.
 */
using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Places;

public sealed partial class Scenery
{
    /// <summary>One of four kinds of high-rise.</summary>
    public void Tower(float width, float height, Color wall, Color glow)
    {
        // Set here for the stepped, twin and spire towers, which don't choose a surface
        // themselves.
        builder.Surface = Finish.Lacquer;
        switch (random.Next(4))
        {
            case 0:
                SteppedTower(width, height, wall, glow);
                break;
            case 1:
                RoundTower(width, height, wall, glow);
                break;
            case 2:
                TwinTower(width, height, wall, glow);
                break;
            default:
                SpireTower(width, height, wall, glow);
                break;
        }
    }

    /// <summary>Floors with round edges around a glass core.</summary>
    public void RoundTower(float width, float height, Color wall, Color glow)
    {
        builder.Surface = Finish.Lacquer;
        // About one floor for each 9 units, but at least 6: a height of 90 gives 10 floors, and 30
        // gives 6 instead of 3.
        int floors = Math.Max(6, (int)(height / 9));
        // A simple tower keeps one floor in four. The last one may then lie below the top, and the
        // cap rings added after the loop bridge the rest.
        int step = IsSimple ? 4 : 1;
        var rings = new List<LatheRing>();
        for (int i = 0; i <= floors; i += step)
        {
            float share = i / (float)floors;
            // Tapers to about 0.62 of the width at the top, with a slight bulge in the lower part
            // from the sine.
            float radius = width * (1 - 0.35f * share + 0.12f * MathF.Sin(share * 6));
            float up = share * height;
            rings.Add(new(up, radius, Slate));
            rings.Add(new(up + 0.1f, radius * 1.07f, wall));
            // Every fourth floor glows. In the simple form i only takes multiples of 4, so each
            // remaining floor does.
            rings.Add(new(up + 1.6f, radius * 1.07f, i % 4 == 0 ? MeshBuilder.Glowing(glow, 0.95f) : wall));
            rings.Add(new(up + 1.7f, radius, wall));
        }
        // The cap must lie above the last ledge, which ends at height + 1.7, so the width has to
        // be more than 3.4 for the rings to keep rising.
        rings.Add(new(height + width * 0.5f, width * 0.2f, wall));
        rings.Add(new(height + width * 2.2f, 0.1f, wall.Darker(0.25f)));
        Column(-6, 14, [.. rings]);
    }

    /// <summary>
    /// Three blocks, each narrower and lower than the one beneath. For a height of 100 they measure
    /// 50, 35 and 20, so foot goes from -6 to 44, 79 and 99, and the mast ends at 117.
    /// </summary>
    private void SteppedTower(float width, float height, Color wall, Color glow)
    {
        float foot = -6;
        for (int i = 0; i < 3; i++)
        {
            float part = height * (0.5f - 0.15f * i);
            float half = width * (1 - i * 0.24f);
            Walls(new Vector3(0, foot, 0), new Vector3(half, part / 2, half * 0.8f), wall);
            foot += part;
            // The glowing rim is slightly wider than the block so that it juts out of the wall. A
            // simple tower keeps just the top one.
            if (!IsSimple || i == 2)
                Box(0, foot, 0, new Vector3(half * 1.02f, 0.35f, half * 0.82f), MeshBuilder.Glowing(glow, 0.95f));
        }
        Box(0, foot + height * 0.09f, 0, new Vector3(0.5f, height * 0.09f, 0.5f), wall.Darker(0.25f), 0.2f);
    }

    /// <summary>
    /// The foot at -6 and the extra 3 in the half height cancel out, so the towers end at exactly
    /// height and 0.8 of it.
    /// </summary>
    private void TwinTower(float width, float height, Color wall, Color glow)
    {
        float apart = width * 0.85f;
        Walls(new Vector3(apart, -6, 0), new Vector3(width * 0.5f, height / 2 + 3, width * 0.9f), wall, 0.8f);
        Walls(new Vector3(-apart, -6, 0), new Vector3(width * 0.5f, height * 0.4f + 3, width * 0.9f), wall, 0.8f);
        // The gap between the towers is 0.7 of the width; the bridge is longer and runs into both
        // walls, leaving no open ends.
        Box(0, height * 0.55f, 0, new Vector3(width, 1.6f, width * 0.3f), MeshBuilder.Glowing(glow, 0.95f));
    }

    /// <summary>
    /// The walls narrow to 0.34 of their foot, 0.306 of the width, which the box above continues
    /// with 0.305. The spire starts at 1.18 of the height, inside the tip that ends at 1.2, and
    /// reaches 1.3.
    /// </summary>
    private void SpireTower(float width, float height, Color wall, Color glow)
    {
        var light = MeshBuilder.Glowing(glow, 0.95f);
        Walls(new Vector3(0, -6, 0), new Vector3(width * 0.9f, height / 2 + 3, width * 0.9f), wall, 0.34f);
        Box(0, height, 0, new Vector3(width * 0.34f, 0.6f, width * 0.34f), light);
        Box(0, height * 1.1f, 0, new Vector3(width * 0.305f, height * 0.1f, width * 0.305f), Color.Lerp(wall, Slate, 0.55f), 0.05f);
        Box(0, height * 1.24f, 0, new Vector3(0.35f, height * 0.06f, 0.35f), light, 0.3f);
    }

    /// <summary>A house with a flat hipped roof; some have a tower.</summary>
    public void House(Color wall, Color roof)
    {
        float width = Between(4, 8);
        float depth = Between(4, 7);
        float height = Between(6, 17);
        builder.Surface = Finish.Earth;
        // Mixed before anything is built, so that house and tower share the tint.
        wall = Color.Lerp(wall, Color.Hex(0xE8B07A), Between(0, 0.5f));
        Walls(new Vector3(0, -8, 0), new Vector3(width, height / 2 + 4, depth), wall);
        Box(0, height + 1.6f, 0, new Vector3(width + 0.7f, 1.6f, depth + 0.7f), roof.Darker(Between(0, 0.25f)), 0.25f);
        // One house in nine gets a tower, 1.8 times as high as the house.
        if (random.Next(9) == 0)
        {
            Walls(new Vector3(width * 0.4f, 0, 0), new Vector3(2, height * 0.9f, 2), wall);
            Box(width * 0.4f, height * 1.8f + 1.5f, 0, new Vector3(2.5f, 1.5f, 2.5f), roof, 0.1f);
        }
    }

    /// <summary>A hall under a dome.</summary>
    public void DomedHall(float size, Color wall, Color dome)
    {
        builder.Surface = Finish.Earth;
        Walls(new Vector3(0, -size * 0.5f, 0), new Vector3(size * 1.2f, size * 0.9f, size * 1.2f), wall);
        // The walls end at 1.3 of the size, where the column begins. The surface changes in
        // between, so only the dome and its drum are steel.
        builder.Surface = Finish.Steel;
        Column(
            size * 1.3f,
            18,
            new(0, size, wall),
            new(size * 0.45f, size, wall),
            new(size * 0.46f, size * 1.06f, Color.White),
            new(size * 0.52f, size * 1.04f, Color.White),
            new(size * 0.8f, size * 0.98f, dome),
            new(size * 1.1f, size * 0.8f, dome),
            new(size * 1.32f, size * 0.5f, dome),
            new(size * 1.42f, size * 0.16f, dome),
            new(size * 1.45f, size * 0.14f, Color.White),
            new(size * 1.8f, size * 0.14f, Color.White),
            new(size * 2.3f, 0.02f, dome)
        );
    }

    /// <summary>
    /// The blades turn in a plane 2 units in front of the post, which is at most 1.3 thick, so they
    /// clear it. They reach 0.62 of the height: on a 50 high post, 31 from the hub.
    /// </summary>
    public void Turbine(float height)
    {
        var white = Color.Hex(0xF2F5FA);
        builder.Surface = Finish.Satin;
        Column(0, 8, new(-5, 1.3f, white), new(height, 0.7f, white));
        var hub = new Vector3(0, height, -2);
        builder.Lathe(hub, -Vector3.UnitZ, 8, new(-3, 0.9f, white), new(0.6f, 1, white), new(1.6f, 0.05f, white));
        // Three blades repeat after about 2.09 radians, so a start between 0 and 2 covers nearly
        // all distinct positions.
        float first = Between(0, 2);
        for (int i = 0; i < 3; i++)
        {
            var (sine, cosine) = MathF.SinCos(first + i * MathF.Tau / 3);
            var along = new Vector3(cosine, sine, 0);
            var aside = new Vector3(-sine, cosine, 0);
            builder.Quad(
                hub + aside * 0.5f,
                hub + along * height * 0.2f + aside * 1.2f,
                hub + along * height * 0.62f,
                hub - aside * 0.5f,
                white
            );
        }
    }
}
