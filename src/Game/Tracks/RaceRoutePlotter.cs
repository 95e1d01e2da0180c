using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Makes the path of a race: from the starting grid along the track's roads to the finish line, at each junction into the
/// first branch that the race doesn't exclude. It can work in small steps over many frames. Each route needs a new plotter.
/// </summary>
public sealed class RaceRoutePlotter
{
    private enum State
    {
        Error,
        Working,
        Finished,
    }

    private const int IterationsPerUpdate = 10;

    private readonly SceneObject _host;
    private readonly TrackPath? _pathStart;
    private readonly TrackPath? _pathFinish;
    private readonly float _unitPathStart;
    private readonly float _unitPathFinish;
    private readonly HashSet<string> _pathBlackList;
    private readonly List<WayPoint> _wps = [];
    private readonly IEnumerator<int> _work;
    private State _stateCurrent = State.Working;

    /// <summary>The host gets the new path as a component. Positions count waypoints.</summary>
    public RaceRoutePlotter(
        SceneObject host,
        TrackPath? pathStart,
        float unitPathStart,
        TrackPath? pathFinish,
        float unitPathFinish,
        IEnumerable<TrackPath?> excludedPaths
    )
    {
        _host = host;
        _pathStart = pathStart.OrNone();
        _unitPathStart = unitPathStart;
        _pathFinish = pathFinish.OrNone();
        _unitPathFinish = unitPathFinish;
        _pathBlackList = [.. excludedPaths.Where(path => path).Select(path => path!.Name)];
        _work = Plot().GetEnumerator();
    }

    public bool IsWorking => _stateCurrent == State.Working;
    public bool IsInError => _stateCurrent == State.Error;
    public bool IsFinished => _stateCurrent == State.Finished;

    public TrackPath? Path { get; private set; }

    public string ErrorMessage { get; private set; } = "";

    /// <summary>Goes on for a few waypoints.</summary>
    public void Update()
    {
        for (int i = 0; i < IterationsPerUpdate && IsWorking; i++)
            if (!_work.MoveNext() && IsWorking)
                _stateCurrent = State.Finished;
    }

    /// <summary>Works until the route is done, but not for ever: a finish line may be out of reach.</summary>
    public void RunSync(int maxUpdates)
    {
        for (int i = 0; i < maxUpdates && IsWorking; i++)
            Update();
        if (!IsWorking)
            return;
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

    /// <summary>Yields after each waypoint.</summary>
    private IEnumerable<int> Plot()
    {
        if (!ValidateData(out string fault))
        {
            Fail(fault);
            yield break;
        }

        var finish = WayPointAt(_pathFinish!, _unitPathFinish);
        var at = WayPointAt(_pathStart!, _unitPathStart);
        _wps.Add(at.CopyWithoutBranches());
        do
        {
            var next = at.CalculateNextRacePlottingWaypoint(_pathBlackList);
            if (next is null)
            {
                Fail("Next way point not found");
                yield break;
            }
            _wps.Add(next.CopyWithoutBranches());
            at = next;
            yield return _wps.Count;
        } while (at != finish);

        for (int i = 0; i < _wps.Count; i++)
        {
            TrackSegmentPlotter.CalculateDirections(_wps, i, shouldLoop: false);
            yield return i;
        }

        var path = _host.Add<TrackPath>();
        path.Type = PathType.TrackBoundsPrimary;
        path.Resolution = TrackSegmentPlotter.SplineStepsDefault;
        for (int i = 0; i < _wps.Count; i++)
        {
            _wps[i].IndexRace = i;
            _wps[i].PathOwnerRace = path;
        }
        path.WayPoints = _wps;
        Path = path;
    }

    /// <summary>The end of a loop is its start.</summary>
    private static WayPoint WayPointAt(TrackPath path, float pos) => path.WayPoints[(int)path.StandardizePos(pos)];

    private void Fail(string message)
    {
        Log.Warning("RaceRoutePlotter - " + message);
        ErrorMessage = message;
        _stateCurrent = State.Error;
    }
}
