using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>Plots a route for a race on trial, a little in each frame, and draws it as long as the 3D lines are shown.</summary>
public sealed class RaceRouteCreationTool : Component
{
    private const string LogTag = "RaceRoutePlotter - ";

    /// <summary>No route needs more steps. If the finish line can't be reached, the search ends here.</summary>
    private const int MostUpdates = 1000;

    public string NameOfRace = "Way";

    /// <summary>The object that gets the route. Without one, the route gets an object of its own with the race's name.</summary>
    public SceneObject? ObjectForRace;
    public TrackPath? PathStartLine;

    [TrackPosition]
    public float UnitStartLine;

    public TrackPath? PathFinishLine;

    [TrackPosition]
    public float UnitFinishLine;

    public TrackPath[] PathBlackList = [];

    public RaceRoutePlotter? Plotter { get; private set; }

    public string StatusString =>
        Plotter switch
        {
            null => "No Plotter Yet, Press Button To Start",
            { IsIdle: true } or { IsFinished: true } => "awaiting instruction",
            { IsInError: true } => "ERROR STATE, race path creation failed",
            _ => "plotter running, check console for further logs.",
        };

    public bool AttemptPlotterStart()
    {
        if (!PathStartLine || !PathFinishLine)
        {
            Log.Warning($"{LogTag}No {(PathStartLine ? "Finishing" : "Starting")} Path Set", this);
            return false;
        }
        Plotter = ObjectForRace.OrNone() is { } host
            ? new RaceRoutePlotter(host, PathStartLine, UnitStartLine, PathFinishLine, UnitFinishLine, PathBlackList)
            : new RaceRoutePlotter(NameOfRace, Transform, PathStartLine, UnitStartLine, PathFinishLine, UnitFinishLine, PathBlackList);
        return true;
    }

    protected override void OnUpdate()
    {
        if (Plotter is not { IsWorking: true } plotter)
            return;
        plotter.Update(MostUpdates);
        if (plotter.IsFinished)
            plotter.Path!.Object.GetOrAdd<RouteLines>();
    }
}
