/*
 * Borrows a pooled effect for each muzzle when fire is first wanted, plays or stops those same
 * effects as the wish changes, and gives them back in End, after which the next Burn(true) borrows
 * anew.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Weapons;

/// <summary>Burns before every muzzle of a ship as long as its cannon is held to fire.</summary>
internal sealed class MuzzleFire(ActorLogicShip owner)
{
    private SceneObject[]? _fires;
    private bool _isBurning;

    public void Burn(bool isWanted)
    {
        // Only a change gets through, so a caller may repeat its wish. Burn(false) before the
        // first Burn(true) borrows nothing.
        if (isWanted == _isBurning)
            return;
        _isBurning = isWanted;
        // OfType drops the nulls that Light returns when it gets no effect. Even an empty list is
        // kept until End.
        _fires ??= [.. owner.Muzzles.Select(Light).OfType<SceneObject>()];
        foreach (var fire in _fires)
            if (fire && fire.Get<ParticleSystem>() is { } particles)
            {
                if (isWanted)
                    particles.Play();
                else
                    particles.Stop();
            }
    }

    public void End()
    {
        foreach (var fire in _fires ?? [])
            if (fire)
                PoolHubLocal.Instance.OrNone()?.ReturnInstance(fire.InstanceId, PooledObjectType.FX_CANNON_AUTO_01);
        _fires = null;
        _isBurning = false;
    }

    private static SceneObject? Light(Transform muzzle)
    {
        var fire = PoolHubLocal.Instance.OrNone()?.RequestPooledGameObject(PooledObjectType.FX_CANNON_AUTO_01, initialise: false);
        if (fire == null)
            return null;
        fire.Transform.SetParent(muzzle);
        fire.Transform.LocalPosition = Vector3.Zero;
        fire.Transform.LocalRotation = Quaternion.Identity;
        fire.SetActive(true);
        return fire;
    }
}
