namespace Quennarvolt.Game.Actors.Ships;

/// <summary>A weapon as its ship and its pilot see it.</summary>
public interface IWeapon
{
    /// <summary>The nearest target that a pilot fires at, in waypoints along the track.</summary>
    int FireRangeMin { get; }

    int FireRangeMax { get; }

    bool HasTarget { get; }

    ActorLogicShip? Target { get; }

    bool IsLockedOn { get; }

    float LockOnTimeNormalised { get; }

    bool CanAttack { get; }

    /// <summary>Seconds for which fire has to be held before the weapon goes off.</summary>
    float TimeCharge { get; }

    /// <summary>Presses fire once. False when the weapon doesn't fire now.</summary>
    /// <param name="sureTarget">The only ship that the shot can hit, and always does. Null: whoever the weapon finds.</param>
    bool FireTap(ActorLogicSpliner? sureTarget);

    /// <summary>Holds fire for one more frame.</summary>
    void FireHold();

    void Update();

    void LateUpdate();

    /// <summary>Ends whatever the weapon does, as it leaves its ship.</summary>
    void ShutDown();
}
