namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A weapon as its ship and its pilot see it.</summary>
public interface IWeapon
{
    /// <summary>Waypoints along the track.</summary>
    int FireRangeMin { get; }

    int FireRangeMax { get; }

    bool HasTarget { get; }

    ActorLogicShip? TargetShip { get; }

    bool IsLockedOn { get; }

    float LockOnTimeNormalised { get; }

    bool CanAttack { get; }

    /// <summary>Seconds for which fire has to be held.</summary>
    float TimeCharge { get; }

    /// <summary>False when it doesn't fire now.</summary>
    bool FireTap(ActorLogicSpliner? targetOverride);

    /// <summary>To be called in every frame in which fire is held.</summary>
    void FireHold();

    void Update();

    void LateUpdate();

    /// <summary>It leaves its ship.</summary>
    void ShutDown();
}
