namespace Quennarvolt.Game.Framework.Pools;

/// <summary>A component that is told what the <see cref="TemplatePool"/> does with its object.</summary>
public interface IPooledCopy
{
    /// <summary>Called when the copy has been made. It is still inactive.</summary>
    void OnInstantiated(TemplatePool pool) { }

    void OnAllocated() { }

    void OnReturned() { }
}
