using System.Numerics;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Content.Tracks.Places.PlaceDesign;

namespace Quennarvolt.Content.Tracks.Places;

/// <summary>Green hills, slate towers and a sea that is mostly rain.</summary>
internal static class Vexholt
{
    private static readonly Color Cyan = Color.Hex(0x02DFF9);

    public static PlaceDesign Design { get; } =
        new("VEXHOLT", Color.Hex(0x19D3FF), Air())
        {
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
