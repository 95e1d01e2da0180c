using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>The plan of a road that parts from the lap, runs beside a part of it and meets it again.</summary>
/// <param name="Part">The part of the lap beside the road, from where they part to where they meet.</param>
/// <param name="Aside">Distance between the middles of both roads; negative for a road on the left.</param>
/// <param name="Parts">Length over which the road swings aside.</param>
/// <param name="Meets">Length over which the road comes back.</param>
public sealed record SideRoadPlan(string Name, Func<TrackLine, (float From, float To)> Part, float Aside, float Parts, float Meets);

/// <summary>
/// A road beside a part of the lap. Its sections lie in the planes of the lap's sections and have their numbers; before and behind
/// it they are the lap's own. It leaves a banked lap to lie level.
/// </summary>
public sealed class SideRoad
{
    private const float HalfWidth = 17;

    /// <summary>Least gap in which the barriers of both roads have room.</summary>
    private const float RoomForBarriers = 6.4f;

    /// <summary>Distance from the glowing line to the edge of a road.</summary>
    private const float LineToEdge = 2;

    /// <summary>The swing to the side. It begins and ends without a jerk.</summary>
    private static readonly FunctionOfX Eased = new(new(6, 5), new(-15, 4), new(10, 3));
    private static readonly FunctionOfX SlopeOfEased = new(new(30, 4), new(-60, 3), new(30, 2));

    private readonly TrackLine _lap;
    private readonly TrackSection[] _sections;
    private readonly float[] _gaps;

    public SideRoad(TrackLine lap, SideRoadPlan plan)
    {
        _lap = lap;
        Name = plan.Name;
        Side = MathF.Sign(plan.Aside);
        var (from, to) = plan.Part(lap);
        First = (int)(from / TrackLine.Spacing) + 1;
        _sections = new TrackSection[(int)(to / TrackLine.Spacing) - First];
        _gaps = new float[_sections.Length];
        for (int i = 0; i < _sections.Length; i++)
        {
            var beside = lap.Sections[First + i];
            float distance = (First + i) * TrackLine.Spacing;
            bool isParting = distance - from < to - distance;
            float swing = isParting ? plan.Parts : plan.Meets;
            float share = Scalars.Clamp01((isParting ? distance - from : to - distance) / swing);
            float aside = MathF.Abs(plan.Aside) * Eased.Run(share);
            // While the road swings, the lap's planes cut it at an angle.
            float slope = MathF.Abs(plan.Aside) * SlopeOfEased.Run(share) / swing;
            float half = Scalars.Lerp(beside.HalfWidth, HalfWidth, Eased.Run(share)) * MathF.Sqrt(1 + slope * slope);
            var level = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, beside.Forward));
            var right = Vectors.Normalise(Vector3.Lerp(beside.Right, level, Eased.Run(share)));
            // The surfaces touch at the edge of the lap, whatever their banks.
            var middle = beside.Edge(Side, 0, 0) + right * (Side * (aside - beside.HalfWidth));
            _sections[i] = new TrackSection(middle, beside.Forward, Vector3.Cross(beside.Forward, right), half);
            _gaps[i] = aside - half - beside.HalfWidth;
        }
        Parted = Enumerable.Range(First, _sections.Length).First(section => !IsJoined(section));
        Met = Enumerable.Range(First, _sections.Length).Last(section => !IsJoined(section)) + 1;
    }

    public string Name { get; }

    /// <summary>Side of the lap on which the road lies: -1 for left and 1 for right.</summary>
    public int Side { get; }

    /// <summary>Number of the road's first section.</summary>
    public int First { get; }

    /// <summary>Number behind that of the road's last section.</summary>
    public int End => First + _sections.Length;

    /// <summary>First and last section with barriers between the roads.</summary>
    public int Parted { get; }
    public int Met { get; }

    public IReadOnlyList<TrackSection> Sections => _sections;

    public TrackSection this[int section] => section >= First && section < End ? _sections[section - First] : _lap.Sections[section];

    /// <summary>The section as it lies for ships on this road, and not on the lap.</summary>
    public TrackSection Across(int section)
    {
        var at = this[section];
        var forward = Vectors.Normalise(this[section + 1].Position - this[section - 1].Position);
        var right = Vectors.Normalise(Vector3.Cross(at.Up, forward));
        return new TrackSection(at.Position, forward, Vector3.Cross(forward, right), at.HalfWidth * Vector3.Dot(right, at.Right));
    }

    /// <summary>Distance between the edges of both roads; negative where they overlap.</summary>
    public float GapAt(int section) => section >= First && section < End ? _gaps[section - First] : -2 * _lap.Sections[section].HalfWidth;

    public bool IsBeside(int section) => section >= First - 1 && section < End;

    /// <summary>Whether enough of this road lies beyond the lap's edge for its own edge line to be seen.</summary>
    public bool IsMouth(int section) =>
        IsBeside(section) && GapAt(section) < 0 && GapAt(section) + 2 * this[section].HalfWidth > LineToEdge;

    /// <summary>Whether both roads are one surface from this section to the next, without barriers between them.</summary>
    public bool IsJoined(int section) => IsBeside(section) && MathF.Min(GapAt(section), GapAt(section + 1)) < RoomForBarriers;
}
