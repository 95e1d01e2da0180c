using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// A rail for a camera, along the path on its object. The camera stays on it, as close as possible to where it wants to be.
/// </summary>
public sealed class Dolly : Component
{
    /// <summary>Length before each end of the rail on which the camera slows down and stops.</summary>
    private const float EasingEndBuffer = 100;

    private TrackPath? _dollyTrack;

    /// <summary>Distance by which the camera runs ahead of the nearest place on the rail; negative if it trails behind.</summary>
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

    /// <summary>Begins at the usual speed and comes to rest at 1.</summary>
    private static float Ease(float t) => MathF.Sin(t * MathF.PI / 2) / (MathF.PI / 2);
}
