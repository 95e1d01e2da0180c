using System.Numerics;
using Quennarvolt.Game.App;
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
    private const float DotProdInFront = 0.5f;
    private const float DistToAvoidShip = 20;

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

    public override BehaviourProject BehaviourType => BehaviourProject.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)OwnerBrain!;
        float farthest = brain.OwnerSpliner.ActorDataSpliner.DistLookAheadMax;
        if (brain.HasTargetValid && brain.TargetInfo is var target && Vector3.Dot(target.DirToTarget, OwnerActor.Forward) >= DotProdInFront)
            farthest = target.DistToTarget;
        brain.DistFollowPointForcedMax = farthest;
        if (brain.OwnerSpliner.TrackData is not { TrackWidth: > 0 } track)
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

    private static float ShareOfWidth(TrackDataCollector track) => track.PropPosOnWpLine * 2 - 1;

    private void ChangeLine(BrainShip brain)
    {
        _timeTillNextDrift = SharedRandom.Range(ShortestHold, LongestHold);
        _drift = SharedRandom.Range(-WidestDrift, WidestDrift);
        if (_side == 0 || !ControllerGameMode.GameModeIsRaceType)
        {
            _side = brain.DefaultCentreOffset;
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
        var neighbour = FindNeighbour(brain);
        if (_isSlipping && neighbour is null)
            return MathF.Sign(_side);
        float line = _side + _drift;
        if (neighbour is not null)
            line = here * track.TrackWidth / 2 + (IsRightOf(neighbour, track) ? RoomForOthers : -RoomForOthers);
        return Scalars.Clamp(line * 2 / track.TrackWidth, -Widest, Widest);
    }

    /// <summary>Where roads meet, the neighbour may still be on the other one.</summary>
    private static bool IsRightOf(TrackDataCollector neighbour, TrackDataCollector track) =>
        neighbour.TrackPathCurrent == track.TrackPathCurrent
            ? ShareOfWidth(track) >= ShareOfWidth(neighbour)
            : Vector3.Dot(track.PosTrack - neighbour.PosTrack, track.DirTrackRight) >= 0;

    private static TrackDataCollector? FindNeighbour(BrainShip brain) =>
        brain.KnowledgeSysSpliner?.ClosestShip?.Ship.OrNone() is { } ship
        && Vector3.Distance(ship.Position, brain.OwnerShip.Position) < DistToAvoidShip
            ? ship.TrackData
            : null;
}
