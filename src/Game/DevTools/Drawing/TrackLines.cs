using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>
/// The paths near the camera with their racing lines, and waypoints as wide as the track there. A colour of their own tells the
/// camera's sections. A press on a road tells more about the waypoint there.
/// </summary>
internal static class TrackLines
{
    private const float Reach = 350;
    private const float ReachOfNumbers = 150;
    private const int WaypointsBetweenNumbers = 10;
    private const float ArrowSize = 2.5f;

    /// <summary>Those that are only tried lie above the road's own lines.</summary>
    private const float HeightOfWays = 2;

    private static readonly Color PathColor = Color.Hex(0xFFFA53);
    private static readonly Color RacingLineColor = Color.Hex(0xFF4FD8);

    public static void Draw(Camera camera)
    {
        foreach (var path in TrackManager.ChallengePath.OrNone() is { } route ? [route] : TrackManager.Roads)
            Draw(path, camera);
    }

    public static void DrawEdges(TrackPath path, Color colour)
    {
        for (int i = path.IsLoop ? 0 : 1; i < path.WayPoints.Count; i++)
        {
            var (from, to) = (path.WayPoints[(i + path.IndexWpMax) % path.WayPoints.Count], path.WayPoints[i]);
            DebugDraw.DrawLine(Above(from.PosEdgeLeft), Above(to.PosEdgeLeft), colour);
            DebugDraw.DrawLine(Above(from.PosEdgeRight), Above(to.PosEdgeRight), colour);
        }
    }

    /// <summary>Which way a path leads, where its up is, and where the best racing line passes.</summary>
    public static void DrawDirections(TrackPath path, Color colour)
    {
        for (int i = 0; i < path.WayPoints.Count; i += WaypointsBetweenNumbers)
        {
            var point = path.WayPoints[i];
            DebugDraw.DrawArrow(Above(point.Position), Rotations.Look(point.DirForward, point.UpNormal), ArrowSize * 2, colour);
            DebugDraw.DrawLine(Above(point.Position), Above(point.Position + point.UpNormal * 6), colour);
            DebugDraw.DrawStar(Above(point.PosRacingLines[(int)PathType.RacingLineOptimal]), radius: 1, RacingLineColor);
        }
    }

    public static void Mark(WayPoint point, string text, Color colour) => DebugDraw.DrawText(Above(point.Position), text, colour);

    private static Vector3 Above(Vector3 place) => place + Vector3.UnitY * HeightOfWays;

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
            {
                DebugDraw.DrawLine(point.Position, path.WayPoints[(i + 1) % count].Position, PathColor);
                DebugDraw.DrawLine(path.GetMiddle(i), path.GetMiddle(i + 1), PathColor.WithAlpha(0.3f));
                foreach (var line in RacingLines.Of(path))
                    DebugDraw.DrawLine(line.WayPoints[i].Position, line.WayPoints[(i + 1) % count].Position, RacingLineColor.WithAlpha(line.Type == PathType.RacingLineOptimal ? 1 : 0.3f));
            }
            DebugDraw.DrawLine(point.PosEdgeLeft, point.PosEdgeRight, ColorOf(point.CameraTrackSectionId).WithAlpha(0.6f));
            if (i % WaypointsBetweenNumbers != 0)
                continue;
            DebugDraw.DrawArrow(point.Position, Rotations.Look(point.DirForward, point.UpNormal), ArrowSize, PathColor);
            if (distance < ReachOfNumbers)
                DebugDraw.DrawText(point.Position, $"{i}", PathColor);
        }
        if (Pointer.IsHeld && FindPressed(path, camera) is { } pressed)
            Describe(path, pressed);
    }

    private static int? FindPressed(TrackPath path, Camera camera)
    {
        var ray = camera.ViewportRay((Pointer.Position / new Vector2(Screen.Width, Screen.Height) - camera.ViewArea.Min) / camera.ViewArea.Size);
        int? nearest = null;
        float nearestDistance = Reach;
        for (int i = 0; i < path.WayPoints.Count; i++)
        {
            var point = path.WayPoints[i];
            var across = point.PosEdgeRight - point.PosEdgeLeft;
            bool isPressed =
                Lines.TryFindNearest(ray.Origin, ray.Direction, point.PosEdgeLeft, across, out float away, out float share)
                && share is >= 0 and <= 1
                && away > 0
                && away < nearestDistance
                && ray.TryHit(point.Position, point.UpNormal, out var hit)
                && MathF.Abs(Vector3.Dot(hit - point.Position, point.DirForward)) < Vector3.Distance(point.Position, path.GetMiddle(i + 1));
            if (isPressed)
                (nearest, nearestDistance) = (i, away);
        }
        return nearest;
    }

    private static void Describe(TrackPath path, int index)
    {
        var (point, next) = (path.WayPoints[index], path.WayPoints[(index + 1) % path.WayPoints.Count]);
        DebugDraw.DrawQuad(point.PosEdgeLeft, next.PosEdgeLeft, next.PosEdgeRight, point.PosEdgeRight, PathColor.WithAlpha(0.45f));
        string ahead = "";
        if (ActorDataShip.GetPlayerShip().OrNone() is { } player && player.TrackPathCurrent == path)
            ahead = $"   {path.GetDistanceBetween(player.DistTrackSpline, path.FromPathNativeUnits(index, PositionUnits.Distance), isForward: true):0} u ahead";
        string aside = "";
        if (TrackPath.FindClosestTrackPath(point.Position, [PathType.RacingLineOptimal], out float pos).OrNone() is { } line)
            aside = $"   best line {Vector3.Dot(line.EvaluatePosition(pos) - point.Position, point.Right):+0;-0;0} u aside";
        float bend = Lines.FindBendRadius(point.Position, point.DirForward, next.Position);
        DebugDraw.DrawText(point.Position, $"{index}   {point.Width:0} u wide   bend {bend:0} u{aside}{ahead}", PathColor);
    }

    private static Color ColorOf(int section) => section == WayPoint.NoCameraSection ? PathColor : GlobalDefines.TrackSectionIdToColor(section);
}
