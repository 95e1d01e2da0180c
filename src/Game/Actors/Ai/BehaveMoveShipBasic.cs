using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Flies a ship along the track: it turns towards the point that the ship looks at and moves on at its speed. Floor and
/// walls push back, slow the ship and can be heard.
/// </summary>
public sealed class BehaveMoveShipBasic : BehaveBase
{
    private const float REBOUND_DIRECTION_WEIGHT_FLOOR = 0.5f;
    private const float REBOUND_DIRECTION_WEIGHT_WALL = 0.5f;

    /// <summary>So deep in the floor or beyond an edge the push is at its strongest.</summary>
    private const float TRACK_OFFSET_MAX = 20;
    private const float REBOUND_DECAY_SPEED = 2;
    private const float TurnFactorInContact = 5;
    private const float TravelTurnRate = 4 * MathF.PI;
    private const float LowestFollowPoint = -0.1f;

    private Vector3 _dirMovement;
    private Vector3 _dirRebound;
    private bool _isMoving;
    private bool _wasBelowTrack;
    private bool _wasOutsideTrack;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MOVE_SHIP_BASIC;

    private ActorLogicShip Ship => (ActorLogicShip)_pOwnerActor;

    public override void OnUpdate()
    {
        var ship = Ship;
        if (ship._pSpeedData is not { } speedData || ship._pTrackData is not { } track)
            return;
        bool isTakenOver = ship._pMovementSystem is { _pMoveControllingMovement: true, _pMoveControllingOrientation: true };
        if (isTakenOver)
        {
            _isMoving = false;
            return;
        }
        if (!_isMoving)
        {
            _isMoving = true;
            _dirRebound = Vector3.Zero;
            _dirMovement = ship._pForward;
        }
        Steer(ship, speedData, track, Clock.Delta * GlobalDefines._timeScaleSpliner);
    }

    protected override void OnShutdown() => _isMoving = false;

    protected override void OnPause() => _isMoving = false;

    private void Steer(ActorLogicShip ship, SpeedManager speedData, TrackDataCollector track, float time)
    {
        var position = ship._pPosition;
        var normal = track._pDirTrackNormal;
        var followPos = ship._pPosLookAhead;
        if (Vector3.Dot(normal, Vectors.Normalise(followPos - track._pPosTrack)) < LowestFollowPoint)
            followPos.Y = track._pPosTrackSpline.Y;
        var toFollowPos = Vectors.Normalise(followPos - position);

        TouchFloor(speedData, track, position, normal);
        TouchWall(speedData, track, position, normal, toFollowPos);
        if (_dirRebound.Length() > 1)
            _dirRebound = Vectors.Normalise(_dirRebound);

        bool isInContact = _wasBelowTrack || _wasOutsideTrack;
        float turnRate = ship._pActorDataSpliner._pAngVelDeg * (isInContact ? TurnFactorInContact : 1);
        ship._pRotation = Rotations.MoveTowards(ship._pRotation, Rotations.Look(toFollowPos, normal), turnRate * time);

        var heading = isInContact ? toFollowPos : ship._pForward;
        _dirMovement = Vectors.TurnTowards(_dirMovement, Vectors.Normalise(heading + _dirRebound), TravelTurnRate * time);
        ship._pPosition = position + _dirMovement * (ship._pSpeed * time);
        _dirRebound = Vectors.MoveTowards(_dirRebound, Vector3.Zero, time * REBOUND_DECAY_SPEED);
    }

    private void TouchFloor(SpeedManager speedData, TrackDataCollector track, Vector3 position, Vector3 normal)
    {
        var depth = position - track._pPosTrack;
        if (depth == Vector3.Zero)
            return;
        bool isBelow = Vector3.Dot(normal, depth) <= 0;
        if (isBelow)
        {
            _dirRebound += normal * (REBOUND_DIRECTION_WEIGHT_FLOOR * PushAt(depth) * Clock.FramesAt60);
            speedData.ApplyContact(eSpeedModifier.COLLISION_FLOOR);
            if (!_wasBelowTrack)
                ShowContact("COLLIDE_FLOOR", track._pPosTrack, normal);
        }
        _wasBelowTrack = isBelow;
    }

    private void TouchWall(SpeedManager speedData, TrackDataCollector track, Vector3 position, Vector3 normal, Vector3 toFollowPos)
    {
        bool isRight = track._pOnRightSideOfTrack;
        var edge = isRight ? track._pPosTrackBoundaryRight : track._pPosTrackBoundaryLeft;
        var inwards = isRight ? track._pDirTrackLeft : track._pDirTrackRight;
        var beyond = position - edge;
        if (beyond == Vector3.Zero)
            return;
        bool isOutside = Vector3.Dot(inwards, beyond) <= 0;
        if (isOutside)
        {
            _dirRebound += toFollowPos * (REBOUND_DIRECTION_WEIGHT_WALL * PushAt(beyond) * Clock.FramesAt60);
            speedData.ApplyContact(eSpeedModifier.COLLISION_WALL);
            if (!_wasOutsideTrack)
                ShowContact("COLLIDE_WALL", edge, normal);
        }
        _wasOutsideTrack = isOutside;
    }

    private static float PushAt(Vector3 depth) => Scalars.Clamp01(depth.Length() / TRACK_OFFSET_MAX);

    private static void ShowContact(string sound, Vector3 place, Vector3 normal)
    {
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(sound, place);
        PooledEffects.Show(ePooledObjectType.FX_COLLISION, place, Rotations.FromTo(Vector3.UnitY, normal));
    }
}
