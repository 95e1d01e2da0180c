using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.PlaceDesign;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>White houses, red roofs and a road across the lagoon.</summary>
internal static class Torvenna
{
    private static readonly Color Plaster = Color.Hex(0xFFF1DC);
    private static readonly Color Verdigris = Color.Hex(0x2BA39A);

    public static PlaceDesign Design { get; } =
        new("TORVENNA", Color.Hex(0xFFC02E), Air())
        {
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
