namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>The tuning of a shot.</summary>
public sealed class ActorDataProjectile : ActorDataSpliner
{
    private const float AngVelDegMaglock = 1000;

    /// <summary>Degrees a second, instead of the tuned turn rate: a missile fired before its lock turns slowly.</summary>
    public float? AngVelOverride { get; set; }

    public override float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVelOverride ?? AngVel;
}
