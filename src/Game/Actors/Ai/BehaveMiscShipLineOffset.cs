using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Chooses the ship's line. It stays near the side on which the ship started, drifts as no pilot flies exactly, and looks
/// no further than a target that flies ahead.
/// </summary>
public sealed class BehaveMiscShipLineOffset : BehaveBase
{
    private const float DOT_PROD_IN_FRONT = 0.5f;

    /// <summary>Units to either side.</summary>
    private const float WidestDrift = 4;
    private const float ShortestHold = 1.5f;
    private const float LongestHold = 4;
    private const float WidestShare = 0.75f;

    private float _drift;
    private float _timeTillNextDrift;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)_pOwnerBrain!;
        float farthest = brain._pOwnerSpliner._pActorDataSpliner._pDistLookAheadMax;
        if (brain._pHasTargetValid && brain._pTargetInfo is var target && Vector3.Dot(target._dirToTarget, _pOwnerActor._pForward) >= DOT_PROD_IN_FRONT)
            farthest = target._distToTarget;
        brain._pDistFollowPointForcedMax = farthest;
        if (brain._pOwnerSpliner._pTrackData is { _pTrackWidth: > 0 } track)
            KeepLine(track, brain._pDefaultCentreOffset);
    }

    private void KeepLine(TrackDataCollector track, float side)
    {
        _timeTillNextDrift -= Clock.Delta;
        if (_timeTillNextDrift <= 0)
        {
            _timeTillNextDrift = SharedRandom.Range(ShortestHold, LongestHold);
            _drift = SharedRandom.Range(-WidestDrift, WidestDrift);
        }
        track.SetLookAheadOffset(Scalars.Clamp((side + _drift) * 2 / track._pTrackWidth, -WidestShare, WidestShare));
    }
}
