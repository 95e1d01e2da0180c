/*
 * Supplies the pool, sound and name of a mine to the base class, which does the firing, and starts
 * the shots at the ship's tail.
 */
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Weapons;

/// <summary>Drops mines for pursuers.</summary>
public sealed class WeaponMine(ActorLogicShip owner, int level) : WeaponBurst(WeaponType.MINES, owner, owner.Tail, level)
{
    protected override PooledObjectType Pool => PooledObjectType.ACTOR_MINE_01;

    protected override string SoundOfShot => SoundGroups.Mine;

    protected override string NameOfShot => "MINE";
}
