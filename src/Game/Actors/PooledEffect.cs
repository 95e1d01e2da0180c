using OrvikEngine;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>A short effect that goes back to its pool by itself.</summary>
public sealed class PooledEffect : Component
{
    public float Seconds = 2;

    private float _left;

    protected override void OnEnabled() => _left = Seconds;

    protected override void OnUpdate()
    {
        _left -= Clock.Delta;
        if (_left <= 0 && PoolHubLocal._pInstance.OrNone()?.ReturnInstance(Object.InstanceId) != true)
            Object.Destroy();
    }
}
