using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>What a camera sees, and how much of it.</summary>
public static class CameraExtensions
{
    /// <param name="normPadding">So much beyond each edge counts, too, in sizes of the view.</param>
    public static bool IsInView(this Camera camera, Vector3 worldPoint, float normPadding = 0)
    {
        var seen = camera.WorldToViewport(worldPoint);
        return seen.Z > 0
            && MathHelper.IsInOpenRange(seen.X, -normPadding, 1 + normPadding)
            && MathHelper.IsInOpenRange(seen.Y, -normPadding, 1 + normPadding);
    }

    /// <param name="normBorder">So much within each edge doesn't count.</param>
    public static bool IsPointInFrustrum(this Camera camera, Vector3 point, float normBorder) => camera.IsInView(point, -normBorder);

    /// <summary>The area of the screen that a box covers, in pixels from the lower left; z is the distance along the view.</summary>
    public static Bounds WorldToScreenBounds(this Camera camera, Bounds bounds)
    {
        var centre = camera.WorldToScreen(bounds.Centre);
        var (min, max) = (centre, centre);
        bounds.ForEachCorner(corner =>
        {
            var seen = camera.WorldToScreen(corner);
            (min, max) = (Vector3.Min(min, seen), Vector3.Max(max, seen));
        });
        return Bounds.FromCorners(min, max);
    }

    /// <summary>The point of a plane that is seen there; false if the plane is behind, or seen from its edge.</summary>
    /// <param name="viewPos">0 to 1 across the view, from the lower left.</param>
    public static bool ViewToWorldPositionOnPlane(this Camera? camera, Vector2 viewPos, Plane worldPlane, out Vector3 worldPos)
    {
        worldPos = default;
        return camera.OrNone() is { } seeing && seeing.ViewportRay(viewPos).TryHit(worldPlane.Normal * -worldPlane.D, worldPlane.Normal, out worldPos);
    }

    /// <summary>How much of the world is as wide as the view, as far away as the target.</summary>
    public static float GetHorizontalViewportSize(this Camera camera, Vector3 target) =>
        2 * Vector3.Distance(camera.Transform.Position, target) * Camera.SlopeOf(camera.FieldOfView) * camera.Aspect;

    /// <summary>The field of view with which so much of the world is as wide as the view there.</summary>
    public static float GetFovToAchieveHorizontalViewportSize(this Camera camera, Vector3 target, float horizontalViewportSize) =>
        Camera.FieldOfViewFor(horizontalViewportSize / camera.Aspect, Vector3.Distance(camera.Transform.Position, target));
}
