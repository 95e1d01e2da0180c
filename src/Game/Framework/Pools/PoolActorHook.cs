using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Keeps a single actor ready for its next use.</summary>
public sealed class PoolActorHook<T>
    where T : Component, IPooledActor
{
    private readonly PoolHook _hook;

    /// <param name="hub">The parent of the hook, on which the actor hangs from now on.</param>
    public PoolActorHook(string templateName, int actorId, Transform hub, T actor)
    {
        Actor = actor;
        _hook = new PoolHook(hub);
        _hook.Label(templateName, actorId);
        _hook.HangUp(actor.Object);
    }

    public T Actor { get; }

    public bool IsOut => _hook.IsOut;

    /// <summary>Begins a new life of the actor, which is at the root of its scene then, and still inactive.</summary>
    public T TakeDown()
    {
        PoolHook.TakeDown(Actor.Object);
        Actor.InitialiseActor();
        return Actor;
    }

    public void HangUp()
    {
        Actor.Retire();
        _hook.HangUp(Actor.Object);
    }
}
