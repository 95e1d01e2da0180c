/*
 * Describes one track as data: colours, ground, scenery, landmark, road plan and air. Design is
 * made once, when the class is initialised, and calls Plan and Air on the way; the ground, scenery
 * and landmark are lambdas that run later, so sizes are drawn anew for each thing. Plan is a chain
 * in driving order, where On names the stretch for the pieces after it. Its turns add up to 720
 * degrees, right counted as positive, and its height returns to 34, so a change to one bend or
 * slope needs another to balance it.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.TrackDesign;
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>White houses, red roofs and a road across the lagoon.</summary>
internal static class Torvenna
{
    /// <summary>
    /// Read only inside the scenery and landmark lambdas, after initialisation. A colour used
    /// directly in Design's initialiser would have to be declared above it.
    /// </summary>
    private static readonly Color Plaster = Color.Hex(0xFFF1DC);
    private static readonly Color Verdigris = Color.Hex(0x2BA39A);

    /// <summary>
    /// The shares add up to 100, and their order matters: AddOneOf takes the first kind whose
    /// running sum exceeds the roll and whose Room is smaller than the spot's. A roll of 77 means
    /// the domed hall, but with only 10 metres of room it falls through to the round tower. The
    /// tree comes last and asks for no room, so it catches what is left. The ground meets the sea
    /// at 0 where the noise is 0.42; noise of 0.52 gives 17 metres.
    /// </summary>
    public static TrackDesign Design { get; } =
        new(TrackId.TORVENNA, Color.Hex(0xFFC02E), Air())
        {
            Plan = Plan(),
            Seed = 21,
            OnMap = new Vector2(1010, 595),
            LandOnMap = Color.Hex(0xFF9A6A),
            Road = Color.Hex(0x343239),
            Wall = Color.Hex(0xFFF4E2),
            Frame = Color.Hex(0x5B3A34),
            Underside = Color.Hex(0xB79C84),
            Ground = (x, z) => (Noise.Layered(x * 0.0022f + 1, z * 0.0022f + 4, 4) - 0.42f) * 170,
            Low = Color.Hex(0xA9A05A),
            Steep = Color.Hex(0xB09478),
            Water = 0,
            WaterColor = Color.Hex(0x1B7C92),
            Shore = Color.Hex(0xEBD7A8),
            LitWindows = 0.05f,
            WindowWidth = 0.3f,
            Things = 1500,
            NearestThing = 32,
            FarthestThing = 600,
            Scenery =
            [
                new(76, spot => spot.House(Plaster, Color.Hex(0xD0603A))),
                new(2, spot => spot.DomedHall(spot.Between(10, 18), Plaster, Verdigris), Room: 22),
                new(3, spot => spot.RoundTower(5, spot.Between(40, 80), Color.Hex(0xFFEBD0), Color.Hex(0xFFB020)), Room: 6),
                new(19, spot => spot.Tree(Color.Hex(0x4F7C3C))),
            ],
            Landmark = spot => spot.Cathedral(Plaster, Verdigris),
        };

    /// <summary>A long road across the lagoon, then narrow lanes, stairs and a bell tower.</summary>
    private static TrackPlan Plan() =>
        new TrackPlan(height: 34, width: 38)
            .On(Stretch.Straight)
            .Ahead(1100, wide: 46)
            .On(Stretch.Bend)
            .Right(180, 220)
            .On(Stretch.Slope)
            .Ahead(380, to: 86)
            .On(Stretch.Chicane)
            .Left(45, 110, with: Tight)
            .Right(45, 110, with: Tight)
            .On(Stretch.Bottleneck)
            .Ahead(300, wide: 30, with: Roof)
            .On(Stretch.Hairpin)
            .Left(180, 85, with: Tight)
            .On(Stretch.Slalom)
            .Right(32, 150)
            .Left(64, 150, with: Tight)
            .Right(64, 150, with: Tight)
            .Left(64, 150, with: Tight)
            .Right(32, 150)
            .On(Stretch.Loop)
            .Right(220, 150, to: 116)
            .Right(100, 150, to: 130, with: Magnets)
            .Right(220, 150, to: 160)
            .On(Stretch.Jump)
            .Ahead(200, to: 172)
            .Ahead(120, to: 156, with: Gap)
            .Ahead(230, to: 122)
            .On(Stretch.S)
            .Right(80, 180, to: 84)
            .Left(80, 180, to: 50)
            .Right(90, 160, to: 34)
            .Ahead(200)
            .Right(90, 200)
            .Beside(Stretch.Bend, "Terrace", aside: -80, swing: 280)
            .Past(Gap, "Bridge", aside: -62, before: 140, behind: 210, meets: 250)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 300, after: 260, before: 480);

    /// <summary>
    /// Sunlight is a plain vector because its red of 3.4 exceeds what a hex colour can hold.
    /// </summary>
    private static Atmosphere Air() =>
        new()
        {
            SunAzimuth = 48,
            SunHeight = 21,
            SunLight = new Vector3(3.4f, 2.4f, 1.45f),
            SkyTop = Light(0x2E78C4),
            SkyMiddle = Light(0x8FC3E0),
            Haze = Light(0xF0D3AE),
            HazeAtSun = Light(0xFFE0A0),
            AmbientAbove = new Vector3(0.52f, 0.58f, 0.78f),
            AmbientBelow = new Vector3(0.36f, 0.27f, 0.2f),
            CloudLight = Light(0xFFF3DE),
            CloudDark = Light(0xD8AE98),
            Clouds = 0.42f,
            HazeDensity = 0.0007f,
        };
}
