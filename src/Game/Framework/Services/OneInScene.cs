using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A component that exists at most once in a scene. It ends with its scene, before the next scene's own begins.</summary>
public abstract class OneInScene<T> : Component
    where T : OneInScene<T>
{
    public static T? Instance => Service<T>.Instance.OrNone();

    protected override void OnCreated() => Service<T>.Register((T)this);
}
