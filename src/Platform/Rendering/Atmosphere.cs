using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Sky, sun and air of a place. The renderer bakes the sky once whenever <see cref="Current"/> changes.</summary>
public sealed record Atmosphere
{
    static Atmosphere() => StaticState.OnReset(() => Current = new Atmosphere());

    /// <summary>The sky and air that all cameras show that have none of their own.</summary>
    public static Atmosphere Current { get; set; } = new();

    /// <summary>Direction of the sun in degrees: the azimuth from the z axis towards x, the height above the horizon.</summary>
    public float SunAzimuth { get; init; } = 40;
    public float SunHeight { get; init; } = 28;

    public Vector3 SunLight { get; init; } = new(2.6f, 2.2f, 1.7f);
    public Vector3 SkyTop { get; init; } = new(0.10f, 0.30f, 0.66f);
    public Vector3 SkyMiddle { get; init; } = new(0.35f, 0.62f, 0.90f);
    public Vector3 Haze { get; init; } = new(0.70f, 0.82f, 0.92f);
    public Vector3 HazeAtSun { get; init; } = new(1, 0.92f, 0.76f);
    public Vector3 AmbientAbove { get; init; } = new(0.46f, 0.60f, 0.85f);
    public Vector3 AmbientBelow { get; init; } = new(0.22f, 0.22f, 0.22f);
    public Vector3 CloudLight { get; init; } = new(1, 0.98f, 0.95f);
    public Vector3 CloudDark { get; init; } = new(0.62f, 0.70f, 0.80f);
    public float HazeDensity { get; init; } = 0.0013f;
    public float HazeHeight { get; init; } = 5;
    public float Clouds { get; init; } = 0.5f;
    public float Aurora { get; init; }
    public float Storm { get; init; }
    public float Stars { get; init; }

    /// <summary>The sky itself isn't seen, but only mirrored by things.</summary>
    public bool IsIndoors { get; init; }

    public float SunDisc { get; init; } = 1;
    public float SunSize { get; init; } = 1.6f;
    public float Bloom { get; init; } = 0.8f;
    public float Exposure { get; init; } = 0.72f;

    public Vector3 ToSun => Vector3.Transform(Vector3.UnitZ, Rotations.Euler(-SunHeight, SunAzimuth, 0));
}
