namespace Quennarvolt.Game.Framework.Pools;

/// <summary>A component that is told what the <see cref="PrefabPool"/> does with its object.</summary>
public interface IPooledCopy
{
    /// <summary>Called when the copy has been made. It is still inactive.</summary>
    void OnInstantiated(PrefabPool pool) { }

    void OnAllocated() { }

    void OnReturned() { }
}
