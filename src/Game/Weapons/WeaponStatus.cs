namespace Quennarvolt.Game.Weapons;

public enum WeaponPhase
{
    /// <summary>There is nobody to aim at.</summary>
    Searching,
    LockingOn,

    Ready,

    /// <summary>As long as fire is held.</summary>
    Charging,

    /// <summary>What was fired still lasts.</summary>
    Firing,
}

/// <summary>Where the pilot's target is, as the weapon sees it.</summary>
public enum TargetPlace
{
    /// <summary>Nobody is near, or the road bends between the ships.</summary>
    Unknown,
    InReach,
    TooFar,

    /// <summary>The weapon fires ahead.</summary>
    Behind,

    /// <summary>The weapon is for those behind.</summary>
    Ahead,
}

/// <summary>What a pilot reads from the weapon's button.</summary>
/// <param name="Progress">Of the phase; what lasts runs out from 1 to 0.</param>
public readonly record struct WeaponStatus(WeaponPhase Phase, float Progress = 1);
