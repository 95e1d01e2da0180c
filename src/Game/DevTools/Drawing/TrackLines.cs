using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>The paths near the camera, with waypoints as wide as the track there. A colour of their own tells the camera's sections.</summary>
internal static class TrackLines
{
    private const float Reach = 350;
    private const float ReachOfNumbers = 150;
    private const int WaypointsBetweenNumbers = 10;

    private static readonly Color PathColor = Color.Hex(0xFFFA53);

    public static void Draw(Camera camera)
    {
        foreach (var path in TrackManager.ChallengePath.OrNone() is { } route ? [route] : TrackManager.Roads)
            Draw(path, camera);
    }

    private static void Draw(TrackPath path, Camera camera)
    {
        int count = path.WayPoints.Count;
        for (int i = 0; i < count; i++)
        {
            var point = path.WayPoints[i];
            float distance = Vector3.Distance(point.Position, camera.Transform.Position);
            if (distance > Reach)
                continue;
            if (i + 1 < count || path.IsLoop)
                DebugDraw.DrawLine(point.Position, path.WayPoints[(i + 1) % count].Position, PathColor);
            DebugDraw.DrawLine(point.PosEdgeLeft, point.PosEdgeRight, ColorOf(point.CameraTrackSectionId).WithAlpha(0.6f));
            if (i % WaypointsBetweenNumbers == 0 && distance < ReachOfNumbers)
                DebugDraw.DrawText(point.Position, $"{i}", PathColor);
        }
    }

    private static Color ColorOf(int section) => section == WayPoint.NoCameraSection ? PathColor : GlobalDefines.TrackSectionIdToColor(section);
}
