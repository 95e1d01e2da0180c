/*
 * Lets developers plot ways over the roads of a track and see how they compare with those of
 * races. Make picks the groups each time they are asked for: a note where there is at most one
 * road, FindGroupsOf while a round runs, and otherwise FindGroups for the merge track. In a round,
 * the switches close and open real roads and PlotBeside plots the result on a separate object. On
 * the merge track, the start, the finish and the left out roads are kept in locals of Make until
 * Plot hands them to a new RaceRouteCreationTool, whose path FindLikest later compares with each
 * race.
 */
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Objects;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>
/// Tries a way over the merge track before it becomes that of a race, in routes.json. In a race, tries what other roads would make of it.
/// </summary>
internal static class RoutePages
{
    private const int MostPlotterSteps = 1000;

    public static DeveloperPage Make()
    {
        // These locals are captured by the rows and local functions, so the choices outlive a
        // rebuild of the groups. Another call of Make starts again from these values.
        float start = 1000;
        float finish = 6000;
        var leftOut = new HashSet<string>();
        string likest = "";
        string tried = "";
        return new(
            "map-marker-path",
            "Routes",
            () =>
                TrackRoads.Roads.Count <= 1 ? [new("Only tracks have roads")]
                : RaceSession.Round.OrNone() is { } round ? FindGroupsOf(round)
                : FindGroups()
        );

        IEnumerable<DeveloperGroup> FindGroupsOf(Round round) =>
            [
                new("Leads over", [.. TrackRoads.Roads.Skip(1).Select(road => RoadRow(round, road))]),
                new(
                    "Among the 3D lines",
                    new ActionRow("Plot it beside the one that is flown", () => tried = PlotBeside(round)) { State = () => tried }
                ),
            ];

        // The line is plotted anew whenever the groups are enumerated, and the rows made then
        // share it. Both numbers are bounded by the lap's own range of distances. If the camera
        // follows nothing, PlaceInPicture gives null and the old number stays.
        IEnumerable<DeveloperGroup> FindGroups()
        {
            var line = TrackPlotter.Plot(TrackDesigns.Find(Travel.CurrentMergeTrack));
            var lap = TrackRoads.Road!;
            var (first, last) = (lap.MinUnit(PositionUnits.Distance), lap.MaxUnit(PositionUnits.Distance));
            yield return new(
                "Distances along the lap",
                new NumberRow("Start", () => start, to => start = to, first, last, IsWhole: true),
                new ActionRow("Start at the ship in the picture", () => start = PlaceInPicture() ?? start),
                new NumberRow("Finish", () => finish, to => finish = to, first, last, IsWhole: true),
                new ActionRow("Finish at the ship in the picture", () => finish = PlaceInPicture() ?? finish)
            );
            yield return new("Leads over", [.. line.SideRoads.Select(road => SideRoadRow(road.Name))]);
            yield return new(
                "Among the 3D lines",
                new ActionRow("Plot it", () => Plot(line)) { State = static () => FindLast().OrNone()?.StatusString ?? "" },
                new ActionRow("Plot it beside the last ones", () => Plot(line, keepsOthers: true)),
                new ActionRow("Compare it with the races", () => likest = FindLikest(line)) { State = () => likest }
            );
        }

        // The set holds the roads that are closed, so the switch is on when the name is missing
        // from it. The discard is needed because a conditional expression can't stand alone as a
        // statement.
        FlagRow SideRoadRow(string name) =>
            new(name, () => !leftOut.Contains(name), isOpen => _ = isOpen ? leftOut.Remove(name) : leftOut.Add(name));

        void Plot(TrackLine line, bool keepsOthers = false)
        {
            var tool = new SceneObject("Route").Add<RaceRouteCreationTool>();
            tool.NameOfRace = $"{start:0} to {finish:0}";
            if (!keepsOthers)
            {
                // The new tool is already in the world and would be found as well, hence the
                // comparison that spares it. The others go with their whole objects.
                foreach (var other in World.FindAll<RaceRouteCreationTool>().Where(other => other != tool))
                    other.Object.Destroy();
                tool.ObjectForRace = tool.Object;
            }
            // Everything from here on must be set before AttemptPlotterStart. The start and finish
            // lie on the same road and differ only in their units. Roads are matched with leftOut
            // by name, as the switches know only the names.
            tool.PathStartLine = tool.PathFinishLine = TrackRoads.Road;
            tool.UnitStartLine = RaceRoute.PosAt(line, start);
            tool.UnitFinishLine = RaceRoute.PosAt(line, finish);
            tool.PathBlackList = [.. TrackRoads.Roads.Where(road => leftOut.Contains(road.Name))];
            tool.AttemptPlotterStart();
        }
    }

    /// <summary>
    /// The switch stores nothing: a road counts as open while no PathExcluder below the round has
    /// it as its path. Opening therefore destroys the excluder's object, and closing goes through
    /// CloseRoads.
    /// </summary>
    private static FlagRow RoadRow(Round round, TrackPath road)
    {
        return new(road.Name, () => !FindExcluder(), Open);

        PathExcluder? FindExcluder() => round.GetAllInChildren<PathExcluder>().FirstOrDefault(excluder => excluder.Path == road);

        void Open(bool isOpen)
        {
            if (isOpen)
                FindExcluder().OrNone()?.Object.Destroy();
            else
                round.Object.CloseRoads(TrackRoads.Road!, [road.Name]);
        }
    }

    /// <summary>Plots the round anew on an object of its own, so that the racers keep the way that they follow.</summary>
    private static string PlotBeside(Round round)
    {
        // An object that already has RouteLines is used again, so repeated presses don't add one
        // each.
        var host = (World.FindFirst<RouteLines>() ?? new SceneObject("Route").Add<RouteLines>()).Object;
        return round.TryGeneratePath(out var way, host)
            ? $"{way.PathLength:0} units, {way.ShareOn(TrackRoads.RacePath!):P0} of them as it is flown"
            : "No way leads to the finish";
    }

    /// <summary>Place along the lap of what the camera follows; null when that is nothing.</summary>
    private static float? PlaceInPicture() =>
        SceneCameras.Instance.OrNone()?.Target.OrNone() is { } target
            ? TrackRoads.Road!.FindDistanceOfClosestPoint(target.TargetTrans.Position)
            : null;

    private static RaceRouteCreationTool? FindLast() => World.FindAll<RaceRouteCreationTool>().LastOrDefault();

    /// <summary>The race whose way is most like the one that was plotted last.</summary>
    private static string FindLikest(TrackLine line)
    {
        // A tool whose plotter has no path yet counts as none, as there would be nothing to
        // compare.
        if (FindLast().OrNone() is not { Plotter.Path: { } way } tool)
            return "Plot it first";
        // Each race is plotted anew over the same line, and the one with the greatest share wins:
        // of 0.4 and 0.85 the second is named, with 85 percent.
        var (likest, share) = RaceRoute
            .AllOn(line)
            .Select(race => (race.Name, way.ShareOn(PlotNow(race))))
            .MaxBy(static race => race.Item2);
        return $"{way.PathLength:0} units, {share:P0} of them as in {likest}";

        // The path is read straight after RunSync, which gets MostPlotterSteps as its limit.
        TrackPath PlotNow(RaceRoute race)
        {
            var plotter = race.PlotOver(line, tool.Transform);
            plotter.RunSync(MostPlotterSteps);
            return plotter.Path!;
        }
    }
}
