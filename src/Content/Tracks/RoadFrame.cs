using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Finds points beside and above a road: the lap, or one beside it. Sections have the lap's numbers. Sides are -1 for left and 1 for
/// right.
/// </summary>
internal sealed class RoadFrame(TrackLine line, SideRoad? sideRoad = null)
{
    private readonly TrackSection[] _allRoads = [.. line.SectionsOfAllRoads];

    public TrackLine Line { get; } = line;

    public bool IsSideRoad => sideRoad is not null;

    /// <summary>Number of the lap's sections.</summary>
    public int Count => Line.Sections.Length;

    public int First => sideRoad is null ? 0 : sideRoad.First - 1;

    public int End => sideRoad?.End ?? Count;

    public TrackSection this[int section]
    {
        get
        {
            section = Maths.Wrap(section, 0, Count);
            return sideRoad?[section] ?? Line.Sections[section];
        }
    }

    /// <summary>A point as far out from the road's edge as given.</summary>
    public Vector3 Edge(int section, int side, float outward, float up) => this[section].Edge(side, outward, up);

    /// <summary>A point at a share of the half width, -1 to 1. It may lie between two sections.</summary>
    public Vector3 Across(float section, float share, float up = 0)
    {
        int before = (int)MathF.Floor(section);
        var at = TrackSection.Lerp(this[before], this[before + 1], section - before);
        return at.Position + at.Right * (share * at.HalfWidth) + at.Up * up;
    }

    public bool Has(RoadFeature feature, int section) => sideRoad is null && Line.Has(feature, (section + 0.5f) * TrackLine.Spacing);

    /// <summary>How much the road turns: positive to the right.</summary>
    public float Turn(int section) => Vector3.Cross(this[section - 2].Forward, this[section + 2].Forward).Y;

    public SurfaceSpan SurfaceAt(int section)
    {
        if (sideRoad is null)
            return new SurfaceSpan(-1, 1, Line.SideRoads.FirstOrDefault(road => road.IsMouth(section))?.Side ?? 0);
        float from = MathF.Max(-1, -1 - sideRoad.GapAt(section) / this[section].HalfWidth);
        return sideRoad.Side > 0 ? new SurfaceSpan(from, 1) : new SurfaceSpan(-1, -from);
    }

    /// <summary>Whether another road goes on beyond this one's edge.</summary>
    public bool IsJoined(int section, int side) =>
        sideRoad is null ? Line.IsJoined(section, side) : sideRoad.Side != side && sideRoad.IsJoined(section);

    /// <summary>Room from this road's edge to that of a road that parts from it, or from which this one parts.</summary>
    public float RoomBeside(int section) =>
        sideRoad?.GapAt(section)
        ?? Line.SideRoads.Where(road => road.IsBeside(section)).Select(road => road.GapAt(section)).FirstOrDefault(float.MaxValue);

    /// <summary>Distance on the map to the nearest middle line of a road.</summary>
    public float DistanceTo(Vector3 place)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < _allRoads.Length; i += 2)
            nearest = MathF.Min(nearest, (_allRoads[i].Position - place).SqrMagnitudeXZ());
        return MathF.Sqrt(nearest);
    }

    /// <summary>Whether a road runs below this place.</summary>
    public bool CrossesBelow(Vector3 here)
    {
        foreach (var other in _allRoads)
        {
            float distance = (other.Position - here).MagnitudeXZ();
            if (other.Position.Y < here.Y - 8 && distance < other.HalfWidth + 9)
                return true;
        }
        return false;
    }

    /// <summary>Whether a later or earlier part of the lap comes this close.</summary>
    public bool HasNeighbour(int section, float reach)
    {
        const int Own = 40;
        var here = this[section].Position;
        for (int i = Own; i < Count - Own; i += 2)
        {
            var other = this[section + i];
            if (Vector3.Distance(other.Position, here) < reach + other.HalfWidth)
                return true;
        }
        return false;
    }
}
