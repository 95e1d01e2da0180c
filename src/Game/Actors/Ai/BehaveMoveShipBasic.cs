/*
 * Steers and moves a ship on each update from its track data. Steer first lets TouchFloor and
 * TouchWall add to a shared rebound direction and set the contact flags. It then turns the hull,
 * bends the travel direction towards the heading plus rebound, moves the ship and lets the rebound
 * fade. Travel direction and rebound live on between frames, and start afresh after a pause, a
 * shutdown or a time in which the movement system was in control.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Flies a ship along the track: it turns towards the point that the ship looks at and moves on at its speed. Floor and
/// walls push back, slow the ship and can be heard.
/// </summary>
public class BehaveMoveShipBasic : BehaveBase
{
    private const float ReboundDirectionWeightFloor = 0.5f;
    private const float ReboundDirectionWeightWall = 0.5f;

    /// <summary>How deep in the floor, or how far beyond an edge, a ship is pushed back hardest.</summary>
    private const float TrackOffsetMax = 20;
    private const float ReboundDecaySpeed = 2;
    private const float TurnFactorInContact = 5;
    private const float TravelTurnRate = 4 * MathF.PI;
    private const float LowestFollowPoint = -0.1f;

    /// <summary>
    /// Direction of travel, kept apart from the hull's facing so that a rebound can push the ship
    /// aside without turning it.
    /// </summary>
    private Vector3 _dirMovement;
    private Vector3 _dirRebound;
    private bool _isMoving;
    /// <summary>
    /// Result of the latest floor check. Sound and effect start only when it changes to true, and
    /// Steer reads it for turn rate and heading.
    /// </summary>
    private bool _wasBelowTrack;
    private bool _wasOutsideTrack;

    public override BehaviourName BehaviourType => BehaviourName.MOVE_SHIP_BASIC;

    protected ActorLogicShip Ship => (ActorLogicShip)OwnerActor;

    public override void OnUpdate()
    {
        var ship = Ship;
        if (ship.SpeedData is not { } speedData || ship.TrackData is not { } track)
            return;
        // Both movement and orientation must be taken over; with only one of them, this behaviour
        // goes on steering.
        bool isTakenOver = ship.MovementSystem is { MoveControllingMovement: true, MoveControllingOrientation: true };
        if (isTakenOver)
        {
            _isMoving = false;
            return;
        }
        if (!_isMoving)
        {
            // Without this reset the ship would set off in the direction, and with the rebound,
            // that it had before the break.
            _isMoving = true;
            _dirRebound = Vector3.Zero;
            _dirMovement = ship.Forward;
        }
        Steer(ship, speedData, track, TrackClock.Delta);
    }

    protected override void OnShutdown() => _isMoving = false;

    protected override void OnPause() => _isMoving = false;

    private void Steer(ActorLogicShip ship, ActorSpeed speedData, TrackDataCollector track, float time)
    {
        var position = ship.Position;
        var normal = track.DirTrackNormal;
        var toFollowPos = Vectors.Normalise(FollowPos(track, normal) - position);

        TouchFloor(speedData, track, position, normal);
        TouchWall(ship, speedData, track, toFollowPos);
        // Read after both contact checks. It stays true after the contact ends, until the rebound
        // has faded to zero.
        bool isPushed = _dirRebound != Vector3.Zero;
        // Only ever shortens: a weak push keeps its length and so bends the heading less.
        if (_dirRebound.LengthSquared() > 1)
            _dirRebound = Vectors.Normalise(_dirRebound);

        bool isInContact = _wasBelowTrack || _wasOutsideTrack;
        float turnRate = ship.ActorDataSpliner.AngVelDeg * (isInContact ? TurnFactorInContact : 1);
        ship.Rotation = Rotations.MoveTowards(ship.Rotation, Rotations.Look(toFollowPos, normal), turnRate * time);

        // In contact the ship travels towards the follow point at once, even while the hull is
        // still turning there.
        var heading = isInContact ? toFollowPos : ship.Forward;
        if (isPushed)
            heading = Vectors.Normalise(heading + _dirRebound);
        // At four pi radians a second, the travel direction can swing half round in a quarter of a
        // second.
        _dirMovement = Vectors.TurnTowards(_dirMovement, heading, TravelTurnRate * time);
        ship.Position = position + _dirMovement * (ship.Speed * time);
        ship.KeepBetweenWalls(time);
        // A rebound of length 1 fades in half a second.
        if (isPushed)
            _dirRebound = Vectors.MoveTowards(_dirRebound, Vector3.Zero, time * ReboundDecaySpeed);
    }

    /// <summary>The point that the ship looks at. One that lies below the road is lifted onto it.</summary>
    private static Vector3 FollowPos(TrackDataCollector track, Vector3 normal)
    {
        var point = track.PosLookAhead;
        var fromRoad = point - track.PosTrack;
        float above = Vector3.Dot(normal, fromRoad);
        // With a unit normal, a point 50 away is lifted if it lies more than 5 below the road,
        // while one 4 below is left alone. Only its world height changes.
        return above < 0 && above < LowestFollowPoint * fromRoad.Length() ? point with { Y = track.PosTrackSpline.Y } : point;
    }

    private void TouchFloor(ActorSpeed speedData, TrackDataCollector track, in Vector3 position, in Vector3 normal)
    {
        var depth = position - track.PosTrack;
        // With no offset there is no side to tell, so the flag keeps its last value.
        if (depth == Vector3.Zero)
            return;
        bool isBelow = Vector3.Dot(normal, depth) <= 0;
        if (isBelow)
        {
            // A depth of 10 gives half of the full push; times the weight of 0.5, that adds a
            // quarter of the normal per frame at 60 frames a second.
            _dirRebound += normal * (ReboundDirectionWeightFloor * PushAt(depth.Length()));
            speedData.ApplyContact(SpeedModifierType.CollisionFloor);
            if (!_wasBelowTrack)
            {
                Sounds.Play(SoundGroups.CollisionFloor, position);
                ShowContact(track, track.PosTrack);
            }
        }
        _wasBelowTrack = isBelow;
    }

    /// <summary>Pushes the ship on towards the point that it follows for as long as a wing tip touches a wall.</summary>
    private void TouchWall(ActorLogicShip ship, ActorSpeed speedData, TrackDataCollector track, in Vector3 toFollowPos)
    {
        // The sign tells the side: above zero is the right edge, below zero the left, and zero
        // means no contact.
        float depth = ship.DepthInWall;
        bool isOutside = depth != 0;
        if (isOutside)
        {
            _dirRebound += toFollowPos * (ReboundDirectionWeightWall * PushAt(MathF.Abs(depth)));
            speedData.ApplyContact(SpeedModifierType.CollisionWall);
            if (!_wasOutsideTrack)
            {
                int side = MathF.Sign(depth);
                ship.ActorVisualShip.OrNone()?.ShowScrape(side);
                var edge = side > 0 ? track.PosTrackBoundaryRight : track.PosTrackBoundaryLeft;
                Sounds.Play(SoundGroups.CollisionWall, edge);
                ShowContact(track, edge);
            }
        }
        _wasOutsideTrack = isOutside;
    }

    private static void ShowContact(TrackDataCollector track, Vector3 place) =>
        PooledEffects.Show(PooledObjectType.FX_COLLISION, place, Rotations.FromTo(Vector3.UnitY, track.DirTrackNormal));

    /// <summary>How hard the ship is pushed in this frame, 0 to 1 at 60 frames a second.</summary>
    private static float PushAt(float depth) => Scalars.Clamp01(depth / TrackOffsetMax) * Clock.FramesAt60;
}
