namespace Quennarvolt.Game.Framework.Pools;

/// <summary>A component that wants to know what its <see cref="PrefabPool"/> does with its object.</summary>
public interface IPooledCopy
{
    /// <summary>It was made, and is still inactive.</summary>
    void OnInstantiated(PrefabPool pool) { }

    void OnAllocated() { }

    void OnReturned() { }
}
