using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>
/// Shows the paths near the camera with their racing lines, and waypoints as wide as the track there. Colours show the camera's
/// sections. A press on a road tells more about the waypoint there, and fills the section to which it belongs.
/// </summary>
internal static partial class TrackLines
{
    private const float Reach = 350;
    private const float ReachOfNumbers = 150;
    private const int WaypointsBetweenNumbers = 10;
    private const float ArrowSize = 2.5f;
    private const float FlagHeight = 4;
    private const float SectionAlpha = 0.5f;

    /// <summary>Routes on trial are drawn this far above the road's own lines.</summary>
    private const float HeightOfWays = 2;

    private const float BlockHeight = 2;

    /// <summary>One for each <see cref="PathType"/>.</summary>
    private static readonly Color[] PathColors =
    [
        Color.White,
        Color.Hex(0x808080),
        Color.Hex(0x00FF00),
        Color.Hex(0xFFEB04),
        Color.Hex(0x00FFFF),
        Color.White,
    ];

    private static readonly Color PathOfMarked = Color.Hex(0xFF0000, SectionAlpha);
    private static readonly Color WaypointOfMarked = Color.Hex(0x00FF00);

    private static IReadOnlyList<TrackPath> ShownPaths => TrackRoads.RacePath is { } route ? [route] : TrackRoads.Roads;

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
            path.ForEachWaypoint(
                (_, i) => DrawBlock(path, i, i == there ? WaypointOfMarked : PathOfMarked),
                waypointStart: 0,
                path.Looped ? 0 : path.IndexWpMax
            );
        }
    }

    public static void DrawEdges(TrackPath path) => DrawEdges(path, ColorOf(path.Type));

    public static void DrawEdges(TrackPath path, Color color)
    {
        for (int i = path.IsLoop ? 0 : 1; i < path.WayPoints.Count; i++)
        {
            var (from, to) = (path.WayPoints[(i + path.IndexWpMax) % path.WayPoints.Count], path.WayPoints[i]);
            DebugDraw.DrawLine(Above(from.PosEdgeLeft), Above(to.PosEdgeLeft), color);
            DebugDraw.DrawLine(Above(from.PosEdgeRight), Above(to.PosEdgeRight), color);
        }
    }

    /// <summary>Shows which way a path leads, where its up is, and where the racing lines pass.</summary>
    public static void DrawDirections(TrackPath path)
    {
        var color = ColorOf(path.Type);
        for (int i = 0; i < path.WayPoints.Count; i += WaypointsBetweenNumbers)
        {
            var point = path.WayPoints[i];
            DebugDraw.DrawArrow(Above(point.Position), Rotations.Look(point.DirForward, point.UpNormal), ArrowSize * 2, color);
            DebugDraw.DrawLine(Above(point.Position), Above(point.Position + point.UpNormal * 6), color);
            if (!path.IsBoundingPath)
                continue;
            foreach (var line in (ReadOnlySpan<PathType>)[PathType.RacingLineOptimal, PathType.RacingLineLeft, PathType.RacingLineRight])
                DebugDraw.DrawStar(Above(point.PosRacingLines[(int)line]), innerRadius: 0.2f, outerRadius: 1, ColorOf(line));
        }
    }

    public static void Mark(WayPoint point, string text, Color color) => DebugDraw.DrawText(Above(point.Position), text, color);

    private static Vector3 Above(Vector3 place) => place + Vector3.UnitY * HeightOfWays;

    private static void Draw(TrackPath path, Camera camera)
    {
        int count = path.WayPoints.Count;
        var color = ColorOf(path.Type);
        for (int i = 0; i < count; i++)
        {
            var point = path.WayPoints[i];
            float distance = Vector3.Distance(point.Position, camera.Transform.Position);
            if (distance > Reach)
                continue;
            if (i + 1 < count || path.IsLoop)
            {
                DebugDraw.DrawLine(point.Position, path.WayPoints[(i + 1) % count].Position, color);
                DebugDraw.DrawLine(path.GetMiddle(i), path.GetMiddle(i + 1), color.WithAlpha(0.3f));
                foreach (var line in RacingLines.Of(path))
                    DebugDraw.DrawLine(line.WayPoints[i].Position, line.WayPoints[(i + 1) % count].Position, ColorOf(line.Type));
            }
            DebugDraw.DrawLine(point.PosEdgeLeft, point.PosEdgeRight, ColorOf(point.CameraTrackSectionId).WithAlpha(SectionAlpha));
            foreach (var (flag, flagColor) in TrackFlagSection.Flag2Color)
                if (point.Has(flag))
                    DebugDraw.DrawLine(point.PosEdgeRight, point.PosEdgeRight + point.UpNormal * FlagHeight, flagColor);
            if (i % WaypointsBetweenNumbers != 0)
                continue;
            DebugDraw.DrawArrow(point.Position, Rotations.Look(point.DirForward, point.UpNormal), ArrowSize, color);
            if (distance < ReachOfNumbers)
                DebugDraw.DrawText(point.Position, $"{i}", color);
        }
        if (Pointer.IsHeld && FindPressed(path, camera) is { } pressed)
            Describe(path, pressed, camera);
    }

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
    private static void DrawBlock(TrackPath path, int index, Color color)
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
            DebugDraw.DrawQuad(Corner(x, y, 0), Corner(x, y, length), Corner(otherX, otherY, length), Corner(otherX, otherY, 0), color);

        Vector3 Corner(int x, int y, float z) => place.ToWorldPoint(new Vector3(x * point.Width / 2, y * BlockHeight / 2, z));
    }

    private static Color ColorOf(PathType type) => PathColors[(int)type];

    /// <summary>Neighbouring sections get colours that are easy to tell apart.</summary>
    private static Color ColorOf(int section) =>
        section == WayPoint.NoCameraSection ? Color.White : Color.FromHue(Maths.Wrap01(section / 6.5f));
}
