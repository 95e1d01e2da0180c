using GameDefines;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// Makes the path of a race: from the starting grid along the track's roads to the finish line, at each junction into the
/// first branch that the race doesn't exclude. It can work in small steps over many frames. Each route needs a new plotter.
/// </summary>
public sealed class RaceRoutePlotter
{
    private enum eState
    {
        ERROR,
        WORKING,
        FINISHED,
    }

    private const int ITERATIONS_PER_UPDATE = 10;

    private readonly SceneObject _host;
    private readonly TrackPath? _pathStart;
    private readonly TrackPath? _pathFinish;
    private readonly float _unitPathStart;
    private readonly float _unitPathFinish;
    private readonly HashSet<string> _pathBlackList;
    private readonly List<WayPoint> _wps = [];
    private readonly IEnumerator<int> _work;
    private eState _stateCurrent = eState.WORKING;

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

    public bool _pIsWorking => _stateCurrent == eState.WORKING;
    public bool _pIsInError => _stateCurrent == eState.ERROR;
    public bool _pIsFinished => _stateCurrent == eState.FINISHED;

    public TrackPath? _pPath { get; private set; }

    public string _pErrorMessage { get; private set; } = "";

    /// <summary>Goes on for a few waypoints.</summary>
    public void Update()
    {
        for (int i = 0; i < ITERATIONS_PER_UPDATE && _pIsWorking; i++)
            if (!_work.MoveNext() && _pIsWorking)
                _stateCurrent = eState.FINISHED;
    }

    /// <summary>Works until the route is done, but not for ever: a finish line may be out of reach.</summary>
    public void RunSync(int maxUpdates)
    {
        for (int i = 0; i < maxUpdates && _pIsWorking; i++)
            Update();
        if (!_pIsWorking)
            return;
        _pPath.OrNone()?.Destroy();
        Fail(FormattableString.Invariant($"Timed out after {maxUpdates:N0} updates"));
    }

    public bool ValidateData(out string message)
    {
        message =
            _pathStart == null ? "_pathStart is null"
            : _pathFinish == null ? "_pathFinish is null"
            : !_pathStart._pIsBoundingPath || !_pathFinish._pIsBoundingPath
                ? "Path types are invalid, you must only use bounding paths"
            : RangeFault(nameof(_unitPathStart), _unitPathStart, _pathStart)
                ?? RangeFault(nameof(_unitPathFinish), _unitPathFinish, _pathFinish)
                ?? "";
        return message.Length == 0;

        static string? RangeFault(string name, float value, TrackPath path) =>
            value < 0 || value > path._pMaxPos
                ? FormattableString.Invariant($"{name} {value} is outside of valid range [0,{path._pMaxPos}]")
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
        path._type = ePathType.TRACK_BOUNDS_PRIMARY;
        path.m_Resolution = TrackSegmentPlotter.SPLINE_STEPS_DEFAULT;
        for (int i = 0; i < _wps.Count; i++)
        {
            _wps[i]._indexRace = i;
            _wps[i]._pathOwnerRace = path;
        }
        path._wayPoints = _wps;
        _pPath = path;
    }

    /// <summary>The end of a loop is its start.</summary>
    private static WayPoint WayPointAt(TrackPath path, float pos) => path._wayPoints[(int)path.StandardizePos(pos)];

    private void Fail(string message)
    {
        Log.Warning("RaceRoutePlotter - " + message);
        _pErrorMessage = message;
        _stateCurrent = eState.ERROR;
    }
}
