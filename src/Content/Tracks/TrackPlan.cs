using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// The plan of a track: pieces of road, one after the other, as someone would describe the lap. The line is closed by
/// making the straight pieces a little longer or shorter. Turns are degrees, all else is in units.
/// A lap is 5000 to 7500 long and rises or falls by less than 0.22 for each unit; races over parts of it are 3900 to 5500.
/// </summary>
public sealed class TrackPlan(float height, float width)
{
    private readonly List<TrackPiece> _pieces = [];
    private readonly List<SideRoadPlan> _sideRoads = [];
    private Stretch _stretch;

    /// <summary>Height of the first piece's beginning.</summary>
    public float Height { get; } = height;

    public IReadOnlyList<TrackPiece> Pieces => _pieces;

    public IReadOnlyList<SideRoadPlan> SideRoads => _sideRoads;

    /// <summary>The pieces that follow belong to this stretch of the lap.</summary>
    public TrackPlan On(Stretch stretch)
    {
        _stretch = stretch;
        return this;
    }

    public TrackPlan Ahead(float length, float? to = null, float? wide = null, RoadFeature? with = null) => Add(length, 0, to, with, wide);

    public TrackPlan Right(float turn, float radius, float? to = null, RoadFeature? with = null) =>
        Add(float.DegreesToRadians(turn) * radius, turn, to, with);

    public TrackPlan Left(float turn, float radius, float? to = null, RoadFeature? with = null) =>
        Add(float.DegreesToRadians(turn) * radius, -turn, to, with);

    /// <summary>A second road that leads past something: it parts from the lap before it and meets the lap again behind it.</summary>
    /// <param name="aside">Distance between the middles of both roads; negative for a road on the left.</param>
    /// <param name="before">How far before the passed thing the road has already swung aside.</param>
    /// <param name="behind">How far behind the passed thing the road begins to come back.</param>
    public TrackPlan Past(
        RoadFeature passed,
        string name,
        float aside,
        float parts = 230,
        float before = 0,
        float behind = 0,
        float meets = 230
    )
    {
        _sideRoads.Add(new SideRoadPlan(name, PartOf, aside, parts, meets));
        return this;

        (float From, float To) PartOf(TrackLine lap)
        {
            var range = Array.Find(lap.Features, feature => feature.What == passed);
            return (range.From - before - parts, range.To + behind + meets);
        }
    }

    /// <summary>A second road beside a stretch.</summary>
    /// <param name="swing">Length over which the roads part, and over which they meet again.</param>
    /// <param name="after">How far behind the stretch's beginning they part.</param>
    /// <param name="before">How far before its end they meet.</param>
    public TrackPlan Beside(Stretch stretch, string name, float aside, float swing, float after = 0, float before = 0)
    {
        _sideRoads.Add(new SideRoadPlan(name, lap => (lap[stretch].From + after, lap[stretch].To - before), aside, swing, swing));
        return this;
    }

    private TrackPlan Add(float length, float turn, float? to, RoadFeature? with, float? wide = null)
    {
        float before = _pieces.Count == 0 ? Height : _pieces[^1].Height;
        _pieces.Add(new TrackPiece(_stretch, length, turn, to ?? before, wide ?? width, with));
        return this;
    }
}

/// <summary>A piece of road with one curvature. Height is that of its end, width that of its middle.</summary>
public readonly record struct TrackPiece(Stretch Stretch, float Length, float Turn, float Height, float Width, RoadFeature? Feature);
