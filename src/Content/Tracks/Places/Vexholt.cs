/*
 * Holds the values of one track and the plan of its road. Initialising the class makes Design,
 * which calls Plan and Air at once but keeps the ground, scenery and landmark as functions for
 * later. Plan starts at height 42 and comes back to it in its last bend, and its right and left
 * turns cancel out to 0 degrees, so a lap ends in the direction in which it began. Keep both
 * balances when changing a piece.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.TrackDesign;
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Green hills, slate towers and a sea that is mostly rain.</summary>
internal static class Vexholt
{
    private static readonly Color Cyan = Color.Hex(0x02DFF9);

    /// <summary>
    /// Members that are not set here, such as Road, Wall and NearestThing, keep the defaults of
    /// TrackDesign. Running sums of the shares are 78, 86, 89, 97 and 100. A roll of 87 means the
    /// turbine, which needs more than 28 metres; with 20 the tower stands there instead, and with
    /// 10 the last tree. That second tree entry is therefore also the fallback and has to stay
    /// last, without a Room. Land rises from the sea where the noise exceeds 0.46: at 0.56 it is 26
    /// metres high.
    /// </summary>
    public static TrackDesign Design { get; } =
        new(TrackId.VEXHOLT, Color.Hex(0x19D3FF), Air())
        {
            Plan = Plan(),
            Seed = 11,
            OnMap = new Vector2(250, 540),
            LandOnMap = Color.Hex(0x4BE695),
            Ground = (x, z) => (Noise.Layered(x * 0.0024f + 3, z * 0.0024f + 9) - 0.46f) * 260,
            Low = Color.Hex(0x6FA03C),
            Steep = Color.Hex(0x77808A),
            Water = 0,
            WaterColor = Color.Hex(0x1E6A8E),
            Shore = Color.Hex(0xD9CFA6),
            LitWindows = 0.04f,
            Things = 1300,
            Scenery =
            [
                new(78, spot => spot.Tree(Color.Hex(0x5C9440))),
                new(8, spot => spot.Rock(spot.Between(2, 8), Color.Hex(0x7C8694))),
                new(3, spot => spot.Turbine(44), Room: 28),
                new(8, spot => spot.Tower(spot.Between(6, 12), spot.Between(26, 96), Color.Hex(0xC3CEDD), Cyan), Room: 12),
                new(3, spot => spot.Tree(Color.Hex(0x8DAE3E))),
            ],
            Landmark = spot => spot.Lighthouse(70, Color.Hex(0xF4F6FA), Color.Hex(0xD80F24)),
        };

    /// <summary>From the harbour up into wet green hills and back down through the slate town.</summary>
    private static TrackPlan Plan() =>
        new TrackPlan(height: 42, width: 40)
            .On(Stretch.Straight)
            .Ahead(1060, wide: 46)
            .On(Stretch.Bend)
            .Right(100, 280)
            .On(Stretch.S)
            .Left(70, 200)
            .Right(90, 200)
            .On(Stretch.Slope)
            .Ahead(400, to: 100)
            .Right(60, 200, to: 110)
            .On(Stretch.Jump)
            .Ahead(200, to: 132)
            .Ahead(110, to: 124, with: Gap)
            .Ahead(200, to: 96)
            .On(Stretch.Hairpin)
            .Right(180, 85, with: Tight)
            .Left(90, 150)
            .On(Stretch.Slalom)
            .Left(35, 150)
            .Right(70, 150, with: Tight)
            .Left(70, 150, with: Tight)
            .Right(70, 150, with: Tight)
            .Left(35, 150)
            .On(Stretch.Bottleneck)
            .Left(90, 150)
            .Ahead(460, wide: 30, with: Roof)
            .On(Stretch.Loop)
            .Left(150, 150, to: 78)
            .Left(90, 150, to: 64, with: Magnets)
            .Left(120, 150, to: 46)
            .On(Stretch.Chicane)
            .Left(40, 110, with: Tight)
            .Right(40, 110, with: Tight)
            .Right(180, 110, to: 42)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 240)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 240, after: 50)
            .Past(Gap, "Bridge", aside: -62, behind: 110, meets: 260);

    /// <summary>
    /// Colours within the range of a hex value go through Light; sunlight and ambient light are
    /// given as vectors, which lets the sun go up to 3.
    /// </summary>
    private static Atmosphere Air() =>
        new()
        {
            SunAzimuth = 62,
            SunHeight = 27,
            SunLight = new Vector3(3, 2.55f, 2),
            SkyTop = Light(0x1F6FD0),
            SkyMiddle = Light(0x67B4EE),
            Haze = Light(0xBFDDF0),
            HazeAtSun = Light(0xFFEBC4),
            AmbientAbove = new Vector3(0.5f, 0.66f, 0.92f),
            AmbientBelow = new Vector3(0.24f, 0.27f, 0.2f),
            CloudLight = Light(0xFFFFFF),
            CloudDark = Light(0xA9BFD6),
            Clouds = 0.6f,
            HazeDensity = 0.00055f,
        };
}
