using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Finds out what a camera sees and how large it appears, and chooses the one that the window shows.</summary>
public static class CameraExtensions
{
    /// <param name="normPadding">How far beyond each edge a point still counts, in sizes of the view.</param>
    public static bool IsInView(this Camera camera, Vector3 worldPoint, float normPadding = 0)
    {
        var seen = camera.WorldToViewport(worldPoint);
        return seen.Z > 0
            && Maths.IsInOpenRange(seen.X, -normPadding, 1 + normPadding)
            && Maths.IsInOpenRange(seen.Y, -normPadding, 1 + normPadding);
    }

    /// <param name="normBorder">How far within each edge a point doesn't count yet, in sizes of the view.</param>
    public static bool IsPointInFrustrum(this Camera camera, Vector3 point, float normBorder) => camera.IsInView(point, -normBorder);

    /// <summary>
    /// Whether the pixel at which a point shows lies in the window, its edges included. A point behind the camera has such a pixel, too.
    /// Without a camera there is none.
    /// </summary>
    public static bool IsOnScreen(this Vector3 worldPos, Camera? camera)
    {
        if (!camera)
            return false;
        var seen = camera.WorldToScreen(worldPos);
        return Maths.IsInClosedRange(seen.X, 0, Screen.Width) && Maths.IsInClosedRange(seen.Y, 0, Screen.Height);
    }

    /// <summary>Whether any part of a box lies in what the camera sees. One just outside of a corner may count, too.</summary>
    public static bool AreBoundsInView(this Camera camera, Bounds bounds)
    {
        var toView = camera.View * camera.Projection;
        var (x, y, depth, size) = (Column(0), Column(1), Column(2), Column(3));
        foreach (var edge in (ReadOnlySpan<Vector4>)[size + x, size - x, size + y, size - y, depth, size - depth])
        {
            var plane = new Plane(edge);
            if (Plane.DotCoordinate(plane, bounds.Centre) + Boxes.ExtentInDirection(bounds.HalfSize, plane.Normal) < 0)
                return false;
        }
        return true;

        Vector4 Column(int index) => new(toView[0, index], toView[1, index], toView[2, index], toView[3, index]);
    }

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

    /// <summary>
    /// Finds the point of a plane that is seen at a place of the view. False if the plane is behind the camera, or seen from its
    /// edge.
    /// </summary>
    /// <param name="viewPos">From 0 to 1 across the view, beginning at the lower left.</param>
    public static bool ViewToWorldPositionOnPlane(this Camera? camera, Vector2 viewPos, Plane worldPlane, out Vector3 worldPos)
    {
        worldPos = default;
        return camera.OrNone() is { } seeing
            && seeing.ViewportRay(viewPos).TryHit(worldPlane.Normal * -worldPlane.D, worldPlane.Normal, out worldPos);
    }

    /// <summary>The width that the view shows at the target's distance.</summary>
    public static float GetHorizontalViewportSize(this Camera camera, Vector3 target) =>
        2 * Vector3.Distance(camera.Transform.Position, target) * Camera.SlopeOf(camera.FieldOfView) * camera.Aspect;

    /// <summary>The field of view that shows so much width at the target's distance.</summary>
    public static float GetFovToAchieveHorizontalViewportSize(this Camera camera, Vector3 target, float horizontalViewportSize) =>
        Camera.FieldOfViewFor(horizontalViewportSize / camera.Aspect, Vector3.Distance(camera.Transform.Position, target));

    /// <summary>Switches the camera off and on, so that it draws last of its depth and the window shows what it sees.</summary>
    public static void ShowInGameWindow(this Camera camera)
    {
        camera.IsEnabled = false;
        camera.IsEnabled = true;
    }
}
