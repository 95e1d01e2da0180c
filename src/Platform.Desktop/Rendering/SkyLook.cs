using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>The part of an atmosphere that its baked sky shows. Atmospheres that only light things differently share a sky.</summary>
internal readonly record struct SkyLook(
    Vector3 ToSun,
    Vector3 Haze,
    Vector3 HazeAtSun,
    Vector3 SkyTop,
    Vector3 SkyMiddle,
    Vector3 CloudLight,
    Vector3 CloudDark,
    float Clouds,
    float Storm,
    float Aurora,
    float Stars,
    bool IsIndoors
)
{
    public static SkyLook Of(Atmosphere air) =>
        new(
            air.ToSun,
            air.Haze,
            air.HazeAtSun,
            air.SkyTop,
            air.SkyMiddle,
            air.CloudLight,
            air.CloudDark,
            air.Clouds,
            air.Storm,
            air.Aurora,
            air.Stars,
            air.IsIndoors
        );
}
