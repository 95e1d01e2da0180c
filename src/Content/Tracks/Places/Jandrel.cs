/*
 * Describes a red canyon track as data: Design combines the road from Plan, the light from Air,
 * the terrain function Terraces, and lambdas that each build one thing on a Scenery spot. Plan and
 * Air are evaluated once with Design, while the delegates draw their sizes anew on each call. The
 * road starts and ends at height 70. Its left and right turns cancel out to 0 degrees, the loop's
 * 540 to the right included, so the heading at the end matches the start.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.TrackDesign;
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Red rock under black clouds.</summary>
internal static class Jandrel
{
    /// <summary>
    /// Shared by the mesas and the landmark arch, so that both look cut from the same rock.
    /// </summary>
    private static readonly Color RedRock = Color.Hex(0xC0562E);

    /// <summary>
    /// The first numbers add up to 100 in Scenery and again in Verge; keep both sums when changing
    /// a share. A mesa takes at most three quarters of its spot: with Room 20 the cap is 15, which
    /// overrides even the smallest size drawn, 18. The turbine asks for Room 32 because blades on a
    /// 50 high post reach 31 from the hub, and the round tower's ledges swell to about 5.6 from a
    /// width of 5, within its Room of 6.
    /// </summary>
    public static TrackDesign Design { get; } =
        new(TrackId.JANDREL, Color.Hex(0xFF4A2E), Air())
        {
            Plan = Plan(),
            Seed = 30,
            OnMap = new Vector2(1290, 535),
            LandOnMap = Color.Hex(0xFF5A4A),
            Road = Color.Hex(0x2F2A2A),
            Frame = Color.Hex(0x3A2A2A),
            Underside = Color.Hex(0x8A6458),
            Ground = Terraces,
            Low = Color.Hex(0xC4582E),
            Steep = Color.Hex(0x8E3A24),
            LitWindows = 0.15f,
            Things = 700,
            FarthestThing = 950,
            Scenery =
            [
                new(12, spot => spot.Mesa(MathF.Min(spot.Between(18, 52), spot.Room * 0.75f), spot.Between(30, 105), RedRock), Room: 20),
                new(50, spot => spot.Rock(spot.Between(2, 10), Color.Hex(0xB04E2C))),
                new(22, spot => spot.Tree(Color.Hex(0x8C8A4A))),
                new(4, spot => spot.Turbine(50), Room: 32),
                new(4, spot => spot.RoundTower(5, spot.Between(30, 70), Color.Hex(0xD8B8A4), Color.Hex(0xFF5A4A)), Room: 6),
                new(8, spot => spot.Rock(5, Color.Hex(0xD07848))),
            ],
            Verge =
            [
                new(45, static spot => spot.Rock(spot.Between(1, 3.5f), Color.Hex(0xA04626))),
                new(55, static spot => spot.Bushes(Color.Hex(0xA8904A))),
            ],
            Landmark = spot => spot.RockArch(95, RedRock),
        };

    /// <summary>The wide one: over a canyon, up red stairs and round the eye of a storm.</summary>
    private static TrackPlan Plan() =>
        new TrackPlan(height: 70, width: 42)
            .On(Stretch.Straight)
            .Ahead(1000, wide: 50)
            .On(Stretch.Bend)
            .Left(120, 320)
            .On(Stretch.Jump)
            .Ahead(230, to: 100)
            .Ahead(170, to: 88, with: Gap)
            .Ahead(200, to: 60)
            .On(Stretch.Slope)
            .Left(60, 200)
            .Ahead(450, to: 132)
            .On(Stretch.S)
            .Left(90, 180)
            .Right(90, 180)
            .On(Stretch.Hairpin)
            .Left(180, 90, with: Tight)
            .On(Stretch.Slalom)
            .Right(32, 160)
            .Left(64, 160, with: Tight)
            .Right(64, 160, with: Tight)
            .Left(64, 160, with: Tight)
            .Right(32, 160)
            .On(Stretch.Loop)
            .Right(220, 150, to: 100)
            .Right(100, 150, to: 86, with: Magnets)
            .Right(220, 150, to: 52)
            .On(Stretch.Bottleneck)
            .Ahead(400, wide: 31, with: Roof)
            .On(Stretch.Chicane)
            .Left(40, 120, with: Tight)
            .Right(40, 120, with: Tight)
            .Ahead(150)
            .Left(180, 110, to: 70)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 300)
            .Past(Gap, "Bridge", aside: 62)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 280);

    /// <summary>
    /// Warm sunlight, with red more than twice as strong as blue, stands against a grey sky.
    /// AmbientBelow is reddish as well, like light thrown back by the rock. Stars, Aurora and Bloom
    /// are not set here and keep the defaults of Atmosphere.
    /// </summary>
    private static Atmosphere Air() =>
        new()
        {
            SunAzimuth = 38,
            SunHeight = 20,
            SunLight = new Vector3(3.2f, 2.1f, 1.25f),
            SkyTop = Light(0x2B3346),
            SkyMiddle = Light(0x5A5F72),
            Haze = Light(0xC08868),
            HazeAtSun = Light(0xFFCB8A),
            AmbientAbove = new Vector3(0.38f, 0.4f, 0.5f),
            AmbientBelow = new Vector3(0.34f, 0.17f, 0.11f),
            CloudLight = Light(0xB9A79E),
            CloudDark = Light(0x383B4C),
            Clouds = 0.72f,
            Storm = 0.65f,
            HazeDensity = 0.00065f,
            SunDisc = 0.6f,
        };

    /// <summary>
    /// Height of the ground at a point: gentle hills with a steep step up to a plateau. Noise 0.5
    /// gives 30, noise 0.6 gives 36 + 0.36 * 80 = 64.8, and noise 0.7 gives 42 + 80 = 122.
    /// </summary>
    private static float Terraces(float x, float z)
    {
        // The step begins at noise 0.56 and is complete about 0.11 higher, where the clamp ends
        // it. A factor above 9 makes the cliffs steeper, and 80 is their height.
        float height = Noise.Layered(x * 0.0026f + 2, z * 0.0026f + 8, 4);
        return height * 60 + Scalars.Clamp01((height - 0.56f) * 9) * 80;
    }
}
