using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Where objects come from and go to, whether they are made anew or used again.</summary>
public interface IObjectInstantiator
{
    /// <summary>What it gives may be in use already; whoever had it goes without.</summary>
    bool CanReuseInstances { get; }

    SceneObject? CreateInstance();

    void DestroyInstance(SceneObject instance);
}

/// <summary>Makes a new copy each time, which its user activates.</summary>
public sealed class BasicPrefabInstantiator : Component, IObjectInstantiator
{
    public SceneObject? Prefab;

    public bool CanReuseInstances => false;

    public SceneObject? CreateInstance() => Prefab.OrNone()?.Copy(isActive: false);

    public void DestroyInstance(SceneObject instance) => instance.OrNone()?.Destroy();
}
