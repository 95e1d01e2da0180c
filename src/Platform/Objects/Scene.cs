using System.Collections.Concurrent;
using System.Reflection;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene(string name)
{
    /// <summary>The order number of each kind of component; null for most kinds, which have none.</summary>
    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, int?> CreationOrders = new();

    public string Name { get; } = name;

    /// <summary>The callbacks of the scene's objects run. False while the scene is being built, and after it was unloaded.</summary>
    public bool IsLive { get; private set; }

    internal List<Transform> Roots { get; } = [];

    /// <summary>Root objects in their order, inactive ones included.</summary>
    public IEnumerable<SceneObject> RootObjects => Roots.Select(root => root.Object);

    /// <summary>Runs the creation callbacks by their order numbers, then everything else in hierarchy order.</summary>
    internal void GoLive()
    {
        IsLive = true;
        var roots = Roots.ToArray();
        var switched = new List<SceneObject>();
        foreach (var root in roots)
            root.Object.MarkActive(switched);
        foreach (var component in ComponentsWithOrder(roots))
            if (component.Object.IsActiveInHierarchy)
                component.Create();
        foreach (var sceneObject in switched)
            sceneObject.TellComponents();
    }

    internal void Unload()
    {
        IsLive = false;
        while (Roots.Count > 0)
            Roots[^1].Object.DestroyNow();
    }

    private static IEnumerable<Component> ComponentsWithOrder(Transform[] roots) =>
        from root in roots
        from component in root.Object.GetAllInChildren<Component>()
        let order = CreationOrders.GetOrAdd(component.GetType(), static type => type.GetCustomAttribute<CreationOrderAttribute>()?.Order)
        where order is not null
        orderby order
        select component;
}
