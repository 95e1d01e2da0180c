using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>A short effect that goes back to its pool by itself. It stays where it is or flies along with somebody.</summary>
public sealed class PooledEffect : Component
{
    public float Seconds = 2;

    /// <summary>Whether it belongs to the interface, which slow motion doesn't hold up.</summary>
    public bool UsesUnscaledTime;

    private Transform? _companion;
    private float _secondsLeft;

    public void FlyWith(Transform companion) => _companion = companion;

    protected override void OnEnabled() => _secondsLeft = Seconds;

    protected override void OnUpdate()
    {
        _secondsLeft -= UsesUnscaledTime ? Clock.UnscaledDelta : Clock.Delta;
        if (_secondsLeft <= 0 && PoolHubLocal.Instance?.ReturnInstance(Object.InstanceId) != true)
            Object.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (_companion)
            Transform.Position = _companion.Position;
    }

    protected override void OnDisabled() => _companion = null;
}
