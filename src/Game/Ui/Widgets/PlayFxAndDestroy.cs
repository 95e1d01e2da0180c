using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Plays an effect once, then gives its object back to the pool that it came from, or removes it.</summary>
public sealed class PlayFxAndDestroy : Component
{
    public ParticleSystem? FxParticles;
    public PooledObjectType PoolType = PooledObjectType.INVALID;

    protected override void OnEnabled()
    {
        if (FxParticles)
            FxParticles.Play();
    }

    protected override void OnUpdate()
    {
        if (FxParticles && !FxParticles.IsOver)
            return;
        bool isPooled = PoolType < PooledObjectType.INVALID;
        if (!isPooled || PoolHubLocal.Instance.OrNone()?.ReturnInstance(Object.InstanceId, PoolType) != true)
            Object.Destroy();
    }
}
