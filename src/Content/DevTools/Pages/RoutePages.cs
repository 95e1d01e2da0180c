using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>Tries a way over the merge track before it becomes that of a race, in routes.json.</summary>
internal static class RoutePages
{
    public static DeveloperPage Make()
    {
        var (start, finish) = (1000f, 6000f);
        var leftOut = new HashSet<string>();
        string outcome = "";
        return new("map-marker-path", "Routes", () => TrackManager.Roads.Count > 1 ? FindGroups() : [new("Only merge tracks have all their roads")]);

        IEnumerable<DeveloperGroup> FindGroups()
        {
            var line = TrackPlotter.Plot(TrackLayouts.Find($"{SceneLoaderHelper.CurrentMergeTrack}"));
            yield return new(
                "Distances along the lap",
                new NumberRow("Start", () => start, to => start = to, 0, line.Length, IsWhole: true),
                new NumberRow("Finish", () => finish, to => finish = to, 0, line.Length, IsWhole: true)
            );
            yield return new("Leads over", [.. line.SideRoads.Select(road => SideRoadRow(road.Name))]);
            yield return new("Among the 3D lines", new ActionRow("Show it", () => outcome = Try(line, new RaceRoute { Start = start, Finish = finish, LeftOut = [.. leftOut] })) { State = () => outcome });
        }

        FlagRow SideRoadRow(string name) =>
            new(name, () => !leftOut.Contains(name), isOpen => _ = isOpen ? leftOut.Remove(name) : leftOut.Add(name));
    }

    /// <summary>Tells what is wrong with it, or how long it is and which race is most like it.</summary>
    private static string Try(TrackLine line, RaceRoute route)
    {
        World.FindFirst<RouteLines>().OrNone()?.Object.Destroy();
        var lines = new SceneObject("Route").Add<RouteLines>();
        if (route.PlotOver(line, lines.Object).OrNone() is not { } way)
            return "The start or the finish is on a closed road";
        lines.Way = way;
        var (likest, share) = RaceRoute.AllOn(line).Select(race => (race.Name, way.ShareOn(race.PlotOver(line, lines.Object)!))).MaxBy(race => race.Item2);
        return $"{way.PathLength:0} units, {share:P0} of them as in {likest}";
    }
}
