using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// A named thing in a scene, made of components. A new object belongs to the active scene, or, while a scene or
/// template is being built, to that one; there its callbacks wait until the building is done.
/// </summary>
public sealed class SceneObject : PlatformObject
{
    /// <summary>Ends the name of each copy.</summary>
    public const string CopySuffix = "(Clone)";

    /// <summary>
    /// Objects that were switched on or off and whose components are still to be told. If a callback switches further objects, they are
    /// added at the end, told, and gone again when it returns.
    /// </summary>
    [NeedsNoReset]
    private static readonly List<SceneObject> Switched = [];

    private readonly List<Component> _components = [];
    private bool _isActive = true;

    public SceneObject(string name = "Object", Transform? parent = null)
        : this(name, new Transform(), parent) { }

    private SceneObject(string name, Transform transform, Transform? parent)
    {
        Name = name;
        Transform = transform;
        transform.Object = this;
        _components.Add(transform);
        if (parent is not null)
        {
            transform.SetParent(parent, keepWorldPose: false);
            return;
        }
        Scene = World.BuildTarget;
        Scene?.Roots.Add(transform);
        RefreshActivation();
    }

    /// <summary>Begins a copy: an object outside of all scenes, with a transform that is still to be filled.</summary>
    internal SceneObject(SceneObject source, Transform transform)
    {
        Name = source.Name;
        Tag = source.Tag;
        Layer = source.Layer;
        _isActive = source._isActive;
        Transform = transform;
        AdoptCopy(transform);
    }

    public string Name { get; set; }

    /// <summary>A word by which developers find the object again.</summary>
    public string Tag { get; set; } = "";

    /// <summary>0 to 31.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    /// <summary>Null for templates.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>The object's own flag; see also <see cref="IsActiveInHierarchy"/>.</summary>
    public bool IsActive => _isActive;

    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>The object, or one above it, will be destroyed when this frame's callbacks are done.</summary>
    public bool IsLeaving => IsDoomed || Transform.Parent?.Object.IsLeaving == true;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The names from the root to this object.</summary>
    public string Path => Transform.Parent is null ? Name : $"{Transform.Parent.Object.Path}/{Name}";

    /// <summary>Makes an object with a special transform of its own, such as an interface rectangle.</summary>
    public static SceneObject With(Transform own, string name, Transform? parent = null) => new(name, own, parent);

    public void SetActive(bool isActive)
    {
        if (_isActive == isActive || !IsAlive)
            return;
        _isActive = isActive;
        RefreshActivation();
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Adds a component that was made before, on whatever thread.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (!IsAlive)
            throw new InvalidOperationException($"{Name} was destroyed");
        if (component.Object is not null)
            throw new InvalidOperationException($"{component} has its object already");
        component.Object = this;
        _components.Add(component);
        if (IsActiveInHierarchy)
        {
            component.Create();
            component.Enable();
        }
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
            if (component is T match && component.IsAlive)
                return match;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? component)
        where T : class => (component = Get<T>()) is not null;

    /// <summary>The component of that type, added when the object has none.</summary>
    /// <param name="onNewComponent">Called only with a component that was added.</param>
    public T GetOrAdd<T>(Action<T>? onNewComponent = null)
        where T : Component, new()
    {
        if (TryGet(out T? component))
            return component;
        component = Add<T>();
        onNewComponent?.Invoke(component);
        return component;
    }

    /// <summary>The first such component on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !_isActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest such component on this object or above it.</summary>
    public T? GetInParents<T>(bool includeInactive = false)
        where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
            if ((includeInactive || at.Object._isActive) && at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All such components on this object and below it, depth first, parents before children.</summary>
    public T[] GetAllInChildren<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return [.. found];
    }

    /// <summary>Fills the caller's list, which is cleared first, with all such components on this object and below it.</summary>
    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        found.Clear();
        Collect(found, includeInactive);
    }

    /// <summary>Moves the object to the root, where it stays when scenes are replaced.</summary>
    public void KeepAcrossScenes()
    {
        if (Scene == Scenes.Persistent)
            return;
        Transform.SetParent(null);
        MoveToScene(Scenes.Persistent);
    }

    /// <summary>Moves a root object, with all below it, to another scene.</summary>
    public void MoveToScene(Scene scene)
    {
        if (Transform.Parent is not null)
            throw new InvalidOperationException($"{Path} is not at the root");
        Scene?.Roots.Remove(Transform);
        scene.Roots.Add(Transform);
        EnterScene(scene);
    }

    /// <summary>Removes the object with all below it when this frame's callbacks are done, before it is drawn.</summary>
    public void Destroy() => World.DestroyLater(this);

    /// <summary>
    /// A copy of this subtree. It is active when the source is, unless told otherwise; its name gets the <see cref="CopySuffix"/>.
    /// </summary>
    public SceneObject Copy(Transform? parent = null, Vector3? position = null, Quaternion? rotation = null, bool? isActive = null) =>
        Copier.Copy(this, parent, position, rotation, isActive ?? IsActive);

    public override string ToString() => $"{Path} (SceneObject)";

    internal void AdoptCopy(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    internal void Remove(Component component) => _components.Remove(component);

    /// <summary>Takes this object and all below it to the scene and switches them on or off as the new place asks.</summary>
    internal void EnterScene(Scene? scene)
    {
        if (!ReferenceEquals(Scene, scene))
            SetSceneOfAll(scene);
        RefreshActivation();
    }

    internal void RefreshActivation()
    {
        bool shouldBeActive =
            _isActive && Scene is { IsLive: true } && (Transform.Parent is null || Transform.Parent.Object.IsActiveInHierarchy);
        if (shouldBeActive == IsActiveInHierarchy)
            return;
        if (shouldBeActive)
            Activate();
        else
            Deactivate();
    }

    /// <summary>Marks the active part of the subtree first, so that callbacks see it as it will be.</summary>
    /// <param name="switched">Gets all marked objects, parents before children. They are still to be told.</param>
    internal void MarkActive(List<SceneObject> switched)
    {
        if (!_isActive)
            return;
        IsActiveInHierarchy = true;
        switched.Add(this);
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Object.MarkActive(switched);
    }

    /// <summary>Tells the components whether the object is active now. Those that know it already hear nothing.</summary>
    internal void TellComponents()
    {
        bool isActive = IsActiveInHierarchy;
        for (int i = 0; i < _components.Count && IsActiveInHierarchy == isActive; i++)
        {
            var component = _components[i];
            if (!isActive)
            {
                component.StopAllRoutines();
                component.Disable();
                continue;
            }
            component.Create();
            if (IsActiveInHierarchy)
                component.Enable();
        }
    }

    internal void DestroyNow()
    {
        if (!IsAlive)
            return;
        _isActive = false;
        if (IsActiveInHierarchy)
            Deactivate();
        RunDestroyed();
        Transform.RemoveFromParent();
        MarkDestroyed();
    }

    private void Activate()
    {
        int first = Switched.Count;
        MarkActive(Switched);
        TellSwitched(first);
    }

    private void Deactivate()
    {
        int first = Switched.Count;
        MarkInactive();
        TellSwitched(first);
    }

    private void MarkInactive()
    {
        IsActiveInHierarchy = false;
        Switched.Add(this);
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform[i].Object.IsActiveInHierarchy)
                Transform[i].Object.MarkInactive();
    }

    /// <summary>Tells the objects that were switched since the first one. A callback may move objects elsewhere; the list stays as it is.</summary>
    private static void TellSwitched(int first)
    {
        int end = Switched.Count;
        for (int i = first; i < end; i++)
            Switched[i].TellComponents();
        Switched.RemoveRange(first, end - first);
    }

    private void RunDestroyed()
    {
        for (int i = 0; i < _components.Count; i++)
            _components[i].RunDestroyed();
        foreach (var child in Transform.Children.ToArray())
            if (ReferenceEquals(child.Parent, Transform))
                child.Object.RunDestroyed();
    }

    private void MarkDestroyed()
    {
        IsAlive = false;
        foreach (var component in _components)
            component.MarkDestroyed();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Object.MarkDestroyed();
    }

    private void SetSceneOfAll(Scene? scene)
    {
        Scene = scene;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Object.SetSceneOfAll(scene);
    }

    private void Collect<T>(List<T> found, bool includeInactive)
        where T : class
    {
        if (!includeInactive && !_isActive)
            return;
        foreach (var component in _components)
            if (component is T match && component.IsAlive)
                found.Add(match);
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform[i].Object.Collect(found, includeInactive);
    }
}
