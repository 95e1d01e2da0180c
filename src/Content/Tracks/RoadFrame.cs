using System.Numerics;

namespace Quennarvolt.Content.Tracks;

/// <summary>Finds points beside and above the road. Sides are -1 for left and 1 for right.</summary>
internal sealed class RoadFrame(TrackLine line)
{
    private readonly TrackSection[] _sections = line.Sections;

    public TrackLine Line { get; } = line;

    public int Count => _sections.Length;

    public TrackSection this[int section] => _sections[(section % Count + Count) % Count];

    /// <summary>A point as far out from the road's edge as given.</summary>
    public Vector3 Edge(int section, int side, float outward, float up) => this[section].Edge(side, outward, up);

    /// <summary>A point at a share of the half width, -1 to 1. It may lie between two sections.</summary>
    public Vector3 Across(float section, float share, float up = 0)
    {
        var at = Line.At(section * TrackLine.Spacing);
        return at.Position + at.Right * (share * at.HalfWidth) + at.Up * up;
    }

    public bool Has(RoadFeature feature, int section) => Line.Has(feature, (section + 0.5f) * TrackLine.Spacing);

    /// <summary>Positive where the road turns right.</summary>
    public float Turn(int section) => Vector3.Cross(this[section - 2].Forward, this[section + 2].Forward).Y;

    /// <summary>Distance on the map to the nearest middle line.</summary>
    public float DistanceTo(float x, float z)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < Count; i += 2)
            nearest = MathF.Min(nearest, new Vector2(_sections[i].Position.X - x, _sections[i].Position.Z - z).LengthSquared());
        return MathF.Sqrt(nearest);
    }

    /// <summary>Whether the road runs below this place.</summary>
    public bool CrossesBelow(Vector3 here)
    {
        foreach (var other in _sections)
        {
            float distance = new Vector2(other.Position.X - here.X, other.Position.Z - here.Z).Length();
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
