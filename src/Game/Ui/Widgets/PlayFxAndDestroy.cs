using OrvikEngine;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Game.Ui;

/// <summary>Plays an effect once, then gives its object back to the pool that it came from, or removes it.</summary>
public sealed class PlayFxAndDestroy : Component
{
    public ParticleSystem? _fxParticles;
    public ePooledObjectType _poolType = ePooledObjectType.INVALID;

    protected override void OnEnabled()
    {
        if (_fxParticles)
            _fxParticles.Play();
    }

    protected override void OnUpdate()
    {
        if (_fxParticles && !_fxParticles.IsOver)
            return;
        bool isPooled = _poolType < ePooledObjectType.INVALID;
        if (!isPooled || PoolHubLocal._pInstance.OrNone()?.ReturnInstance(Object.InstanceId, _poolType) != true)
            Object.Destroy();
    }
}
