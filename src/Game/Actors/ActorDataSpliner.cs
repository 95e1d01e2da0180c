using OrvikActor;

namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of an actor that follows the track. The fields are filled by name from its blueprint.</summary>
public class ActorDataSpliner : ActorDataBase, IFlightValues
{
    private const float ANGVEL_DEG_MAGLOCK = 720;

    protected float _speedMaxBase;
    protected float _speedIdle;
    protected float _accel;
    protected float _decel;

    /// <summary>Degrees a second.</summary>
    protected float _angVel;

    protected float _distLookAheadMin;
    protected float _distLookAheadMax;
    protected float _yOffset;

    private ActorLogicSpliner? _actorLogicSpliner;

    public virtual float _pSpeedMax => _speedMaxBase;

    /// <summary>Lowest cruising speed; without one the actor has no speed manager.</summary>
    public float _pSpeedIdle => _speedIdle;

    public float _pAccel => _accel;

    public float _pDecel => _decel;

    /// <summary>On a magnetic lock everybody turns as fast as the track.</summary>
    public virtual float _pAngVelDeg => Logic._pIsOnOrApproachingMagLock ? ANGVEL_DEG_MAGLOCK : _angVel;

    public float _pAngVelRad => _pAngVelDeg * MathF.PI / 180;

    public float _pDistLookAheadMin => _distLookAheadMin;

    public float _pDistLookAheadMax => _distLookAheadMax;

    public float _pYOffsetDesired => _yOffset;

    protected ActorLogicSpliner Logic => _actorLogicSpliner ??= Get<ActorLogicSpliner>()!;
}
