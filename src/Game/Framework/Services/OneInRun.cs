using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A component that exists once, and stays when the scene changes. A second one leaves at once.</summary>
public abstract class OneInRun<T> : Component
    where T : OneInRun<T>
{
    public static T? Instance => Facades<T>.Instance.OrNone();

    /// <summary>What the log says of a second one. Null: the usual.</summary>
    protected virtual string? ErrorOfSecond => null;

    protected sealed override void OnCreated()
    {
        if (!Facades<T>.RegisterOnly((T)this, ErrorOfSecond))
        {
            Destroy();
            return;
        }
        Object.KeepAcrossScenes();
        OnInitialise();
    }

    protected sealed override void OnDestroyed()
    {
        if (Facades<T>.Unregister((T)this))
            OnEnd();
    }

    /// <summary>Called on the one that stays.</summary>
    protected virtual void OnInitialise() { }

    /// <summary>Called when the one that stayed goes, too.</summary>
    protected virtual void OnEnd() { }
}
