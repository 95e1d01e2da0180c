/*
 * Adds a muzzle offset for each shot to the burst weapon it derives from, so that the rockets of a
 * burst start next to each other.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Fires three rockets side by side that follow the track.</summary>
public sealed class WeaponRocket(ActorLogicShip owner, int level) : WeaponBurst(WeaponType.ROCKET, owner, owner.Nose, level)
{
    /// <summary>
    /// Seen from the muzzle: the first rocket in the middle, the others 7.5 units to either side.
    /// </summary>
    private static readonly Vector3[] OffsetMuzzle3 = [Vector3.Zero, new(-7.5f, 0, -2), new(7.5f, 0, -2)];

    protected override string OwnReadings => $"{base.OwnReadings}Burst Size = {BurstSize:00}\nBurst Left = {BurstShotsLeft:00}\n";

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_ROCKET_01;

    protected override string SoundOfShot => SoundGroups.Rocket;

    protected override void BeginBurst()
    {
        // Only warns; the burst goes on with its own size.
        if (BurstSize != OffsetMuzzle3.Length)
            Log.Warning(LogLine($"{Owner.Name} - burst size not 3, 3 is expected"));
    }

    /// <summary>
    /// The remainder keeps larger bursts within the table: shot 3 starts at offset 0 again.
    /// </summary>
    protected override Vector3 MuzzleOffset(int shot) => OffsetMuzzle3[shot % OffsetMuzzle3.Length];
}
