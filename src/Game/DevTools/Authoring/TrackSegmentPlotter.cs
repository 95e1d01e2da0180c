/*
 * Runs its work as chains of stages, looked up by State in a table that gives the number of items,
 * the work for one item and the stage that follows. A command checks its conditions and enters the
 * first stage; OnUpdate then moves _indexCycle through the items and enters the next stage, until
 * Idle is reached. Markers become _plots, these become _wayPoints, and the waypoints are handed to
 * a new path. They are kept after that, so inverting, reversing and linking work on them without
 * the markers, but need a translation to have run first.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>
/// Turns markers in the world into a track path, and changes that path. Each command handles a few waypoints in each frame, and
/// creates the path anew at the end. The path is drawn as long as the 3D lines are shown.
/// </summary>
public sealed class TrackSegmentPlotter : Component
{
    public enum PlotterState
    {
        /// <summary>
        /// The only state without an entry in _stages. A new state needs one, since OnUpdate looks
        /// it up by key and would throw without it.
        /// </summary>
        Idle,
        Validating,
        Translating,
        Calculating,
        CreatingPath,
        InvertingNormals,
        Reversing,
        LinkingLinePath,
    }

    private const int IterationsPerUpdate = 50;
    private const string LogTag = "TrackSegmentPlotter - ";

    /// <summary>Parents of the markers, which are in the order of the road. Only roads need edges.</summary>
    public Transform? ParentPointsCentre;
    public Transform? ParentPointsLeft;
    public Transform? ParentPointsRight;

    public bool ShouldLoop;

    /// <summary>Moves each marker in the centre half-way between those at the edges.</summary>
    public bool CentreCentrePoints;

    public PathType PathType;

    /// <summary>The racing line that is linked to the waypoints.</summary>
    public TrackPath? PathToLink;

    private readonly Dictionary<PlotterState, Stage> _stages;
    private readonly List<TrackPathBuilder.Plot> _plots = [];
    private readonly List<WayPoint> _wayPoints = [];
    private int _indexCycle;
    /// <summary>
    /// Set when validation finds a fault. The next OnUpdate then drops back to Idle before it
    /// handles a marker. It stays set until another command resets it.
    /// </summary>
    private bool _inError;

    /// <summary>
    /// The entries refer to instance members, which a field initializer can't do, so the table is
    /// built here. The counts are functions because the lists are still empty now and are filled by
    /// earlier stages.
    /// </summary>
    public TrackSegmentPlotter() =>
        _stages = new()
        {
            [PlotterState.Validating] = new(
                "Validating, ",
                "plots generated, ",
                PlotterState.Translating,
                () => CountOf(ParentPointsCentre),
                AddPlot
            ),
            [PlotterState.Translating] = new(
                "Translating to WPs, ",
                "plots translated to positions, ",
                PlotterState.Calculating,
                () => _plots.Count,
                Translate
            ),
            [PlotterState.Calculating] = new(
                "Calculating Directions, ",
                "positions used to calculate direction vectors, ",
                PlotterState.CreatingPath,
                () => _wayPoints.Count,
                CalculateDirections
            ),
            [PlotterState.CreatingPath] = new(
                "Creating Path Spline, ",
                "waypoints added to spline path, ",
                PlotterState.Idle,
                () => _wayPoints.Count,
                AddToPath
            ),
            [PlotterState.InvertingNormals] = new(
                "Inverting Normals, ",
                "normals inverted, ",
                PlotterState.CreatingPath,
                () => _wayPoints.Count,
                InvertNormal
            ),
            [PlotterState.Reversing] = new(
                "Reversing Edges, ",
                "bounds reversed, ",
                PlotterState.Calculating,
                () => _wayPoints.Count,
                ReverseEdges
            ),
            [PlotterState.LinkingLinePath] = new(
                "Looking up nearest Positions, ",
                "racing line linked, ",
                PlotterState.CreatingPath,
                () => _wayPoints.Count,
                LinkLine
            ),
        };

    public PlotterState State { get; private set; }

    public bool IsWorking => State != PlotterState.Idle;

    /// <summary>The path that was created last.</summary>
    public TrackPath? NewPath { get; private set; }

    /// <summary>
    /// With 120 waypoints, the second frame of a stage starts from "Calculating Directions,
    /// 50/120". Idle has no stage and gives the fallback text.
    /// </summary>
    public string StatusString =>
        _stages.TryGetValue(State, out var stage) ? $"{stage.Status}{_indexCycle}/{stage.Count()}" : "Waiting For Instruction";

    private bool IsRoad => TrackRoads.IsBoundingPathType(PathType);

    public void TranslatePointsIntoSpline()
    {
        if (IsWorking)
            return;
        _plots.Clear();
        _inError = false;
        // Entered before the search for faults, so that the log shows the stage ahead of its
        // errors. Paths from earlier translations stay, since only Change and ClearAllData destroy
        // them.
        SwitchToState(PlotterState.Validating);
        foreach (string fault in FindFaults())
        {
            Log.Error(LogTag + fault, this);
            _inError = true;
        }
    }

    public void InvertNormals()
    {
        if (!IsWorking && Allows(IsRoad, "only bounding paths can have normals.") && HasWayPoints())
            Change(PlotterState.InvertingNormals);
    }

    public void ReverseWayPoints()
    {
        if (IsWorking || !HasWayPoints())
            return;
        // The order is turned at once, while indices and edges follow item by item in
        // ReverseEdges. Calculating comes next, because the directions still belong to the old
        // order.
        _wayPoints.Reverse();
        Change(PlotterState.Reversing);
    }

    public void LinkTrackPathToOurs()
    {
        // The checks stop at the first that fails, so at most one warning is logged, and the last
        // one can rely on PathToLink being set. That path must not lie below this object, as
        // Change destroys the paths there before the linking starts.
        bool isAllowed =
            !IsWorking
            && Allows(IsRoad, "only bounding paths can link track paths to it's wps.")
            && HasWayPoints()
            && Allows(PathToLink, "No TrackPath to link to defined.")
            && Allows(!PathToLink!.IsBoundingPath, "Track Path defined is a bounding path, you can only link racing line paths.");
        if (isAllowed)
            Change(PlotterState.LinkingLinePath);
    }

    public void ClearAllData()
    {
        if (IsWorking)
            return;
        _plots.Clear();
        _wayPoints.Clear();
        _inError = false;
        DestroyPaths();
    }

    protected override void OnUpdate()
    {
        if (!IsWorking)
            return;
        if (_inError)
        {
            SwitchToState(PlotterState.Idle);
            return;
        }
        var stage = _stages[State];
        int count = stage.Count();
        // With 120 items, three frames handle 50, 50 and 20, and the third also enters the next
        // stage, whose items wait for the following frame. A stage without items is passed in a
        // single frame.
        for (int i = 0; i < IterationsPerUpdate && _indexCycle < count; i++)
            stage.Handle(_indexCycle++);
        if (_indexCycle < count)
            return;
        Log.Info($"{LogTag}{stage.Done}{count}");
        SwitchToState(stage.Next);
    }

    protected override void OnLateUpdate()
    {
        // While a stage runs, the path may be missing or hold only some of its waypoints, so it is
        // drawn in Idle only.
        if (IsWorking || NewPath.OrNone() is not { } path)
            return;
        TrackLines.DrawEdges(path);
        TrackLines.DrawDirections(path);
    }

    private IEnumerable<string> FindFaults()
    {
        if (!ParentPointsCentre)
            yield return "No centre points Set";
        if (IsRoad && !ParentPointsLeft)
            yield return "No left points Set";
        if (IsRoad && !ParentPointsRight)
            yield return "No right points Set";
        // A missing parent counts as 0, so one cause can give two faults. A road with 5 centre and
        // 5 left markers but no right parent reports the missing parent and "C-5, L-5, R-0".
        var (centre, left, right) = (CountOf(ParentPointsCentre), CountOf(ParentPointsLeft), CountOf(ParentPointsRight));
        if (centre < 2)
            yield return "Must be more than one point to translate.";
        if (IsRoad && (left != centre || right != centre))
            yield return $"plot child count mismatch. C-{centre}, L-{left}, R-{right}";
    }

    private static int CountOf(Transform? points) => points.OrNone()?.ChildCount ?? 0;

    private bool HasWayPoints() => Allows(_wayPoints.Count > 0, "No way points exists, create them first. ");

    /// <summary>
    /// Logs the warning and hands the condition back, so that calls can be chained with &amp;&amp;
    /// as guards.
    /// </summary>
    private bool Allows(bool condition, string otherwise)
    {
        if (!condition)
            Log.Warning(LogTag + otherwise, this);
        return condition;
    }

    /// <summary>
    /// Must be called in Idle only. The waypoints are shared with the path that was made from them,
    /// so the old paths go before a stage alters any.
    /// </summary>
    private void Change(PlotterState how)
    {
        _inError = false;
        DestroyPaths();
        SwitchToState(how);
    }

    /// <summary>Takes away all paths that were made so far.</summary>
    private void DestroyPaths()
    {
        foreach (var path in GetAllInChildren<TrackPath>())
            path.Object.Destroy();
        NewPath = null;
    }

    private void SwitchToState(PlotterState state)
    {
        Log.Info($"{LogTag}Stage Change, {state}");
        State = state;
        _indexCycle = 0;
        // Cleared only after validation has passed. A translation that fails leaves the earlier
        // waypoints for the other commands.
        if (state == PlotterState.Translating)
            _wayPoints.Clear();
        // The path has to exist before the first AddToPath, which fills it in the frames that
        // follow.
        if (state == PlotterState.CreatingPath)
            CreatePath();
    }

    private void AddPlot(int index)
    {
        var centre = ParentPointsCentre!.Children[index];
        var (left, right) = IsRoad
            ? (ParentPointsLeft!.Children[index].Position, ParentPointsRight!.Children[index].Position)
            : (centre.Position, centre.Position);
        // Moves the marker itself, so the plot below must read its position afterwards. Edges at x
        // = 2 and x = 10 put it at x = 6. Without edges, left and right are both the centre, and
        // it stays where it is.
        if (CentreCentrePoints)
            centre.Position = (left + right) / 2;
        _plots.Add(new TrackPathBuilder.Plot(left, centre.Position, right));
    }

    private void Translate(int index) => _wayPoints.Add(_plots[index].ToWayPoint(index, IsRoad));

    private void CalculateDirections(int index) => TrackPathBuilder.CalculateDirections(_wayPoints, index, ShouldLoop);

    private void CreatePath()
    {
        // The parent may be gone by now, as changes need only the waypoints. The name then lacks
        // that part.
        string markers = ParentPointsCentre.OrNone()?.Object.Name ?? "";
        NewPath = new SceneObject($"{PathType}_{markers}_{DeviceClock.UtcNow.ToLocalTime()}", Transform).Add<TrackPath>();
        (NewPath.IsLoop, NewPath.Type, NewPath.Resolution) = (ShouldLoop, PathType, TrackPathBuilder.SplineStepsDefault);
    }

    private void AddToPath(int index)
    {
        _wayPoints[index].PathOwner = NewPath;
        NewPath!.WayPoints.Add(_wayPoints[index]);
    }

    /// <summary>
    /// Keeps the direction and flips only the normal. The path is created right after this stage,
    /// without Calculating.
    /// </summary>
    private void InvertNormal(int index) => _wayPoints[index].Face(_wayPoints[index].DirForward, -_wayPoints[index].UpNormal);

    /// <summary>
    /// Seen in the new direction, left is right, so the edges and the places on the left and right
    /// racing lines change sides. The index is set to the new place in the list: of three
    /// waypoints, the former last one gets 0.
    /// </summary>
    private void ReverseEdges(int index)
    {
        var wayPoint = _wayPoints[index];
        wayPoint.Index = index;
        (wayPoint.PosEdgeLeft, wayPoint.PosEdgeRight) = (wayPoint.PosEdgeRight, wayPoint.PosEdgeLeft);
        var lines = wayPoint.PosRacingLines;
        (lines[(int)PathType.RacingLineLeft], lines[(int)PathType.RacingLineRight]) = (
            lines[(int)PathType.RacingLineRight],
            lines[(int)PathType.RacingLineLeft]
        );
    }

    private void LinkLine(int index)
    {
        var wayPoint = _wayPoints[index];
        var line = PathToLink!;
        // The search starts from the side on which the line runs, and from the middle for any
        // other type. The result goes into the slot of the line's type, so lines of different
        // types can be linked one after another.
        Vector3 from = line.Type switch
        {
            PathType.RacingLineLeft => wayPoint.PosEdgeLeft,
            PathType.RacingLineRight => wayPoint.PosEdgeRight,
            _ => wayPoint.Position,
        };
        wayPoint.PosRacingLines[(int)line.Type] = line.EvaluatePosition(line.FindClosestPoint(from, stepsPerSegment: 1));
    }

    /// <param name="Done">Written to the log, before the number of handled items.</param>
    private sealed record Stage(string Status, string Done, PlotterState Next, Func<int> Count, Action<int> Handle);
}
