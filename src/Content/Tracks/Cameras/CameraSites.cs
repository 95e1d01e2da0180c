using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>Finds places beside the road, and tells whether a camera there has room and sees the ships.</summary>
/// <param name="tried">What was found out before on the same road: whoever has it all needs no obstacles.</param>
internal sealed class CameraSites(TrackLine line, Obstacles obstacles, TriedSites tried)
{
    /// <summary>Free space around a camera.</summary>
    private const float Clearance = 5;

    /// <summary>Share of a stretch in which something may pass in front of the ship, such as a lamp.</summary>
    private const float MostHidden = 0.08f;

    private const float ShipHeight = 4;

    /// <summary>How far before and behind a ship the picture has to be free.</summary>
    private const float Surroundings = 14;

    public bool HasRoof(float from, float to) =>
        line.Features.Any(range => range.What == RoadFeature.Roof && range.From < to && range.To > from);

    /// <summary>1 when the outside of the bend is to the right, -1 when it is to the left.</summary>
    public float OutsideOfBend(float from, float to) => Vector3.Dot(line.At(from).Right, line.At((from + to) / 2).Forward) > 0 ? -1 : 1;

    /// <summary>A place beside the road, level with the horizon, whatever the bank of the road.</summary>
    /// <param name="side">1 for right, -1 for left.</param>
    public Vector3 Beside(float distance, float side, float beside, float above)
    {
        var section = line.At(distance);
        var outwards = Vectors.Level(section.Right) * side;
        float edge = section.Right.Y * side * section.HalfWidth;
        return section.Position + outwards * (section.HalfWidth + beside) + Vector3.UnitY * (MathF.Max(edge, 0) + above);
    }

    /// <param name="placeAt">Tells where the camera is by the time that a ship has come to a distance.</param>
    public bool IsGood(float from, float to, Func<float, Vector3> placeAt) =>
        tried.GetOrAdd((from, to, placeAt(from)), _ => IsGoodAmongObstacles(from, to, placeAt));

    private bool IsGoodAmongObstacles(float from, float to, Func<float, Vector3> placeAt)
    {
        float hidden = 0;
        Vector3? free = null;
        for (float distance = from; distance < to; distance += Clearance)
        {
            var place = placeAt(distance);
            if (place != free && !obstacles.IsFree(place, Clearance))
                return false;
            free = place;
            if (IsShipHidden(place, line.At(distance)))
                hidden += Clearance;
            if (hidden > (to - from) * MostHidden)
                return false;
        }
        return true;
    }

    private bool IsShipHidden(Vector3 eye, in TrackSection section)
    {
        var ship = section.Position + section.Up * ShipHeight;
        return obstacles.IsBetween(eye, ship)
            || obstacles.IsBetween(eye, ship + section.Forward * Surroundings)
            || obstacles.IsBetween(eye, ship - section.Forward * Surroundings)
            || obstacles.IsBetween(eye, ship + section.Up * Surroundings / 2);
    }
}
