using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A component that a scene has once, at most. It ends with its scene, before that of the next one begins.</summary>
public abstract class OneInScene<T> : Component
    where T : OneInScene<T>
{
    private static T? _instance;

    static OneInScene() => StaticState.OnReset(static () => _instance = null);

    public static T? Instance => _instance.OrNone();

    protected override void OnCreated() => _instance = (T)this;
}
