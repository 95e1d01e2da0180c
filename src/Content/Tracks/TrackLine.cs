using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>Cross-section of the road: its middle, its directions and the distance to both edges.</summary>
public readonly record struct TrackSection(Vector3 Position, Vector3 Forward, Vector3 Up, float HalfWidth)
{
    public Vector3 Right => Vector3.Cross(Up, Forward);

    public Quaternion Rotation => Rotations.Look(Forward, Up);

    /// <summary>A point as far out from the road's edge as given. The side is -1 for left and 1 for right.</summary>
    public Vector3 Edge(int side, float outward, float up) => Position + Right * (side * (HalfWidth + outward)) + Up * up;

    public static TrackSection Lerp(TrackSection a, TrackSection b, float share) =>
        new(
            Vector3.Lerp(a.Position, b.Position, share),
            Vectors.Normalise(Vector3.Lerp(a.Forward, b.Forward, share)),
            Vectors.Normalise(Vector3.Lerp(a.Up, b.Up, share)),
            Scalars.Lerp(a.HalfWidth, b.HalfWidth, share)
        );
}

/// <summary>
/// The closed middle line of a track, with a section every <see cref="Spacing"/> units, and its named stretches in the
/// order of the lap. Over the gaps there is air instead of road.
/// </summary>
public sealed class TrackLine(TrackId track, TrackSection[] sections, TrackRange<Stretch>[] stretches, TrackRange<RoadFeature>[] features)
{
    public const float Spacing = 5;

    public TrackId Track { get; } = track;

    public TrackSection[] Sections { get; } = sections;

    public TrackRange<Stretch>[] Stretches { get; } = stretches;

    public TrackRange<RoadFeature>[] Features { get; } = features;

    /// <summary>Side roads in the order of the lap.</summary>
    public IReadOnlyList<SideRoad> SideRoads { get; internal set; } = [];

    public IEnumerable<TrackSection> SectionsOfAllRoads => SideRoads.SelectMany(static road => road.Sections).Concat(Sections);

    public float Length => Sections.Length * Spacing;

    /// <summary>The section at a distance along the lap; distances wrap around.</summary>
    public TrackSection At(float distance)
    {
        float place = Scalars.Repeat(distance, Length) / Spacing;
        int index = (int)place;
        float share = place - index;
        return TrackSection.Lerp(Sections[index % Sections.Length], Sections[(index + 1) % Sections.Length], share);
    }

    public TrackRange<Stretch> this[Stretch stretch] => Array.Find(Stretches, range => range.What == stretch);

    public bool Has(RoadFeature feature, float distance)
    {
        distance = Scalars.Repeat(distance, Length);
        foreach (var range in Features)
            if (range.What == feature && distance >= range.From && distance < range.To)
                return true;
        return false;
    }

    /// <summary>The same lap in the opposite direction, without its side roads.</summary>
    public TrackLine TurnedRound()
    {
        int count = Sections.Length;
        var sections = Enumerable
            .Range(0, count)
            .Select(i => Sections[(count - i) % count])
            .Select(static section => section with { Forward = -section.Forward });
        return new(Track, [.. sections], Turn(Stretches), Turn(Features));

        TrackRange<T>[] Turn<T>(TrackRange<T>[] ranges) =>
            [.. ranges.Reverse().Select(range => new TrackRange<T>(range.What, Length - range.To, Length - range.From))];
    }

    /// <summary>Whether a side road goes on beyond the edge.</summary>
    public bool IsJoined(int section, int side) => SideRoads.Any(road => road.Side == side && road.IsJoined(section));
}

/// <summary>A part of the lap between two distances.</summary>
public readonly record struct TrackRange<T>(T What, float From, float To)
{
    public float Length => To - From;
    public float Middle => (From + To) / 2;
}

public enum RoadFeature
{
    /// <summary>There is no road: ships fly over a hole.</summary>
    Gap,

    /// <summary>A roof over the road: nothing can be hit from the sky.</summary>
    Roof,

    /// <summary>Magnets hold the ships on the road.</summary>
    Magnets,

    /// <summary>Ships steer by what is right in front of them.</summary>
    Tight,
}
