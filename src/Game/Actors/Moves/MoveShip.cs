using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>A scripted move of a ship. In a duel the ship moves more slowly, but the move lasts no longer.</summary>
public abstract class MoveShip(MovementSystemShip system) : MoveBase(system)
{
    protected ActorLogicShip Ship => (ActorLogicShip)Logic;

    /// <summary>Frame time of the ship's motion: a duel slows it, other slow motion doesn't.</summary>
    protected static float MotionDelta => Delta * TrackClock.Scale;

    protected override bool OnStart() => Ship.TrackData is not null && Ship.SpeedData is not null;

    protected void LeaveAtIdleSpeed() => Ship.SpeedData?.ForceSpeedCurrent(Ship.ActorDataShip.SpeedIdle);

    protected void StraightenModel()
    {
        if (Ship.Model is { } model)
            model.LocalEuler = Vector3.Zero;
    }
}

/// <summary>A move during which the ship flies on along the track, between its walls.</summary>
public abstract class MoveShipAlongTrack(MovementSystemShip system) : MoveShip(system)
{
    protected void MoveTowardsLookAhead(float speed) =>
        Ship.Position = Vectors.MoveTowards(Ship.Position, Ship.PosLookAhead, speed * MotionDelta);

    protected override void OnLateUpdate() => Ship.KeepBetweenWalls(MotionDelta);
}
