namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of a shot.</summary>
public sealed class ActorDataProjectile : ActorDataSpliner
{
    private const float ANGVEL_DEG_MAGLOCK = 1000;

    /// <summary>Degrees a second, instead of the tuned turn rate: a missile fired before its lock turns slowly.</summary>
    public float? _pAngVelOverride { get; set; }

    public override float _pAngVelDeg =>
        Logic._pIsOnOrApproachingMagLock ? ANGVEL_DEG_MAGLOCK : _pAngVelOverride ?? _angVel;
}
