/*
 * Describes a desert city track as data: Design joins the road from Plan, the evening light from
 * Air, a noise function for the dunes and the scenery, whose high-rises come from HighRise. Plan
 * and Air run once, while Design is initialised; the delegates are handed over and work on the
 * Scenery spot they are given. The road starts and ends at height 60, and its right turns less its
 * left ones come to 720 degrees, which keeps the heading closed as well.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.TrackDesign;
using static Quennarvolt.Content.Tracks.RoadFeature;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>A city in the sand where the sun needs three hours to set.</summary>
internal static class Quormant
{
    private static readonly Color Orange = Color.Hex(0xFF9A3C);
    /// <summary>
    /// Has to stay above Design: static initialisers run in the order of the text, and Design reads
    /// this colour at once for StreetLight. Moved below, it would still hold its default value
    /// then. The lambdas read it only when called.
    /// </summary>
    private static readonly Color Evening = Color.Hex(0xFFC36B);
    private static readonly Color Pink = Color.Hex(0xFF008B);

    /// <summary>
    /// Ground samples the noise half as fast along z as along x, so the dunes are stretched to
    /// twice the length in z; the factor 45 sets their height. The first numbers add up to 100 in
    /// Scenery, where the house has 0, and again in Verge. HighRise is passed as a method group and
    /// asks for Room 8, the smallest width it draws.
    /// </summary>
    public static TrackDesign Design { get; } =
        new(TrackId.QUORMANT, Color.Hex(0xFF8A2A), Air())
        {
            Plan = Plan(),
            Seed = 5,
            OnMap = new Vector2(560, 585),
            LandOnMap = Color.Hex(0xFFC36B),
            Road = Color.Hex(0x2C2833),
            Frame = Color.Hex(0x33283C),
            Ground = (x, z) => Noise.Layered(x * 0.0034f, z * 0.0017f, 3) * 45,
            Low = Color.Hex(0xC98A58),
            Steep = Color.Hex(0x9E5E44),
            LitWindows = 0.3f,
            Things = 700,
            NearestThing = 38,
            Scenery =
            [
                new(80, HighRise, Room: 8),
                new(20, spot => spot.Rock(spot.Between(4, 12), Color.Hex(0xB87A52)), Room: 8),
                new(0, spot => spot.House(Color.Hex(0xDCB898), Color.Hex(0x8A5A4A))),
            ],
            StreetLight = Evening,
            Verge =
            [
                new(45, static spot => spot.Palm()),
                new(22, static spot => spot.ParkedShip()),
                new(33, static spot => spot.StreetLamp(Evening)),
            ],
            Landmark = spot => spot.SkyNeedle(300, Color.Hex(0xDCC7BE), Orange),
        };

    /// <summary>Square streets between towers: up to the roofs, over a balcony and down a lift shaft.</summary>
    private static TrackPlan Plan() =>
        new TrackPlan(height: 60, width: 38)
            .On(Stretch.Straight)
            .Ahead(950, wide: 48)
            .On(Stretch.Chicane)
            .Right(90, 110, with: Tight)
            .Left(90, 110, with: Tight)
            .On(Stretch.Bend)
            .Right(180, 250, to: 70)
            .On(Stretch.Slope)
            .Ahead(450, to: 140)
            .On(Stretch.Hairpin)
            .Left(180, 90, with: Tight)
            .On(Stretch.Jump)
            .Ahead(200, to: 164)
            .Ahead(120, to: 152, with: Gap)
            .Ahead(150, to: 130)
            .Right(90, 120)
            .Right(90, 120)
            .On(Stretch.Slalom)
            .Left(35, 150)
            .Right(70, 150, with: Tight)
            .Left(70, 150, with: Tight)
            .Right(70, 150, with: Tight)
            .Left(35, 150)
            .On(Stretch.Bottleneck)
            .Ahead(350, to: 112, wide: 30, with: Roof)
            .On(Stretch.Loop)
            .Right(180, 150, to: 90)
            .Right(90, 150, to: 78, with: Magnets)
            .Right(180, 150, to: 54)
            .On(Stretch.S)
            .Ahead(150)
            .Left(60, 160)
            .Right(120, 160)
            .Left(60, 160)
            .Ahead(150)
            .Right(90, 130, to: 60)
            .Beside(Stretch.Bend, "Terrace", aside: 80, swing: 300)
            .Past(Gap, "Bridge", aside: -62, behind: 120, meets: 330)
            .Beside(Stretch.S, "Ledge", aside: -62, swing: 300, after: 60, before: 240);

    /// <summary>
    /// With the sun at a height of 9, its light is orange, red being over three times as strong as
    /// blue. The violet AmbientAbove colours what the sun doesn't reach, so shadows contrast with
    /// the lit walls.
    /// </summary>
    private static Atmosphere Air() =>
        new()
        {
            SunAzimuth = 20,
            SunHeight = 9,
            SunLight = new Vector3(3, 1.55f, 0.85f),
            SkyTop = Light(0x1B1C52),
            SkyMiddle = Light(0x8A3F7E),
            Haze = Light(0xD97A62),
            HazeAtSun = Light(0xFFC36B),
            AmbientAbove = new Vector3(0.56f, 0.43f, 0.74f),
            AmbientBelow = new Vector3(0.3f, 0.18f, 0.18f),
            CloudLight = Light(0xFF9E6E),
            CloudDark = Light(0x6A3568),
            Clouds = 0.5f,
            Stars = 0.7f,
            HazeDensity = 0.0008f,
            Bloom = 1,
            SunSize = 6.5f,
        };

    /// <summary>A few reach far above the others.</summary>
    private static void HighRise(Scenery spot)
    {
        // The width never exceeds the room of the spot, even where a larger one was drawn.
        float width = MathF.Min(spot.Between(8, 18), spot.Room);
        // Multiplying two draws favours low values: heights lie between 40 and 270, but two
        // middling draws of 0.5 give just 40 + 57.5 = 97.5. Both draws must be high for a giant.
        float height = 40 + spot.Between(0, 1) * spot.Between(0, 1) * 230;
        var wall = Color.Lerp(Color.Hex(0xDCC7BE), Color.Hex(0x8A6E84), spot.Between(0, 1));
        // One roll in three picks pink windows, the others orange. Each call here takes numbers
        // from the spot, so reordering them changes which building a given random sequence yields.
        spot.Tower(width, height, wall, spot.Roll(3) == 0 ? Pink : Orange);
    }
}
