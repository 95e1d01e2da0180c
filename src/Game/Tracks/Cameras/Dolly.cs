using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>A rail for a camera: the path on its object. The camera goes where the rail is nearest to its wish.</summary>
public sealed class Dolly : Component
{
    /// <summary>On this length before each end the camera slows down and stops.</summary>
    private const float EasingEndBuffer = 100;

    private TrackPath? _dollyTrack;

    /// <summary>Goes ahead of the nearest place, or trails behind it.</summary>
    public float DistanceOffset;

    public bool EaseAtEnds;

    public TrackPath? DollyTrack => _dollyTrack ? _dollyTrack : _dollyTrack = Get<TrackPath>();

    public Vector3 GetDollyPosition(Vector3 target)
    {
        if (DollyTrack.OrNone() is not { } track)
            return target;
        float nearest = track.FindDistanceOfClosestPoint(target);
        float distance = nearest + DistanceOffset;
        if (EaseAtEnds)
        {
            float end = track.PathLength;
            if (nearest < EasingEndBuffer)
                distance = EasingEndBuffer * (1 - Ease(1 - nearest / EasingEndBuffer)) + DistanceOffset;
            else if (distance > end - EasingEndBuffer)
                distance = end - EasingEndBuffer * (1 - Ease(1 - Scalars.Clamp01((end - distance) / EasingEndBuffer)));
        }
        return track.EvaluatePositionAtUnit(distance, PositionUnits.Distance);
    }

    /// <summary>Begins at full speed and comes to rest at 1.</summary>
    private static float Ease(float t) => MathF.Sin(t * MathF.PI / 2) / (MathF.PI / 2);
}
