using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of an actor that follows the track.</summary>
public class ActorDataSpliner : ActorDataBase, IFlightValues
{
    private const float AngVelDegMaglock = 720;

    [Expose("SpeedMax")]
    protected float SpeedMaxBase;

    /// <summary>Degrees a second.</summary>
    [Expose]
    protected float AngVel;

    private ActorLogicSpliner? _actorLogicSpliner;

    public virtual float SpeedMax => SpeedMaxBase;

    /// <summary>Lowest cruising speed; without one the actor has no speed manager.</summary>
    [Expose]
    public float SpeedIdle { get; protected set; }

    [Expose]
    public float Accel { get; protected set; }

    [Expose]
    public float Decel { get; protected set; }

    /// <summary>On a magnetic lock everybody turns as fast as the track.</summary>
    public virtual float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVel;

    public float AngVelRad => float.DegreesToRadians(AngVelDeg);

    public float DistLookAheadMin { get; protected set; }

    public float DistLookAheadMax { get; protected set; }

    public float YOffsetDesired { get; protected set; }

    protected ActorLogicSpliner Logic => _actorLogicSpliner ??= Get<ActorLogicSpliner>()!;

    protected override void Tune(DataBlueprint blueprint)
    {
        base.Tune(blueprint);
        SpeedIdle = blueprint.Read("SpeedIdle", 0f);
        SpeedMaxBase = blueprint.Read("SpeedMax", 0f);
        Accel = blueprint.Read("Acceleration", 0f);
        Decel = blueprint.Read("Deceleration", 0f);
        AngVel = blueprint.Read("TurnRate", 0f);
        DistLookAheadMin = blueprint.Read("LookAheadMin", 0f);
        DistLookAheadMax = blueprint.Read("LookAheadMax", 0f);
        YOffsetDesired = blueprint.Read("Height", 0f);
    }
}
