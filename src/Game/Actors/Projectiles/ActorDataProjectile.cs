namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>The tuning of a shot.</summary>
public sealed class ActorDataProjectile : ActorDataSpliner
{
    private const float AngVelDegMaglock = 1000;

    /// <summary>From 0 to 1. The less of a lock a missile was fired with, the slower it turns, and the later it sees its target.</summary>
    public float ShareOfLock { get; set; } = 1;

    public override float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVel * ShareOfLock;
}
