using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Tracks;

/// <summary>
/// Where ships come into play on the merge track: tubes in a tower over the long straight, and the point on the road that
/// every ship flies to first. Laps are counted before the tower, so that a ship has flown a whole one when it earns.
/// </summary>
public sealed record LaunchSite(
    float TowerDistance,
    float TargetDistance,
    float LapLineDistance,
    SimpleTransform[] Tubes,
    SimpleTransform Target
)
{
    public const float TubeLength = 24;

    private const float StraightToTower = 270;
    private const float TowerHeight = 46;
    private const float TubeSpacing = 15;
    private const float FlightLength = 240;
    private const float LapLineToTower = 150;

    /// <summary>Height over the road at which ships fly on. One that comes down to the road itself scrapes it.</summary>
    private const float ArrivalHeight = 3;

    public static LaunchSite Of(TrackLine line)
    {
        float tower = line[Stretch.Straight].From + StraightToTower;
        float target = tower + FlightLength;
        var end = line.At(target);
        var arrival = end.Position + end.Up * ArrivalHeight;
        var start = line.At(tower);
        var tubes = new SimpleTransform[3];
        for (int i = 0; i < tubes.Length; i++)
        {
            var place = start.Position + start.Right * ((i - 1) * TubeSpacing) + Vector3.UnitY * TowerHeight;
            tubes[i] = new SimpleTransform(place, Rotations.Look(arrival - place, Vector3.UnitY));
        }
        return new LaunchSite(tower, target, tower - LapLineToTower, tubes, new SimpleTransform(arrival, end.Rotation));
    }
}
