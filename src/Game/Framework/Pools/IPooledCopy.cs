namespace Quennarvolt.Game.Framework.Pools;

/// <summary>A component that wants to know when its object leaves a <see cref="PrefabPool"/> and comes back.</summary>
public interface IPooledCopy
{
    void OnAllocated() { }

    void OnReturned() { }
}
