using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>
/// A chain of smooth curves, on which nodes can be laid. Neighbouring curves share a joint, which has a handle on either side. Control
/// points are numbered along the chain: every third one is a joint, the others are handles. They move with the spline's object.
/// A spline may be made and shaped on any thread before it is added to its object; until then its points are places in the world.
/// </summary>
public sealed partial class PathSpline : Component
{
    /// <summary>How the two handles of a joint depend on each other.</summary>
    public enum PointControlMode
    {
        Free,

        /// <summary>The handles lie on one line through the joint.</summary>
        Aligned,

        /// <summary>The handles lie on one line through the joint, equally far from it.</summary>
        Mirrored,
    }

    private const float DistCheckStep = 0.01f;
    private const string LogTag = "OrvikVOSKInterface - ";

    private static readonly Vector3[] DefaultStartPoints = [Vector3.UnitX, Vector3.UnitX * 2, Vector3.UnitX * 3, Vector3.UnitX * 4];

    public float HeightOffFloor;

    [Designer]
    private readonly List<Vector3> _points = [];

    [Designer]
    private readonly List<PointControlMode> _modes = [];

    public PathSpline() => Reset();

    /// <summary>
    /// Makes a loop without kinks through these places. Its handles are level, so that between two places it is never lower or
    /// higher than both.
    /// </summary>
    public static PathSpline Through(IReadOnlyList<Vector3> places)
    {
        var spline = new PathSpline();
        while (spline.CurveCount < places.Count)
            spline.AddCurve();
        for (int i = 0; i < places.Count; i++)
        {
            var here = places[i];
            var next = (places[(i + 1) % places.Count] - here) with { Y = 0 };
            var before = (places[(i + places.Count - 1) % places.Count] - here) with { Y = 0 };
            var direction = Vectors.Normalise(next - before);
            spline._points[i * 3] = here;
            spline._points[i * 3 + 1] = here + direction * (next.Length() / 3);
            spline._points[(i > 0 ? i : places.Count) * 3 - 1] = here - direction * (before.Length() / 3);
        }
        spline.Loop = true;
        for (int point = 0; point < spline.ControlPointCount; point += 3)
            spline.SetControlPointMode(point, PointControlMode.Aligned);
        return spline;
    }

    /// <summary>Number of joints and handles together.</summary>
    public int ControlPointCount => _points.Count;

    public int CurveCount => (_points.Count - 1) / 3;

    /// <summary>Whether the chain is closed: its last joint is the first one.</summary>
    public bool Loop
    {
        get;
        set
        {
            field = value;
            if (!value)
                return;
            _modes[^1] = _modes[0];
            SetControlPoint(0, _points[0]);
        }
    }

    /// <summary>Makes the chain a single straight curve again.</summary>
    public void Reset()
    {
        _points.Clear();
        _points.AddRange(DefaultStartPoints);
        _modes.Clear();
        _modes.AddRange([PointControlMode.Free, PointControlMode.Free]);
    }

    public Vector3 GetControlPoint(int index) => _points[index];

    /// <summary>Moves a joint with its handles, or a handle alone.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        int last = _points.Count - 1;
        if (index % 3 == 0)
        {
            var way = point - _points[index];
            bool isSeam = Loop && (index == 0 || index == last);
            if (isSeam)
                _points[0] = _points[last] = point;
            if (index > 0 || isSeam)
                _points[index > 0 ? index - 1 : last - 1] += way;
            if (index < last || isSeam)
                _points[index < last ? index + 1 : 1] += way;
        }
        _points[index] = point;
        EnforceMode(index);
    }

    public PointControlMode GetControlPointMode(int index) => _modes[(index + 1) / 3];

    public void SetControlPointMode(int index, PointControlMode mode)
    {
        int joint = (index + 1) / 3;
        _modes[joint] = mode;
        if (Loop && (joint == 0 || joint == _modes.Count - 1))
            _modes[0] = _modes[^1] = mode;
        EnforceMode(index);
    }

    /// <summary>Adds a curve at the end, straight along the x axis.</summary>
    public void AddCurve()
    {
        var end = _points[^1];
        _points.AddRange([end + Vector3.UnitX, end + Vector3.UnitX * 2, end + Vector3.UnitX * 3]);
        _modes.Add(_modes[^1]);
        EnforceMode(_points.Count - 4);
        if (!Loop)
            return;
        _points[^1] = _points[0];
        _modes[^1] = _modes[0];
        EnforceMode(0);
    }

    /// <summary>A place on the chain, in the world.</summary>
    /// <param name="share">Share of the chain, on which all curves count the same however long they are.</param>
    public Vector3 GetPoint(float share)
    {
        var (first, t) = CurveAt(share);
        return ToWorld(Lines.Bend(_points[first], _points[first + 1], _points[first + 2], _points[first + 3], t));
    }

    /// <summary>How fast a point moves along the chain that takes one second for each curve.</summary>
    public Vector3 GetVelocity(float share)
    {
        var (first, t) = CurveAt(share);
        return ToWorld(Lines.SlopeOfBend(_points[first], _points[first + 1], _points[first + 2], _points[first + 3], t))
            - ToWorld(Vector3.Zero);
    }

    public Vector3 GetDirection(float share) => Vectors.Normalise(GetVelocity(share));

    /// <summary>Estimates the length. With many curves the result is a little too short.</summary>
    public float CalculateTotalLength()
    {
        LogStep($"Calculating Current Length of Spline with step size of: {DistCheckStep}");
        float length = 0;
        int steps = (int)MathF.Round(1 / DistCheckStep);
        for (int i = 0; i < steps; i++)
            length += Vector3.Distance(GetPoint(i * DistCheckStep), GetPoint((i + 1) * DistCheckStep));
        LogStep($"Spline estimated to be: {length}");
        return length;
    }

    /// <summary>Drops each point to the ground, and raises it again by <see cref="HeightOffFloor"/>.</summary>
    /// <param name="findGround">Finds the ground below a point; null where there is none.</param>
    public void WrapToFloor(Func<Vector3, Vector3?> findGround)
    {
        for (int i = 0; i < _points.Count; i++)
            if (findGround(ToWorld(_points[i])) is { } ground)
                _points[i] = ToLocal(ground + Vector3.UnitY * HeightOffFloor);
    }

    private static void LogStep(string step) => Log.Info(LogTag + step);

    private Vector3 ToWorld(Vector3 point) => Object is null ? point : Transform.ToWorldPoint(point);

    private Vector3 ToLocal(Vector3 place) => Object is null ? place : Transform.ToLocalPoint(place);

    private (int First, float Share) CurveAt(float share)
    {
        if (share >= 1)
            return (_points.Count - 4, 1);
        float place = Scalars.Clamp01(share) * CurveCount;
        return ((int)place * 3, place - (int)place);
    }

    /// <summary>Moves the handle across the joint from the point that has changed, as the joint's mode demands.</summary>
    private void EnforceMode(int index)
    {
        int joint = (index + 1) / 3;
        var mode = GetControlPointMode(index);
        if (mode == PointControlMode.Free || !Loop && (joint == 0 || joint == _modes.Count - 1))
            return;
        int middle = joint * 3;
        int before = middle > 0 ? middle - 1 : _points.Count - 2;
        int after = middle < _points.Count - 1 ? middle + 1 : 1;
        var (leading, led) = index <= middle ? (before, after) : (after, before);
        var way = _points[middle] - _points[leading];
        if (mode == PointControlMode.Aligned)
            way = Vectors.Normalise(way) * Vector3.Distance(_points[middle], _points[led]);
        _points[led] = _points[middle] + way;
    }
}
