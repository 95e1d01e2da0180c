/*
 * Finds the waypoint of a road that the pointer is on, and shows what there is to know about it.
 * FindPressed turns the pointer into a ray and gives the index of a waypoint, or null; Describe
 * takes such an index. It first collects its lines of text from helpers, of which those named Show
 * also draw into the scene, and then places the lines below each other. A helper with nothing to
 * tell returns an empty string.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Tells all about the waypoint at which a road is pressed.</summary>
internal static partial class TrackLines
{
    private const float LineHeight = 32;
    private const float EarthGravity = 9.81f;
    private const float SegmentLength = 5;
    private const int SegmentsBetweenArrows = 4;

    /// <summary>
    /// Used again by each call of DescribeShips, so its content counts only right after the
    /// register has filled it.
    /// </summary>
    private static readonly List<ActorLogicShip> _shipsHere = [];
    private static readonly Color StretchColor = Color.White;

    /// <summary>
    /// Keeps the waypoint whose line from edge to edge is met nearest along the ray, and returns
    /// null if none is met within Reach.
    /// </summary>
    private static int? FindPressed(TrackPath path, Camera camera)
    {
        // Turns pixels of the window into a share of the camera's own part of it. If that part is
        // the right half, a pointer at 0.75 of the width gives (0.75 - 0.5) / 0.5 = 0.5.
        var pressed = (Pointer.Position / new Vector2(Screen.Width, Screen.Height) - camera.ViewArea.Min) / camera.ViewArea.Size;
        var ray = camera.ViewportRay(pressed);
        int? nearest = null;
        float nearestDistance = Reach;
        for (int i = 0; i < path.WayPoints.Count; i++)
        {
            var point = path.WayPoints[i];
            var across = point.PosEdgeRight - point.PosEdgeLeft;
            // The ray must come closest to the line across the road between its two edges, in
            // front of the camera, and nearer than the best so far. That alone would also accept
            // rays that pass far above or beside the line, so the ray must also hit the road's
            // plane, and not too far before or behind the waypoint.
            bool isPressed =
                Lines.TryFindNearest(ray.Origin, ray.Direction, point.PosEdgeLeft, across, out float away, out float share)
                && Maths.IsInClosedRange(share, 0, 1)
                && away > 0
                && away < nearestDistance
                && camera.ViewToWorldPositionOnPlane(pressed, PlaceOf(point).ToWorldPlane(new Plane(Vector3.UnitY, 0)), out var hit)
                && MathF.Abs(Vector3.Dot(hit - point.Position, point.DirForward)) < Vector3.Distance(point.Position, path.GetMiddle(i + 1));
            if (isPressed)
                (nearest, nearestDistance) = (i, away);
        }
        return nearest;
    }

    /// <summary>Marks a waypoint, and tells all about it in lines of text below each other.</summary>
    private static void Describe(TrackPath path, int index, Camera camera)
    {
        var point = path.WayPoints[index];
        var color = ColorOf(path.Type);
        DrawSection(path, point.CameraTrackSectionId);
        DrawBlock(path, index, color.WithAlpha(SectionAlpha));
        // How many units the picture is wide at the waypoint's distance. The height of a line of
        // text is derived from it.
        float pictureWidth = camera.GetHorizontalViewportSize(point.Position);
        string[] lines =
        [
            $"{index}   {point.Width:0} u wide, the picture {pictureWidth:0} u",
            ShowBend(path, index) + ShowSlope(point),
            DescribeBestLine(point),
            ShowWayOfPlayer(path, index),
            DescribeShips(point),
        ];
        // Texts are as high as they are seen at this place.
        float lineHeight = pictureWidth * LineHeight * Canvas.WindowScale / (Screen.Width * camera.ViewArea.Width);
        // An empty text is skipped but keeps its place, so the others don't jump when one comes or
        // goes. With a picture of 200 units on 1600 pixels, a camera that fills the window and a
        // window scale of 1, lines are 200 * 32 / 1600 = 4 units apart.
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Length > 0)
                DebugFloatingText.Draw(lines[i], camera, point.Position, new Vector3(0, -i * lineHeight, 0), color);
    }

    /// <summary>Draws a line to the middle of the bend, and tells how fast wheels could drive there.</summary>
    private static string ShowBend(TrackPath path, int index)
    {
        var (place, next, afterNext) = (PlaceAt(index), PlaceAt(index + 1), PlaceAt(index + 2));
        float bend = Bends.FindRadius(place, next.Position);
        // Without a finite radius there is no centre to draw a line to, so this has to come before
        // FindCentre.
        if (!float.IsFinite(bend))
            return "straight";
        DebugDraw.DrawLine(place.Position, Bends.FindCentre(place, next.Position), ColorOf(path.Type).WithAlpha(0.5f));
        // Wheels brake as well as they steer, and the next bend may be narrower.
        float speedThere = Bends.FindHighestSpeed(Bends.FindRadius(next, afterNext.Position), grip: 1, EarthGravity);
        // The speed at the next waypoint goes in as a limit, so a wide bend before a narrow one
        // can show less than it would allow by itself.
        float speed = Bends.FindHighestSpeed(place, next.Position, speedThere, grip: 1, deceleration: EarthGravity, EarthGravity);
        return $"bend {bend:0} u, {speed:0} u/s on wheels";

        // Wraps around, so that on a loop of 100 waypoints index 99 is measured with 99, 0 and 1.
        SimpleTransform PlaceAt(int number) => PlaceOf(path.WayPoints[number % path.WayPoints.Count]);
    }

    /// <summary>Draws an arrow up the slope, if there is one.</summary>
    private static string ShowSlope(WayPoint point)
    {
        var uphill = VectorExtensions.GetUphillVector(point.UpNormal);
        // A zero vector gives the arrow no direction to look in.
        if (uphill == Vector3.Zero)
            return "";
        var tip = point.Position + uphill * ArrowSize * 3;
        DebugDraw.DrawLine(point.Position, tip, StretchColor);
        DebugDraw.DrawArrow(tip, Rotations.Look(uphill, point.UpNormal), ArrowSize, StretchColor);
        // The height of a vector of length one is the sine of its slope: 0.5 gives 30 degrees.
        return $"   slope {float.RadiansToDegrees(MathF.Asin(uphill.Y)):0} degrees";
    }

    /// <summary>
    /// Measures the offset along the waypoint's right, so "+3" is a best line three units to the
    /// right of the middle, and "-3" one to the left.
    /// </summary>
    private static string DescribeBestLine(WayPoint point) =>
        TrackPath.FindClosestTrackPath(point.Position, [PathType.RacingLineOptimal], out float pos).OrNone() is { } line
            ? $"best line {Vector3.Dot(line.EvaluatePosition(pos) - point.Position, point.Right):+0;-0;0} u aside"
            : "";

    /// <summary>Draws the way between the player's ship and the waypoint, if the ship flies on the same path.</summary>
    private static string ShowWayOfPlayer(TrackPath path, int index)
    {
        if (ActorRegister.GetPlayerShip().OrNone() is not { } player || player.TrackPathCurrent != path)
            return "";
        // The index is a position in the path's native units. It becomes a distance here, to be
        // compared with the ship's.
        float there = path.FromPathNativeUnits(index, PositionUnits.Distance);
        // The sign tells the side, and picks the direction below, so that the line drawn is the
        // same way as the one told.
        float way = path.GetShortestDistanceBetween(player.DistTrackSpline, there, signed: true);
        DrawStretch(path, player.DistTrackSpline, there, way >= 0 ? Direction.Forward : Direction.Reverse);
        float narrowestBend = Bends.FindRadius(player.Speed, grip: 1, EarthGravity);
        return $"{MathF.Abs(way):0} u {(way < 0 ? "behind" : "ahead")}, at that speed wheels need bends of {narrowestBend:0} u";
    }

    /// <summary>
    /// Names the ships around the waypoint; only if there are none does it tell the distance to the
    /// nearest, and nothing if there is no ship at all.
    /// </summary>
    private static string DescribeShips(WayPoint point) =>
        ActorRegister.GetAllShipsUsingWayPoint(point, _shipsHere, buffer: WaypointsBetweenNumbers / 2)
            ? string.Join(", ", _shipsHere.Select(static ship => ship.Name.Replace(SceneObject.CopySuffix, "")))
        : ActorRegister.GetDistanceToNearestShip(point.Position) is var away and < Maths.InfiniteDistance ? $"next ship {away:0} u away"
        : "";

    /// <summary>
    /// Draws a stretch with arrows along its direction, which may be against the track's. On an open road there may be no such
    /// stretch.
    /// </summary>
    private static void DrawStretch(TrackPath path, float from, float to, Direction direction)
    {
        float length = path.GetDistanceBetween(from, to, direction);
        if (length >= Maths.InfiniteDistance)
            return;
        // The way counts up from zero in both directions, and the last step is cut short: 12 units
        // give 0 to 5, 5 to 10 and 10 to 12.
        for (float way = 0; way < length; way += SegmentLength)
        {
            var (start, end) = (PlaceAt(way), PlaceAt(MathF.Min(way + SegmentLength, length)));
            DebugDraw.DrawLine(start.Translation, end.Translation, StretchColor);
            // Arrows stand at 20, 40 and so on, but not at the start. The remainder is exact,
            // because the way grows in whole fives.
            if (way == 0 || way % (SegmentLength * SegmentsBetweenArrows) != 0)
                continue;
            // The tangent follows the track, so the direction's number serves as a sign that turns
            // it around for the way back.
            var ahead = path.EvaluateTangentAtUnit(DistanceAt(way), PositionUnits.Distance) * (int)direction;
            DebugDraw.DrawArrow(start.Translation, Rotations.Look(ahead, start.Up()), ArrowSize, StretchColor);
        }

        // The sum may run past the start or end of a loop, so it is brought back into the path's
        // range before use.
        float DistanceAt(float way) => path.StandardizePathDistance(from + way * (int)direction);

        Matrix4x4 PlaceAt(float way) => path.GetMatrixAtPos(DistanceAt(way), PositionUnits.Distance);
    }
}
