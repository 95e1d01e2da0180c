using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Makes the path of a race: from the starting grid along the track's roads to the finish line. Where roads part, it takes the
/// first one that the race doesn't leave out. The work can be spread over many frames. A plotter makes one route.
/// </summary>
public sealed class RaceRoutePlotter
{
    public enum PlotterState
    {
        Idle,
        Error,
        FindingWps,
        Plotting,
        CheckingDirections,
        GeneratingPath,
        Finished,
    }

    private const int IterationsPerUpdate = 10;
    private const string LogTag = "RaceRoutePlotter - ";

    private readonly Func<SceneObject> _findHost;
    private readonly TrackPath? _pathStart;
    private readonly TrackPath? _pathFinish;
    private readonly float _unitPathStart;
    private readonly float _unitPathFinish;
    private readonly HashSet<string> _pathBlackList;
    private readonly List<WayPoint> _route = [];
    private WayPoint? _reached;
    private WayPoint? _finish;

    /// <summary>Index of the waypoint that the running state has to look at next.</summary>
    private int _nextIndex;

    private int _updates;

    /// <summary>
    /// Makes the path a component of the host. Positions count waypoints; if start and finish are the same, the race is a lap.
    /// </summary>
    public RaceRoutePlotter(
        SceneObject host,
        TrackPath? pathStart,
        float unitPathStart,
        TrackPath? pathFinish,
        float unitPathFinish,
        IEnumerable<TrackPath?> excluded
    )
        : this(() => host, pathStart, unitPathStart, pathFinish, unitPathFinish, excluded) { }

    /// <summary>Makes the path on an object of its own below the parent.</summary>
    public RaceRoutePlotter(
        string raceName,
        Transform parent,
        TrackPath? pathStart,
        float unitPathStart,
        TrackPath? pathFinish,
        float unitPathFinish,
        IEnumerable<TrackPath?> excluded
    )
        : this(
            () => new SceneObject($"{raceName}_{DeviceClock.UtcNow.ToLocalTime()}", parent),
            pathStart,
            unitPathStart,
            pathFinish,
            unitPathFinish,
            excluded
        ) { }

    private RaceRoutePlotter(
        Func<SceneObject> findHost,
        TrackPath? pathStart,
        float unitPathStart,
        TrackPath? pathFinish,
        float unitPathFinish,
        IEnumerable<TrackPath?> excluded
    )
    {
        _findHost = findHost;
        _pathStart = pathStart.OrNone();
        _unitPathStart = unitPathStart;
        _pathFinish = pathFinish.OrNone();
        _unitPathFinish = unitPathFinish;
        _pathBlackList = [.. excluded.Where(static path => path).Select(static path => path!.Name)];
        SwitchToState(PlotterState.FindingWps);
    }

    public PlotterState State { get; private set; }

    public bool IsIdle => State == PlotterState.Idle;

    public bool IsInError => State == PlotterState.Error;

    public bool IsFinished => State == PlotterState.Finished;

    public bool IsWorking => !IsIdle && !IsInError && !IsFinished;

    public TrackPath? Path { get; private set; }

    public string ErrorMessage { get; private set; } = "";

    /// <summary>Works on a few waypoints more.</summary>
    public void Update()
    {
        switch (State)
        {
            case PlotterState.FindingWps:
                FindEnds();
                break;
            case PlotterState.Plotting:
                for (int i = 0; i < IterationsPerUpdate && State == PlotterState.Plotting; i++)
                    Walk();
                break;
            case PlotterState.CheckingDirections:
                ForNextWayPoints(
                    index => TrackPathBuilder.CalculateDirections(_route, index, shouldLoop: false),
                    PlotterState.GeneratingPath
                );
                break;
            case PlotterState.GeneratingPath:
                ForNextWayPoints(AddToPath, PlotterState.Finished);
                break;
        }
    }

    /// <summary>Works until the route is done, or fails after so many updates: the finish line may be out of reach.</summary>
    public void RunSync(int maxUpdates)
    {
        while (IsWorking)
            Update(maxUpdates);
    }

    /// <summary>Works on a few waypoints more, and fails after so many calls.</summary>
    public void Update(int maxUpdates)
    {
        if (_updates++ < maxUpdates)
        {
            Update();
            return;
        }
        Path.OrNone()?.Destroy();
        Fail(FormattableString.Invariant($"Timed out after {maxUpdates:N0} updates"));
    }

    public bool ValidateData(out string message)
    {
        message =
            _pathStart == null ? "_pathStart is null"
            : _pathFinish == null ? "_pathFinish is null"
            : !_pathStart.IsBoundingPath || !_pathFinish.IsBoundingPath ? "Path types are invalid, you must only use bounding paths"
            : RangeFault(nameof(_unitPathStart), _unitPathStart, _pathStart)
                ?? RangeFault(nameof(_unitPathFinish), _unitPathFinish, _pathFinish)
                ?? "";
        return message.Length == 0;

        static string? RangeFault(string name, float value, TrackPath path) =>
            value < 0 || value > path.MaxPos
                ? FormattableString.Invariant($"{name} {value} is outside of valid range [0,{path.MaxPos}]")
                : null;
    }

    private void FindEnds()
    {
        if (!ValidateData(out string fault))
        {
            Log.Warning(LogTag + fault);
            Fail(fault);
            return;
        }
        _finish = WayPointAt(_pathFinish!, _unitPathFinish);
        Reach(WayPointAt(_pathStart!, _unitPathStart));
        SwitchToState(PlotterState.Plotting);

        // The end of a loop counts as its start.
        static WayPoint WayPointAt(TrackPath path, float pos) => path.WayPoints[(int)path.StandardizePos(pos)];
    }

    private void Walk()
    {
        if (_reached!.GetNextForRace(_pathBlackList) is not { } next)
        {
            Log.Warning($"{LogTag}next way point not found, path generation failed.");
            Fail("Next way point not found");
            return;
        }
        Reach(next);
        if (next == _finish)
            SwitchToState(PlotterState.CheckingDirections);
    }

    private void Reach(WayPoint wayPoint)
    {
        _reached = wayPoint;
        _route.Add(wayPoint.CopyWithoutBranches());
    }

    private void AddToPath(int index)
    {
        _route[index].IndexRace = index;
        _route[index].PathOwnerRace = Path;
        Path!.WayPoints.Add(_route[index]);
    }

    private void ForNextWayPoints(Action<int> handle, PlotterState next)
    {
        for (int i = 0; i < IterationsPerUpdate && _nextIndex < _route.Count; i++)
            handle(_nextIndex++);
        if (_nextIndex < _route.Count)
            return;
        if (State == PlotterState.CheckingDirections)
            Log.Info($"{LogTag}positions used to calculate direction vectors, {_route.Count}");
        SwitchToState(next);
    }

    private void SwitchToState(PlotterState state)
    {
        Log.Info($"{LogTag}Stage Change, {state}");
        State = state;
        _nextIndex = 0;
        if (state != PlotterState.GeneratingPath)
            return;
        Path = _findHost().Add<TrackPath>();
        Path.Resolution = TrackPathBuilder.SplineStepsDefault;
    }

    private void Fail(string message)
    {
        ErrorMessage = message;
        SwitchToState(PlotterState.Error);
    }
}
