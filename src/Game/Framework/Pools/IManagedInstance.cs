using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Takes back instances that it has handed out.</summary>
public interface IObjectDestroyer<in T>
{
    void DestroyObject(T instance);
}

/// <summary>A component on the copies of an <see cref="ActiveCopies{InstanceT}"/>.</summary>
public interface IManagedInstance<InstanceT>
    where InstanceT : Component
{
    /// <summary>A list node that always holds the instance itself.</summary>
    LinkedListNode<InstanceT> InstanceListNode { get; }

    /// <summary>Lets the instance end itself. Null while it is in the pool.</summary>
    IObjectDestroyer<InstanceT>? InstanceDestroyer { set; }

    void OnInstanceCreated() { }

    /// <summary>Called before the instance goes back to the pool.</summary>
    void OnDestroyInstance() { }
}
