using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A component that exists once, and stays when the scene changes. A second one leaves at once.</summary>
public abstract class OneInRun<T> : Component
    where T : OneInRun<T>
{
    public static T? Instance => Service<T>.Instance.OrNone();

    /// <summary>What the log says of a second one, unless the usual words will do.</summary>
    protected virtual string? ErrorOfSecond => null;

    protected sealed override void OnCreated()
    {
        if (!Service<T>.RegisterOnly((T)this, ErrorOfSecond))
        {
            Destroy();
            return;
        }
        Object.KeepAcrossScenes();
        OnInitialise();
    }

    protected sealed override void OnDestroyed()
    {
        if (Service<T>.Unregister((T)this))
            OnEnd();
    }

    /// <summary>Called when the component is created, unless it is a second one.</summary>
    protected virtual void OnInitialise() { }

    /// <summary>Called when the component is destroyed, unless it was a second one.</summary>
    protected virtual void OnEnd() { }
}
