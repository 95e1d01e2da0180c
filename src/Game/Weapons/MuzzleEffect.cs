/*
 * Borrows a pooled particle effect for each muzzle on construction and parents it there, so it
 * moves with the ship without further updates. Playing, stopping and giving back then work on that
 * fixed set, passing over effects that have since been destroyed.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Weapons;

/// <summary>An effect before every muzzle of a ship, which its cannon keeps for as long as it exists.</summary>
internal sealed class MuzzleEffect(ActorLogicShip owner, PooledObjectType type)
{
    /// <summary>
    /// OfType drops the nulls from Attach, so three muzzles with one failed request leave two
    /// effects.
    /// </summary>
    private readonly ParticleSystem[] _particles = [.. owner.Muzzles.Select(muzzle => Attach(type, muzzle)).OfType<ParticleSystem>()];

    public void Play()
    {
        foreach (var particles in Living)
            particles.Play();
    }

    public void Stop()
    {
        foreach (var particles in Living)
            particles.Stop();
    }

    /// <summary>
    /// Must come last: the array still holds the effects, so a later Play would start ones already
    /// back in the pool.
    /// </summary>
    public void GiveBack()
    {
        foreach (var particles in Living)
            PoolHubLocal.Instance?.ReturnInstance(particles.Object.InstanceId, type);
    }

    /// <summary>The effects that still exist. A ship that is destroyed takes its own along.</summary>
    private IEnumerable<ParticleSystem> Living => _particles.Where(static particles => particles);

    private static ParticleSystem? Attach(PooledObjectType type, Transform muzzle)
    {
        var effect = PoolHubLocal.Instance?.RequestPooledGameObject(type, initialise: false);
        if (effect == null)
            return null;
        // Without a particle system the object would never enter the array, and GiveBack couldn't
        // return it, so it goes back here.
        if (effect.Get<ParticleSystem>() is not { } particles)
        {
            PoolHubLocal.Instance!.ReturnInstance(effect.InstanceId, type);
            return null;
        }
        effect.Transform.SetParent(muzzle);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalRotation = Quaternion.Identity;
        // Activated only once it sits at the muzzle, so it doesn't appear elsewhere first.
        effect.SetActive(true);
        return particles;
    }
}
