namespace Quennarvolt.Game.Weapons;

public enum WeaponPhase
{
    /// <summary>There is nobody to aim at.</summary>
    Searching,
    LockingOn,

    /// <summary>After a shot.</summary>
    Reloading,
    Ready,

    /// <summary>As long as fire is held.</summary>
    Charging,

    /// <summary>What was fired still lasts.</summary>
    Firing,
}

/// <summary>What a pilot reads from the weapon's button.</summary>
/// <param name="Progress">Of the phase; what lasts runs out from 1 to 0.</param>
public readonly record struct WeaponStatus(WeaponPhase Phase, float Progress = 1);
