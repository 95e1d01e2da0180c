using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>The light for pictures of models.</summary>
public static class Studio
{
    public static Atmosphere Light { get; } =
        new()
        {
            SunAzimuth = 145,
            SunHeight = 48,
            SunLight = new Vector3(2.9f, 2.7f, 2.5f),
            AmbientAbove = new Vector3(0.55f, 0.68f, 0.95f),
            AmbientBelow = new Vector3(0.30f, 0.26f, 0.34f),
            Haze = new Vector3(0.75f, 0.84f, 0.95f),
            Clouds = 0.35f,
            Exposure = 0.62f,
            HazeDensity = 0,
            IsIndoors = true,
        };

    /// <summary>The light for models that the player turns. It comes over the left shoulder.</summary>
    public static Atmosphere Turntable { get; } = Light with { SunAzimuth = 225, SunHeight = 45 };
}
