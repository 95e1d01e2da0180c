using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Ends what it has made.</summary>
public interface IObjectDestroyer<in T>
{
    void DestroyObject(T instance);
}

/// <summary>A component on the copies of an <see cref="InstanceManager{InstanceT}"/>.</summary>
public interface IManagedInstance<InstanceT>
    where InstanceT : Component
{
    /// <summary>Holds the instance itself, for its whole life.</summary>
    LinkedListNode<InstanceT> InstanceListNode { get; }

    /// <summary>With which it ends itself; none while it is parked.</summary>
    IObjectDestroyer<InstanceT>? InstanceDestroyer { set; }

    void OnInstanceCreated() { }

    /// <summary>It is parked again, and may begin anew at once.</summary>
    void OnDestroyInstance() { }
}
