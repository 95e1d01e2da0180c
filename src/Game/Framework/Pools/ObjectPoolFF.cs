namespace Quennarvolt.Game.Framework.Pools;

/// <summary>An object that has its own list node for its pool.</summary>
public interface IObjectPoolFFItem<T>
    where T : class
{
    LinkedListNode<T> ObjectPoolListNode { get; }
}

/// <summary>A pool that takes objects back without a search.</summary>
public sealed class ObjectPoolFF<T>(int size, Func<T> make, Action<T>? release = null) : ObjectPool<T>(size, make, release)
    where T : class, IObjectPoolFFItem<T>
{
    protected override LinkedListNode<T> InitListNode(T obj) => obj.ObjectPoolListNode;

    protected override LinkedListNode<T>? GetActiveListNode(T obj) =>
        obj.ObjectPoolListNode.List == ActiveList ? obj.ObjectPoolListNode : null;
}
