/*
 * Implements IFlyingShip with as little as the flight code needs, so that tests can let a ship
 * follow a track. OnCreated builds the track data, banking and speed helpers and hands each of
 * them the ship itself, from which they can read its values. After that OnUpdate flies the ship
 * frame by frame, while OnPhysicsStep moves the banking on. Quality sets how good the ship is by
 * blending between the slowest and the best figures.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>
/// A ship that does nothing but fly: it turns its nose to the look-ahead point as quickly as its handling allows, and goes where
/// it points.
/// </summary>
internal sealed class TestShip : Component, IFlyingShip
{
    /// <summary>
    /// Null until OnCreated has run, so Bank must not be read before.
    /// </summary>
    private ShipBanking _bank = null!;

    /// <summary>From 0 for the stats of the worst ship to 1 for those of the best.</summary>
    public float Quality { get; set; }

    public ActorSpeed Speed { get; private set; } = null!;
    public Transform Model { get; private set; } = null!;
    public float Bank => _bank.BankAmountNormalised;

    public TrackDataCollector? TrackData { get; private set; }
    public FlightValues FlightValues => new(SpeedIdle: 80, SpeedMax, Accel, Decel, DistLookAheadMin: 20, DistLookAheadMax);
    public bool IsHeld { get; set; }
    public bool IsInPack => false;
    public bool HasBrain => true;
    public float DistFollowPointForcedMax => DistLookAheadMax;
    public float AngleBetweenTurnAndLookAt => _bank.AngleBetweenTurnAndLookAt;
    public float StatBasedSpeedOnTurnProportion => Quality;
    public Vector3 Position => Transform.Position;
    public bool IsRacing { get; set; }
    public bool FliesOnAfterRace => false;
    public float LookAheadDistance => Speed.DistLookAhead;
    public float HeightAboveTrack => 3;
    public TrackPath? Heading => null;

    /// <summary>
    /// Halfway, at a Quality of 0.5, this gives 172.
    /// </summary>
    public float SpeedMax => Scalars.Lerp(120, 224, Quality);
    public float Accel => Scalars.Lerp(20, 224, Quality);
    public float Decel => Scalars.Lerp(160, 320, Quality);
    public float DistLookAheadMax => 80;
    private float TurnRate => Scalars.Lerp(120, 240, Quality);

    /// <summary>
    /// The order matters: the track data supplies the look-ahead point to turn to, the turn decides
    /// which way is forward, and only then does the ship move. The turn is limited to TurnRate per
    /// second, 180 at a Quality of 0.5.
    /// </summary>
    public void Fly()
    {
        TrackData!.Update();
        Speed.Update();
        var wanted = Rotations.Look(TrackData.PosLookAhead - Position, TrackData.DirTrackNormal);
        Transform.Rotation = Rotations.MoveTowards(Transform.Rotation, wanted, TurnRate * Clock.Delta);
        Transform.Position += Transform.Forward * Speed.Speed * Clock.Delta;
        _bank.Update(Speed.Speed, isModelMovedByScript: false);
    }

    protected override void OnCreated()
    {
        // The model is an object of its own below the ship, so banking it leaves alone the
        // rotation by which Fly steers.
        Model = new SceneObject("Model", Transform).Transform;
        TrackData = new TrackDataCollector(this);
        _bank = new ShipBanking(this);
        _bank.Initialise(Model);
        Speed = new ActorSpeed(this);
        Speed.Initialise();
    }

    protected override void OnPhysicsStep() => _bank.PhysicsStep();

    protected override void OnUpdate() => Fly();
}
