using System.Collections.Immutable;
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>The tuning of a shot, and the register of all shots.</summary>
public sealed class ActorDataProjectile : ActorDataSpliner
{
    private const float AngVelDegMaglock = 1000;

    private static ImmutableArray<ActorLogicProjectile> _all = [];

    static ActorDataProjectile() => StaticState.OnReset(static () => _all = []);

    /// <summary>Share of a full lock with which a missile was fired, 0 to 1. The smaller it is, the slower the missile turns.</summary>
    public float ShareOfLock { get; set; } = 1;

    public override float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVel * ShareOfLock;

    private static IEnumerable<ActorLogicProjectile> InFlight =>
        _all.Where(static shot => shot.IsActorAlive && shot.Object.IsActiveInHierarchy);

    /// <param name="distance">Distance to the shot; the largest number when there is none.</param>
    /// <param name="exclusions">Ids of actors to leave out.</param>
    public static ActorLogicProjectile? GetNearestProjectileToPos(Vector3 pos, out float distance, params ReadOnlySpan<int> exclusions) =>
        _all.FindNearest(pos, out distance, exclusions);

    /// <summary>Fills the list with all shots within the range.</summary>
    /// <param name="isFlat">Whether to ignore heights.</param>
    public static void GetAllProjectilesWithinRange(
        Vector3 pos,
        float range,
        List<ActorInRange<ActorLogicProjectile>> found,
        bool isFlat = false
    ) => _all.FindWithinRange(pos, range, found, isFlat, []);

    /// <summary>The shot that threatens the ship most. Those that have it as their target but are too far past it don't count.</summary>
    public static ActorLogicProjectile? FindProjectileAboutToHitShip(ActorLogicShip ship) =>
        InFlight
            .Where(shot => shot.Brain?.TargetInfo is { ThreatValue: > 0 } target && target.ActorTarget == ship)
            .MaxBy(static shot => shot.Brain!.TargetInfo!.ThreatValue);

    public static ActorLogicProjectile? FindProjectileOwnedByShip(ActorLogicShip ship) =>
        InFlight.FirstOrDefault(shot => shot.OwnerActorId == ship.IdActor);

    protected override void OnCreated()
    {
        base.OnCreated();
        _all = _all.Add((ActorLogicProjectile)Logic);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _all = _all.Remove((ActorLogicProjectile)Logic);
    }
}
