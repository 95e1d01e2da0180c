using System.Numerics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>What happens to the finished 3D picture. Game code changes it, the renderer reads it.</summary>
public static class ViewEffects
{
    public const float UsualShadowDistance = 130;

    static ViewEffects()
    {
        Reset();
        StaticState.OnReset(Reset);
    }

    /// <summary>0 to 1: how much the picture streaks away from the vanishing point.</summary>
    public static float SpeedBlur { get; set; }

    /// <summary>Where the road ends, 0 to 1 from the lower left of the view.</summary>
    public static Vector2 VanishingPoint { get; set; }

    /// <summary>The point in the view that stays sharp, with its radius as the third number.</summary>
    public static Vector3 SharpSpot { get; set; }

    public static float Vignette { get; set; }

    /// <summary>How much of its light a place has; what glows and the sky keep theirs.</summary>
    public static float Daylight { get; set; }

    /// <summary>Distance from the camera up to which shadows are drawn. The nearer it is, the finer they are.</summary>
    public static float ShadowDistance { get; set; }

    private static void Reset()
    {
        SpeedBlur = 0;
        VanishingPoint = new Vector2(0.5f);
        SharpSpot = default;
        Vignette = 0.25f;
        Daylight = 1;
        ShadowDistance = UsualShadowDistance;
    }
}
