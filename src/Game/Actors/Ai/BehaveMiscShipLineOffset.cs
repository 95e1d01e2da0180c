using System.Numerics;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Chooses the ship's line and looks no further than a target that flies ahead. No pilot flies exactly: the ship drifts
/// around its line. Racers also change sides, make room for each other, and now and then touch the wall.
/// </summary>
public sealed class BehaveMiscShipLineOffset : BehaveBase
{
    private const float DOT_PROD_IN_FRONT = 0.5f;
    private const float DIST_TO_AVOID_SHIP = 20;

    /// <summary>Units to either side.</summary>
    private const float WidestDrift = 4;
    private const float RoomForOthers = 6;
    private const float ShortestHold = 1.5f;
    private const float LongestHold = 4;
    private const float ChanceOfNewSide = 0.35f;
    private const float ChanceOfSlip = 0.3f;

    // Shares of the way from the middle to an edge.
    private const float Widest = 0.75f;
    private const float AtWall = 0.9f;

    private float _side;
    private float _drift;
    private bool _isSlipping;
    private float _timeTillNextDrift;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)_pOwnerBrain!;
        float farthest = brain._pOwnerSpliner._pActorDataSpliner._pDistLookAheadMax;
        if (brain._pHasTargetValid && brain._pTargetInfo is var target && Vector3.Dot(target._dirToTarget, _pOwnerActor._pForward) >= DOT_PROD_IN_FRONT)
            farthest = target._distToTarget;
        brain._pDistFollowPointForcedMax = farthest;
        if (brain._pOwnerSpliner._pTrackData is not { _pTrackWidth: > 0 } track)
            return;
        _timeTillNextDrift -= Clock.Delta;
        if (_timeTillNextDrift <= 0)
            ChangeLine(brain);
        track.SetLookAheadOffset(FindOffset(track, brain));
    }

    protected override void OnShutdown()
    {
        _side = _timeTillNextDrift = 0;
        _isSlipping = false;
    }

    private static float ShareOfWidth(TrackDataCollector track) => track._pPropPosOnWpLine * 2 - 1;

    private void ChangeLine(BrainShip brain)
    {
        _timeTillNextDrift = SharedRandom.Range(ShortestHold, LongestHold);
        _drift = SharedRandom.Range(-WidestDrift, WidestDrift);
        if (_side == 0 || !ControllerGameMode._pGameModeIsRaceType)
        {
            _side = brain._pDefaultCentreOffset;
            return;
        }
        if (SharedRandom.Value < ChanceOfNewSide)
            _side = -_side;
        _isSlipping = SharedRandom.Value < ChanceOfSlip;
    }

    private float FindOffset(TrackDataCollector track, BrainShip brain)
    {
        float here = ShareOfWidth(track);
        if (MathF.Abs(here) > AtWall)
            _isSlipping = false;
        if (_isSlipping)
            return MathF.Sign(_side);
        float line = _side + _drift;
        if (FindNeighbour(brain) is { } neighbour)
            line = here * track._pTrackWidth / 2 + (here >= ShareOfWidth(neighbour) ? RoomForOthers : -RoomForOthers);
        return Scalars.Clamp(line * 2 / track._pTrackWidth, -Widest, Widest);
    }

    private static TrackDataCollector? FindNeighbour(BrainShip brain) =>
        brain._pKnowledgeSysSpliner?._pClosestShip?._ship.OrNone() is { } ship
        && Vector3.Distance(ship._pPosition, brain._pOwnerShip._pPosition) < DIST_TO_AVOID_SHIP
            ? ship._pTrackData
            : null;
}
