using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>A rail for a camera: the path on its object. The camera goes where the rail is nearest to its wish.</summary>
public sealed class Dolly : Component
{
    /// <summary>On this length before each end the camera slows down and stops.</summary>
    private const float EASING_END_BUFFER = 100;

    private TrackPath? _dollyTrack;

    /// <summary>Goes ahead of the nearest place, or trails behind it.</summary>
    public float _distanceOffset;

    public bool _easeAtEnds;

    public TrackPath? _pDollyTrack => _dollyTrack ? _dollyTrack : _dollyTrack = Get<TrackPath>();

    public Vector3 GetDollyPosition(Vector3 target)
    {
        if (_pDollyTrack.OrNone() is not { } track)
            return target;
        float nearest = track.FindDistanceOfClosestPoint(target);
        float distance = nearest + _distanceOffset;
        if (_easeAtEnds)
        {
            float end = track._pPathLength;
            if (nearest < EASING_END_BUFFER)
                distance = EASING_END_BUFFER * (1 - Ease(1 - nearest / EASING_END_BUFFER)) + _distanceOffset;
            else if (distance > end - EASING_END_BUFFER)
                distance = end - EASING_END_BUFFER * (1 - Ease(1 - Scalars.Clamp01((end - distance) / EASING_END_BUFFER)));
        }
        return track.EvaluatePositionAtUnit(distance, PositionUnits.Distance);
    }

    /// <summary>Begins at full speed and comes to rest at 1.</summary>
    private static float Ease(float t) => MathF.Sin(t * MathF.PI / 2) / (MathF.PI / 2);
}
