using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>
/// Shows the paths near the camera with their racing lines, and waypoints as wide as the track there. Colours show the camera's
/// sections. A press on a road tells more about the waypoint there, and fills the section to which it belongs.
/// </summary>
internal static class TrackLines
{
    private const float Reach = 350;
    private const float ReachOfNumbers = 150;
    private const int WaypointsBetweenNumbers = 10;
    private const float ArrowSize = 2.5f;
    private const float FlagHeight = 4;
    private const float LineHeight = 32;
    private const float EarthGravity = 9.81f;
    private const float SegmentLength = 5;
    private const float SectionAlpha = 0.5f;
    private const int SegmentsBetweenArrows = 4;

    /// <summary>Routes on trial are drawn this far above the road's own lines.</summary>
    private const float HeightOfWays = 2;

    private const float BlockHeight = 2;

    private static readonly List<ActorLogicShip> _shipsHere = [];
    private static readonly Color StretchColor = Color.White;
    private static readonly Color PathOfMarked = Color.Hex(0xFF0000, SectionAlpha);
    private static readonly Color WaypointOfMarked = Color.Hex(0x00FF00);

    private static IReadOnlyList<TrackPath> ShownPaths => TrackManager.ChallengePath.OrNone() is { } route ? [route] : TrackManager.Roads;

    public static void Draw(Camera camera)
    {
        foreach (var path in ShownPaths)
            Draw(path, camera);
    }

    /// <summary>
    /// Fills the section that a marked camera shows, or that begins at a marked place, and draws the camera's rail. Of anything else on
    /// the track it shows the path, and the waypoint to which it belongs.
    /// </summary>
    public static void DrawPlaceOf(SceneObject marked)
    {
        if (marked.Get<GameCamera>() is { } camera)
        {
            foreach (var path in ShownPaths)
                DrawSection(path, camera.TrackSectionId);
            if (camera.Dolly.OrNone()?.DollyTrack.OrNone() is { } rail)
                DrawEdges(rail);
        }
        else if (marked.Get<GameCameraTrackSection>() is { TrackPath: { } road } section)
            DrawSection(road, section.CameraTrackSectionId);
        else if (marked.Get<SnapToTrackPath>() is { TrackPath: { } path } place)
        {
            int there = (int)place.WaypointIndex;
            path.ForEachWaypoint((_, i) => DrawBlock(path, i, i == there ? WaypointOfMarked : PathOfMarked), waypointStart: 0, path.Looped ? 0 : path.IndexWpMax);
        }
    }

    public static void DrawEdges(TrackPath path) => DrawEdges(path, ColorOf(path.Type));

    public static void DrawEdges(TrackPath path, Color colour)
    {
        for (int i = path.IsLoop ? 0 : 1; i < path.WayPoints.Count; i++)
        {
            var (from, to) = (path.WayPoints[(i + path.IndexWpMax) % path.WayPoints.Count], path.WayPoints[i]);
            DebugDraw.DrawLine(Above(from.PosEdgeLeft), Above(to.PosEdgeLeft), colour);
            DebugDraw.DrawLine(Above(from.PosEdgeRight), Above(to.PosEdgeRight), colour);
        }
    }

    /// <summary>Shows which way a path leads, where its up is, and where the racing lines pass.</summary>
    public static void DrawDirections(TrackPath path)
    {
        var colour = ColorOf(path.Type);
        for (int i = 0; i < path.WayPoints.Count; i += WaypointsBetweenNumbers)
        {
            var point = path.WayPoints[i];
            DebugDraw.DrawArrow(Above(point.Position), Rotations.Look(point.DirForward, point.UpNormal), ArrowSize * 2, colour);
            DebugDraw.DrawLine(Above(point.Position), Above(point.Position + point.UpNormal * 6), colour);
            if (!path.IsBoundingPath)
                continue;
            foreach (var line in (ReadOnlySpan<PathType>)[PathType.RacingLineOptimal, PathType.RacingLineLeft, PathType.RacingLineRight])
                DebugDraw.DrawStar(Above(point.PosRacingLines[(int)line]), innerRadius: 0.2f, outerRadius: 1, ColorOf(line));
        }
    }

    public static void Mark(WayPoint point, string text, Color colour) => DebugDraw.DrawText(Above(point.Position), text, colour);

    private static Vector3 Above(Vector3 place) => place + Vector3.UnitY * HeightOfWays;

    private static void Draw(TrackPath path, Camera camera)
    {
        int count = path.WayPoints.Count;
        var colour = ColorOf(path.Type);
        for (int i = 0; i < count; i++)
        {
            var point = path.WayPoints[i];
            float distance = Vector3.Distance(point.Position, camera.Transform.Position);
            if (distance > Reach)
                continue;
            if (i + 1 < count || path.IsLoop)
            {
                DebugDraw.DrawLine(point.Position, path.WayPoints[(i + 1) % count].Position, colour);
                DebugDraw.DrawLine(path.GetMiddle(i), path.GetMiddle(i + 1), colour.WithAlpha(0.3f));
                foreach (var line in RacingLines.Of(path))
                    DebugDraw.DrawLine(line.WayPoints[i].Position, line.WayPoints[(i + 1) % count].Position, ColorOf(line.Type));
            }
            DebugDraw.DrawLine(point.PosEdgeLeft, point.PosEdgeRight, ColorOf(point.CameraTrackSectionId).WithAlpha(SectionAlpha));
            foreach (var (flag, flagColour) in TrackFlagSection.Flag2Color)
                if (point.Has(flag))
                    DebugDraw.DrawLine(point.PosEdgeRight, point.PosEdgeRight + point.UpNormal * FlagHeight, flagColour);
            if (i % WaypointsBetweenNumbers != 0)
                continue;
            DebugDraw.DrawArrow(point.Position, Rotations.Look(point.DirForward, point.UpNormal), ArrowSize, colour);
            if (distance < ReachOfNumbers)
                DebugDraw.DrawText(point.Position, $"{i}", colour);
        }
        if (Pointer.IsHeld && FindPressed(path, camera) is { } pressed)
            Describe(path, pressed, camera);
    }

    private static int? FindPressed(TrackPath path, Camera camera)
    {
        var pressed = (Pointer.Position / new Vector2(Screen.Width, Screen.Height) - camera.ViewArea.Min) / camera.ViewArea.Size;
        var ray = camera.ViewportRay(pressed);
        int? nearest = null;
        float nearestDistance = Reach;
        for (int i = 0; i < path.WayPoints.Count; i++)
        {
            var point = path.WayPoints[i];
            var across = point.PosEdgeRight - point.PosEdgeLeft;
            bool isPressed =
                Lines.TryFindNearest(ray.Origin, ray.Direction, point.PosEdgeLeft, across, out float away, out float share)
                && MathHelper.IsInClosedRange(share, 0, 1)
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
        var colour = ColorOf(path.Type);
        DrawSection(path, point.CameraTrackSectionId);
        DrawBlock(path, index, colour.WithAlpha(SectionAlpha));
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
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Length > 0)
                DebugFloatingText.Draw(lines[i], camera, point.Position, new Vector3(0, -i * lineHeight, 0), colour);
    }

    /// <summary>Draws a line to the middle of the bend, and tells how fast wheels could drive there.</summary>
    private static string ShowBend(TrackPath path, int index)
    {
        var (place, next, afterNext) = (PlaceAt(index), PlaceAt(index + 1), PlaceAt(index + 2));
        float bend = Bends.FindRadius(place, next.Position);
        if (!float.IsFinite(bend))
            return "straight";
        DebugDraw.DrawLine(place.Position, Bends.FindCentre(place, next.Position), ColorOf(path.Type).WithAlpha(0.5f));
        // Wheels brake as well as they steer, and the next bend may be narrower.
        float speedThere = Bends.FindHighestSpeed(Bends.FindRadius(next, afterNext.Position), grip: 1, EarthGravity);
        float speed = Bends.FindHighestSpeed(place, next.Position, speedThere, grip: 1, deceleration: EarthGravity, EarthGravity);
        return $"bend {bend:0} u, {speed:0} u/s on wheels";

        SimpleTransform PlaceAt(int number) => PlaceOf(path.WayPoints[number % path.WayPoints.Count]);
    }

    /// <summary>Draws an arrow up the slope, if there is one.</summary>
    private static string ShowSlope(WayPoint point)
    {
        var uphill = VectorExtensions.GetUphillVector(point.UpNormal);
        if (uphill == Vector3.Zero)
            return "";
        var tip = point.Position + uphill * ArrowSize * 3;
        DebugDraw.DrawLine(point.Position, tip, StretchColor);
        DebugDraw.DrawArrow(tip, Rotations.Look(uphill, point.UpNormal), ArrowSize, StretchColor);
        return $"   slope {float.RadiansToDegrees(MathF.Asin(uphill.Y)):0} degrees";
    }

    private static string DescribeBestLine(WayPoint point) =>
        TrackPath.FindClosestTrackPath(point.Position, [PathType.RacingLineOptimal], out float pos).OrNone() is { } line
            ? $"best line {Vector3.Dot(line.EvaluatePosition(pos) - point.Position, point.Right):+0;-0;0} u aside"
            : "";

    /// <summary>Draws the way between the player's ship and the waypoint, if the ship flies on the same path.</summary>
    private static string ShowWayOfPlayer(TrackPath path, int index)
    {
        if (ActorDataShip.GetPlayerShip().OrNone() is not { } player || player.TrackPathCurrent != path)
            return "";
        float there = path.FromPathNativeUnits(index, PositionUnits.Distance);
        float way = path.GetShortestDistanceBetween(player.DistTrackSpline, there, signed: true);
        DrawStretch(path, player.DistTrackSpline, there, way >= 0 ? Direction.Forward : Direction.Reverse);
        float narrowestBend = Bends.FindRadius(player.Speed, grip: 1, EarthGravity);
        return $"{MathF.Abs(way):0} u {(way < 0 ? "behind" : "ahead")}, at that speed wheels need bends of {narrowestBend:0} u";
    }

    private static string DescribeShips(WayPoint point) =>
        ActorDataShip.GetAllShipsUsingWayPoint(point, _shipsHere, buffer: WaypointsBetweenNumbers / 2)
            ? string.Join(", ", _shipsHere.Select(static ship => ship.Name.Replace(GlobalDefines.EnginePrefabSuffix, "")))
            : ActorDataShip.GetDistanceToNearestShip(point.Position) is var away and < GlobalDefines.InfiniteDistance ? $"next ship {away:0} u away"
            : "";

    private static SimpleTransform PlaceOf(WayPoint wayPoint) => new(wayPoint.Position, wayPoint.Rotation);

    /// <summary>Fills all stretches of road that belong to one of the camera's sections.</summary>
    private static void DrawSection(TrackPath path, int section)
    {
        for (int i = 0; i < path.WayPoints.Count && section != WayPoint.NoCameraSection; i++)
            if (path.WayPoints[i].CameraTrackSectionId == section)
                DrawBlock(path, i, ColorOf(section).WithAlpha(SectionAlpha));
    }

    /// <summary>
    /// Draws a block as long as the way to the next waypoint, and as wide as the road. Its ends are open, because they would hide each
    /// other along the road.
    /// </summary>
    private static void DrawBlock(TrackPath path, int index, Color colour)
    {
        if (index >= path.MaxPos)
            return;
        var point = path.WayPoints[index];
        var place = PlaceOf(point);
        float length = Vector3.Distance(point.Position, path.WayPointAfter(index).Position);
        DrawFace(-1, 1, 1, 1);
        DrawFace(-1, -1, -1, 1);
        DrawFace(1, -1, 1, 1);

        void DrawFace(int x, int y, int otherX, int otherY) =>
            DebugDraw.DrawQuad(Corner(x, y, 0), Corner(x, y, length), Corner(otherX, otherY, length), Corner(otherX, otherY, 0), colour);

        Vector3 Corner(int x, int y, float z) => place.ToWorldPoint(new Vector3(x * point.Width / 2, y * BlockHeight / 2, z));
    }

    /// <summary>
    /// Draws a stretch with arrows along its direction, which may be against the track's. On an open road there may be no such
    /// stretch.
    /// </summary>
    private static void DrawStretch(TrackPath path, float from, float to, Direction direction)
    {
        float length = path.GetDistanceBetween(from, to, direction);
        if (length >= GlobalDefines.InfiniteDistance)
            return;
        for (float way = 0; way < length; way += SegmentLength)
        {
            var (start, end) = (PlaceAt(way), PlaceAt(MathF.Min(way + SegmentLength, length)));
            DebugDraw.DrawLine(start.Translation, end.Translation, StretchColor);
            if (way > 0 && way % (SegmentLength * SegmentsBetweenArrows) == 0)
                DebugDraw.DrawArrow(start.Translation, Rotations.Look(path.EvaluateTangentAtUnit(DistanceAt(way), PositionUnits.Distance) * (int)direction, start.Up()), ArrowSize, StretchColor);
        }

        float DistanceAt(float way) => path.StandardizePathDistance(from + way * (int)direction);

        Matrix4x4 PlaceAt(float way) => path.GetMatrixAtPos(DistanceAt(way), PositionUnits.Distance);
    }

    private static Color ColorOf(PathType type) => GlobalDefines.ColoursForPathType[(int)type];

    private static Color ColorOf(int section) => section == WayPoint.NoCameraSection ? Color.White : GlobalDefines.TrackSectionIdToColor(section);
}
