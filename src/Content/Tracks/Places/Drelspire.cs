/*
 * Describes one icy track as data: Design hands TrackDesign the road from Plan, the light from
 * Air, the terrain function Ridges and the scenery to scatter. Plan and Air run once, while Design
 * is initialised; Ridges and the scenery lambdas are handed over as delegates. The road closes on
 * itself: it starts and ends at height 120, and its left turns less its right ones come to 720
 * degrees, so a change to one piece needs a matching change elsewhere.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.TrackDesign;
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Ice, stars and green light.</summary>
internal static class Drelspire
{
    private static readonly Color Ice = Color.Hex(0x9FE0FF);

    /// <summary>
    /// The first numbers of the Scenery entries add up to 100, so raising one means lowering
    /// another to keep that sum. A crystal is fitted to its spot: with Room above 12 its size is
    /// drawn from 4 to 16, otherwise from 4 to 7. The tower asks for Room 11, the greatest width it
    /// draws.
    /// </summary>
    public static TrackDesign Design { get; } =
        new(TrackId.DRELSPIRE, Color.Hex(0x4DF0FF), Air())
        {
            Plan = Plan(),
            Seed = 8,
            OnMap = new Vector2(800, 445),
            LandOnMap = Color.Hex(0xBFEFFF),
            Road = Color.Hex(0x2C3848),
            Wall = Color.Hex(0xF4FAFF),
            Ground = Ridges,
            Low = Color.Hex(0xF2F8FF),
            Steep = Color.Hex(0x7FA3C6),
            Grain = 0.4f,
            LitWindows = 0.25f,
            Things = 850,
            Scenery =
            [
                new(42, spot => spot.Crystal(spot.Between(4, spot.Room > 12 ? 16 : 7), Ice)),
                new(32, spot => spot.Tree(Color.Hex(0x9FB8C8))),
                new(8, spot => spot.Tower(spot.Between(6, 11), spot.Between(30, 120), Color.Hex(0xD8E8F6), Color.Hex(0x02DFF9)), Room: 11),
                new(18, spot => spot.Rock(spot.Between(3, 10), Color.Hex(0xC8D8E8))),
            ],
            Landmark = spot => spot.IceCrown(70, Ice),
        };

    /// <summary>The fast one: wide bends round a glacier and one long slide down its side.</summary>
    private static TrackPlan Plan() =>
        new TrackPlan(height: 120, width: 44)
            .On(Stretch.Straight)
            .Ahead(800, wide: 50)
            .On(Stretch.Bend)
            .Left(150, 380, to: 150)
            .On(Stretch.Slope)
            .Ahead(600, to: 60)
            .On(Stretch.S)
            .Right(80, 220)
            .Left(80, 220)
            .On(Stretch.Jump)
            .Left(100, 200)
            .Ahead(200, to: 84)
            .Ahead(130, to: 74, with: Gap)
            .Ahead(150, to: 50)
            .On(Stretch.Loop)
            .Left(150, 170, to: 80)
            .Left(90, 170, to: 100, with: Magnets)
            .Left(120, 170, to: 124)
            .On(Stretch.Slalom)
            .Left(28, 200)
            .Right(56, 200, with: Tight)
            .Left(56, 200, with: Tight)
            .Right(56, 200, with: Tight)
            .Left(28, 200)
            .On(Stretch.Bottleneck)
            .Ahead(350, wide: 31, with: Roof)
            .On(Stretch.Hairpin)
            .Left(180, 100, with: Tight)
            .On(Stretch.Chicane)
            .Right(70, 170)
            .Right(35, 130, with: Tight)
            .Left(35, 130, to: 120, with: Tight)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 320)
            .Beside(Stretch.S, "Ledge", aside: 62, swing: 300)
            .Past(Gap, "Bridge", aside: 62, behind: 130, meets: 250);

    /// <summary>
    /// The sun is low and its light strongest in blue, which turns white ground cold. SunLight is a
    /// plain vector because its parts go above 1, which a hex colour can't express.
    /// </summary>
    private static Atmosphere Air() =>
        new()
        {
            SunAzimuth = -50,
            SunHeight = 15,
            SunLight = new Vector3(1.25f, 1.45f, 1.95f),
            SkyTop = Light(0x07123A),
            SkyMiddle = Light(0x16396E),
            Haze = Light(0x5B8FBE),
            HazeAtSun = Light(0xB9DCF2),
            AmbientAbove = new Vector3(0.42f, 0.66f, 0.95f),
            AmbientBelow = new Vector3(0.26f, 0.34f, 0.46f),
            CloudLight = Light(0x5A86B8),
            CloudDark = Light(0x1B3560),
            Clouds = 0.22f,
            Aurora = 0.85f,
            Stars = 1,
            HazeDensity = 0.0007f,
            SunDisc = 0.25f,
            Bloom = 1,
        };

    /// <summary>
    /// Height of the ground at a point, with sharp crests where the noise passes 0.5. Within 1100
    /// of the origin, noise 0.5 gives 165 - 35 = 130, noise 0.75 gives 0.25 * 165 - 35 = 6.25, and
    /// noise 0 or 1 gives -35.
    /// </summary>
    private static float Ridges(float x, float z)
    {
        // Folding the noise at its middle makes the crest; squaring it below narrows the crest and
        // widens the valleys.
        float ridge = 1 - MathF.Abs(Noise.Layered(x * 0.0023f + 7, z * 0.0023f) * 2 - 1);
        // Crests grow by half of the distance beyond 1100, so mountains close the horizon: at 1500
        // they gain 200 and reach 330. Max keeps the inner area free of this.
        float farOut = MathF.Max(0, MathF.Sqrt(x * x + z * z) - 1100) * 0.5f;
        return ridge * ridge * (165 + farOut) - 35;
    }
}
