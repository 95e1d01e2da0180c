namespace Quennarvolt.Game.Weapons;

public enum WeaponPhase
{
    /// <summary>The weapon has nobody to aim at.</summary>
    Searching,
    LockingOn,

    Ready,

    /// <summary>The weapon charges while fire is held.</summary>
    Charging,

    /// <summary>The last shot still lasts, such as a beam or a cloak.</summary>
    Firing,

    /// <summary>The last shot may still hit, and another one would be wasted.</summary>
    Resting,

    /// <summary>The fight is over, and no shot would change anything.</summary>
    Idle,
}

/// <summary>Where a weapon's target is.</summary>
public enum TargetPlace
{
    /// <summary>No target is near, or none is in the sights.</summary>
    Unknown,
    InReach,
    TooFar,

    /// <summary>The only target is behind, but the weapon fires ahead.</summary>
    Behind,

    /// <summary>The only target is ahead, but the weapon is for pursuers.</summary>
    Ahead,
}

/// <summary>What the button of the player's weapon shows.</summary>
/// <param name="Progress">Share of the phase that is done; while a shot lasts or the weapon rests, the share that is left.</param>
public readonly record struct WeaponStatus(WeaponPhase Phase, float Progress = 1);
