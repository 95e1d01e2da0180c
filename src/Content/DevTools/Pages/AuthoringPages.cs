/*
 * Offers the tools for laying a path: markers are put along the nearest road, a
 * TrackSegmentPlotter turns them into a path, and further rows change it or link it to a racing
 * line. Other groups clear and repaint the flags of the road, edit the freighters' nodes, and hide
 * the track or its surroundings. The plotter lives in the scene and holds the markers, while the
 * rows just read and set its members. "Nearest" is measured from the main camera, anew with each
 * call, so moving the camera can change the road that a press works on.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Makes a path from markers, changes it, and hides what is in the way meanwhile.</summary>
internal static class AuthoringPages
{
    /// <summary>
    /// The last member of the enum serves as the count, so the types must run from 0 without gaps.
    /// The "Type" row relies on that: one step after the last type gives NumTypes, and the
    /// remainder leads back to 0.
    /// </summary>
    private const int NumTypes = (int)PathType.NumTypes;

    public static DeveloperPage Make()
    {
        // These objects are made once per page and not with its rows, so what is hidden and how
        // the freighters' round is set outlast a new making of the list.
        var track = new EnvironmentVisibility(EnvironmentVisibility.Track);
        var surroundings = new EnvironmentVisibility(EnvironmentVisibility.Surroundings);
        var way = new FreighterWay();
        // The event holds these handlers, and through them both objects, independently of which
        // rows are on show.
        DeveloperPages.Updated += track.Update;
        DeveloperPages.Updated += surroundings.Update;
        // Finding the nearest road needs at least one road and a camera, so without them only the
        // "Show" group remains. The check also comes before FindPlotter, which may add an object
        // to the scene.
        return new(
            "vector-polyline",
            "Track paths",
            () => [.. TrackRoads.Roads.Count > 0 && RenderList.MainCamera ? FindGroups(FindPlotter(), way) : [], Shown()]
        );

        DeveloperGroup Shown() =>
            new(
                "Show",
                new FlagRow("Track", () => track.IsShown, isShown => track.IsShown = isShown),
                new FlagRow("Surroundings", () => surroundings.IsShown, isShown => surroundings.IsShown = isShown),
                new FlagRow(
                    "Collision shapes among the 3D lines",
                    static () => WorldLines.ShowsColliders,
                    static isShown => WorldLines.ShowsColliders = isShown
                )
            );
    }

    private static IEnumerable<DeveloperGroup> FindGroups(TrackSegmentPlotter plotter, FreighterWay way)
    {
        // A missing parent counts as 0 markers. Only the centre ones are counted, as the edges get
        // the same number.
        yield return new(
            "Markers",
            new ActionRow("Put them on the nearest road", () => PutMarkers(plotter))
            {
                State = () => $"{plotter.ParentPointsCentre.OrNone()?.ChildCount ?? 0}",
            },
            new FlagRow(
                "In the middle between the edges",
                () => plotter.CentreCentrePoints,
                isCentred => plotter.CentreCentrePoints = isCentred
            ),
            new FlagRow("Closed", () => plotter.ShouldLoop, isClosed => plotter.ShouldLoop = isClosed),
            new ActionRow("Type", () => plotter.PathType = (PathType)(((int)plotter.PathType + 1) % NumTypes))
            {
                State = () => $"{plotter.PathType}",
            }
        );
        // Making, turning and clearing go straight to the plotter. The three notes pass through
        // LinkRacingLine, which first looks up the line of that type.
        yield return new(
            "Path among the 3D lines",
            new ActionRow("Make it from the markers", plotter.TranslatePointsIntoSpline) { State = () => plotter.StatusString },
            new ActionRow("Turn it round", plotter.ReverseWayPoints),
            new ActionRow("Invert its up directions", plotter.InvertNormals),
            new ActionRow("Note where the best racing line passes", () => LinkRacingLine(plotter, PathType.RacingLineOptimal)),
            new ActionRow("Note where the left one passes", () => LinkRacingLine(plotter, PathType.RacingLineLeft)),
            new ActionRow("Note where the right one passes", () => LinkRacingLine(plotter, PathType.RacingLineRight)),
            new ActionRow("Clear all", plotter.ClearAllData)
        );
        // The state counts the way points that have any flag. Clearing takes the flags off the way
        // points; the flag sections below the road can paint them on again.
        yield return new(
            "Nearest road",
            new ActionRow("Fly without its roofs, magnets and gaps", static () => FindNearestRoad().ClearWaypointFlags())
            {
                State = static () => $"{FindNearestRoad().WayPoints.Count(static point => point.Flags != 0)}",
            },
            new ActionRow("Fly with them again", static () => PaintFlagsOf(FindNearestRoad()))
        );
        // The group appears only if the scene has freighter nodes. Without centre markers the
        // round is laid over an empty list.
        if (World.FindFirst<FreighterNodes>() is { } nodes)
            yield return new(
                "Freighters' nodes among the 3D lines",
                new ActionRow("Take away the nearest", () => TakeAwayNearest(nodes)) { State = () => $"{nodes.PathNodes.Count}" },
                new ActionRow(
                    "Lay a round over the markers",
                    () => way.Lay([.. plotter.ParentPointsCentre.OrNone()?.Children.Select(static marker => marker.Position) ?? []], nodes)
                ),
                new NumberRow("Distance between its nodes", () => way.Spacing, spacing => way.Spacing = spacing, 20, 500, IsWhole: true),
                new FlagRow("Its ways lead in both directions", () => way.IsTwoWay, isTwoWay => way.IsTwoWay = isTwoWay),
                new ActionRow("Take the round away", way.TakeAway)
            );
    }

    /// <summary>
    /// A plotter that is already in the scene is used again, so the markers on it are still found
    /// when the rows are made anew. Only the first call without one makes it.
    /// </summary>
    private static TrackSegmentPlotter FindPlotter() =>
        World.FindFirst<TrackSegmentPlotter>() ?? new SceneObject("Track segment").Add<TrackSegmentPlotter>();

    /// <summary>The road that is nearest to the camera.</summary>
    private static TrackPath FindNearestRoad() => FindNearestRoad(RenderList.MainCamera!.Transform.Position);

    /// <summary>The road that is nearest to a place. Ways on trial lie on the roads, but are none themselves.</summary>
    public static TrackPath FindNearestRoad(Vector3 place) =>
        TrackRoads.Roads.MinBy(road => Vector3.DistanceSquared(road.EvaluatePosition(road.FindClosestPoint(place)), place))!;

    /// <summary>
    /// A road without flag sections is left as it is.
    /// </summary>
    private static void PaintFlagsOf(TrackPath road)
    {
        foreach (var section in road.GetInChildren<TrackFlagSections>()?.GetAllInChildren<TrackFlagSection>() ?? [])
            section.PaintFlags();
    }

    /// <summary>Takes the node out that is nearest to the camera. Freighters choose among the others.</summary>
    private static void TakeAwayNearest(PathNodeGroup nodes)
    {
        // With no node left there is nothing to remove.
        if (nodes.GetNearestNode(RenderList.MainCamera!.Transform.Position) is { } nearest)
            nodes.RemoveNode(nearest);
    }

    /// <summary>
    /// Replaces the markers by three rows of them: the middle, the left edge and the right edge of
    /// the nearest road. Each row has one marker per way point in the road's order, so markers with
    /// the same index belong together.
    /// </summary>
    private static void PutMarkers(TrackSegmentPlotter plotter)
    {
        var road = FindNearestRoad();
        // The old parents go before the properties are set again; after that nothing here would
        // lead to them. Before the first press there are none, and the empty entries are skipped.
        foreach (var old in (Transform?[])[plotter.ParentPointsCentre, plotter.ParentPointsLeft, plotter.ParentPointsRight])
            old.OrNone()?.Object.Destroy();
        plotter.ParentPointsCentre = Put(road.Name, static point => point.Position);
        plotter.ParentPointsLeft = Put("Left", static point => point.PosEdgeLeft);
        plotter.ParentPointsRight = Put("Right", static point => point.PosEdgeRight);
        // A closed road has to give a closed path, or the stretch from the last marker to the
        // first would be missing.
        plotter.ShouldLoop = road.IsLoop;

        Transform Put(string name, Func<WayPoint, Vector3> placeOf)
        {
            // Markers hang below the plotter, one parent per row, and the order of the children is
            // that of the way points.
            var parent = new SceneObject(name, plotter.Transform).Transform;
            foreach (var point in road.WayPoints)
                new SceneObject("Marker", parent).Transform.Position = placeOf(point);
            return parent;
        }
    }

    /// <summary>
    /// The nearest road must have a racing line of this type, as First throws if it finds none.
    /// </summary>
    private static void LinkRacingLine(TrackSegmentPlotter plotter, PathType type)
    {
        // Has to be set before the next call, which takes no argument and works on the plotter's
        // own state.
        plotter.PathToLink = RacingLines.Of(FindNearestRoad()).First(line => line.Type == type);
        plotter.LinkTrackPathToOurs();
    }
}
