using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.RaceBalance;

/// <summary>Notes whether a person on a ship would have had time to aim at the other one and hit it.</summary>
internal sealed class Chance(ActorLogicShip shooter, ActorLogicShip target)
{
    private const float ShortestAim = 1;

    /// <summary>Computer pilots wait for a better moment than people, who fire at whoever is clearly ahead.</summary>
    private const int NearestAhead = 3;

    private readonly WeaponBase? _weapon = shooter.Weapon as WeaponBase;
    private float _seconds;

    public bool WasThere { get; private set; }

    public void Look()
    {
        if (_weapon is null)
            return;
        _seconds = IsInReach(_weapon) ? _seconds + Clock.Delta : 0;
        WasThere |= _seconds >= MathF.Max(ShortestAim, MathF.Max(_weapon.TimeLockOn, _weapon.TimeCharge));
    }

    private bool IsInReach(WeaponBase weapon)
    {
        if (shooter.BrainShip?.KnowledgeSysSpliner is not { } radar)
            return false;
        int distance = radar.WaypointsTo(target);
        int nearest = weapon.FireRangeMin > 0 ? NearestAhead : weapon.FireRangeMin;
        return distance >= nearest && distance <= weapon.FireRangeMax;
    }
}
