using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of an actor that follows the track.</summary>
public class ActorDataSpliner : ActorDataBase
{
    private const float AngVelDegMaglock = 720;

    [Expose("SpeedMax")]
    protected internal float SpeedMaxBase;

    /// <summary>How fast the actor turns, in degrees a second.</summary>
    [Expose("TurnRate")]
    protected float AngVel;

    private ActorLogicSpliner? _actorLogicSpliner;

    public virtual float SpeedMax => SpeedMaxBase;

    /// <summary>Lowest cruising speed; without one the actor has no <see cref="ActorSpeed"/>.</summary>
    [Expose]
    public float SpeedIdle { get; protected set; }

    [Expose("Acceleration")]
    public float Accel { get; protected set; }

    [Expose("Deceleration")]
    public float Decel { get; protected set; }

    /// <summary>Degrees a second that the actor turns. On a magnetic lock all actors turn at the same rate.</summary>
    public virtual float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVel;

    public float AngVelRad => float.DegreesToRadians(AngVelDeg);

    [Expose("LookAheadMin")]
    public float DistLookAheadMin { get; protected set; }

    [Expose("LookAheadMax")]
    public float DistLookAheadMax { get; protected set; }

    [Expose("Height")]
    public float YOffsetDesired { get; protected set; }

    public FlightValues FlightValues => new(SpeedIdle, SpeedMax, Accel, Decel, DistLookAheadMin, DistLookAheadMax);

    protected ActorLogicSpliner Logic => _actorLogicSpliner ??= Get<ActorLogicSpliner>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        ActorRegister.AddSpliner(Logic);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ActorRegister.RemoveSpliner(Logic);
    }
}
