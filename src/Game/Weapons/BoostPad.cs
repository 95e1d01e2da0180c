using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Weapons;

/// <summary>Makes ships faster for a while, armed or not.</summary>
public sealed class BoostPad : RoadPad
{
    protected override bool TryGiveTo(ActorLogicShip ship)
    {
        ship.BoostSpeed();
        return true;
    }
}
