using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Weapons;

/// <summary>Drops one big mine, which nobody hears until it goes off.</summary>
public sealed class WeaponBomb(ActorLogicShip owner, int level) : WeaponSingle(WeaponType.BOMB, owner, owner.Tail, level)
{
    protected override PooledObjectType Pool => PooledObjectType.ACTOR_BOMB_01;

    protected override string? SoundOfShot => null;
}
