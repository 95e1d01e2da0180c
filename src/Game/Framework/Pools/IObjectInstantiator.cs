using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Provides objects and takes them back, whether they are made anew or used again.</summary>
public interface IObjectInstantiator
{
    /// <summary>True if it may return an object that is still in use somewhere else.</summary>
    bool CanReuseInstances { get; }

    /// <summary>New copies are still inactive, those of a pool are active.</summary>
    SceneObject? CreateInstance();

    void DestroyInstance(SceneObject instance);
}

/// <summary>Makes a new, inactive copy each time.</summary>
public sealed class TemplateCopier : Component, IObjectInstantiator
{
    public SceneObject? Template;

    public bool CanReuseInstances => false;

    public SceneObject? CreateInstance() => Template.OrNone()?.Copy(isActive: false);

    public void DestroyInstance(SceneObject instance) => instance.OrNone()?.Destroy();
}
