using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>What a pool gives when all copies are out.</summary>
public enum PoolShortage
{
    OneMore,

    /// <summary>As many again as there are.</summary>
    TwiceAsMany,

    /// <summary>The copy that has been out longest comes back for it.</summary>
    Oldest,

    Nothing,
}

/// <summary>Copies of a template, made ahead of time, handed out and taken back.</summary>
public sealed class PrefabPool : Component
{
    public SceneObject Prefab = null!;

    /// <summary>To begin with.</summary>
    public int Count;

    public PoolShortage Shortage;

    /// <summary>Where copies are made and come back to, instead of below the pool itself.</summary>
    public Transform? InstanceContainerOverride;

    private ObjectPool<SceneObject> _copies = null!;

    /// <summary>Those that are out, the oldest first.</summary>
    public IEnumerable<SceneObject> Active => _copies.Active.Where(static copy => copy);

    /// <summary>None before it is initialised.</summary>
    public IPoolUsage? Usage => _copies;

    private Transform Container => InstanceContainerOverride ? InstanceContainerOverride : Transform;

    public void Initialize() => _copies = new ObjectPool<SceneObject>(Count, MakeCopy);

    /// <summary>A copy keeps its own scale. None only if that is what a shortage gives.</summary>
    public SceneObject? AllocateFromPool(Transform? parent = null)
    {
        if (TakeLiving().OrNone() is not { } copy)
            return null;
        if (parent)
        {
            var scale = copy.Transform.LocalScale;
            copy.Transform.SetParent(parent);
            copy.Transform.LocalScale = scale;
        }
        Show(copy, true);
        copy.Get<IPooledCopy>()?.OnAllocated();
        return copy;
    }

    public void ReturnToPool(SceneObject copy)
    {
        if (!copy || !_copies.IsOut(copy))
            return;
        Show(copy, false);
        if (copy.Transform.Parent != Container)
        {
            copy.Transform.SetParent(Container, keepWorldPose: false);
            copy.Transform.LocalPosition = Vector3.Zero;
        }
        _copies.Free(copy);
        copy.Get<IPooledCopy>()?.OnReturned();
    }

    public void ReturnAllToPool()
    {
        foreach (var copy in Active)
            ReturnToPool(copy);
    }

    private SceneObject? TakeLiving()
    {
        if (_copies.Allocate().OrNone() is { } free)
            return free;
        // Some have died with their parent.
        _copies.ReplaceLost(static copy => !copy, _ => MakeCopy());
        if (_copies.Allocate().OrNone() is { } replaced)
            return replaced;
        _copies.CountShortage();
        if (Shortage == PoolShortage.Oldest && _copies.Size > 0)
            return TakeOldest();
        if (Shortage != PoolShortage.Nothing)
            _copies.Grow(Shortage == PoolShortage.TwiceAsMany ? Math.Max(1, _copies.Size) : 1);
        return _copies.Allocate();
    }

    /// <summary>Whoever hears that a copy is back may take it for something else. Where each is taken again and again, there is one more.</summary>
    private SceneObject? TakeOldest()
    {
        for (int tries = 2 * _copies.Size; tries > 0; tries--)
        {
            ReturnToPool(Active.First());
            if (_copies.Allocate().OrNone() is { } copy)
                return copy;
        }
        _copies.Grow(1);
        return _copies.Allocate();
    }

    private SceneObject MakeCopy()
    {
        var copy = Prefab.Copy(Container, isActive: false);
        Show(copy, false);
        return copy;
    }

    /// <summary>Those with a canvas only stop drawing, which is quicker than switching a large subtree off.</summary>
    private static void Show(SceneObject copy, bool isShown)
    {
        if (copy.Get<Canvas>() is { } canvas)
        {
            copy.SetActive(true);
            canvas.IsEnabled = isShown;
        }
        else
        {
            copy.SetActive(isShown);
        }
    }
}
