using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Copies of a template, made ahead of time, handed out and taken back. When all are out, another one is made.</summary>
public sealed class PrefabPool : Component
{
    public SceneObject Prefab = null!;

    /// <summary>To begin with.</summary>
    public int Count;

    /// <summary>Where copies are made and come back to, instead of below the pool itself.</summary>
    public Transform? InstanceContainerOverride;

    private readonly Queue<SceneObject> _free = [];

    private Transform Container => InstanceContainerOverride ? InstanceContainerOverride! : Transform;

    public void Initialize()
    {
        for (int i = 0; i < Count; i++)
            _free.Enqueue(MakeCopy());
    }

    /// <summary>A copy keeps its own scale.</summary>
    public SceneObject AllocateFromPool(Transform? parent = null)
    {
        // Some have died with their parent.
        SceneObject? copy;
        while (_free.TryDequeue(out copy) && !copy) { }
        if (!copy)
            copy = MakeCopy();
        if (parent)
        {
            var scale = copy.Transform.LocalScale;
            copy.Transform.SetParent(parent);
            copy.Transform.LocalScale = scale;
        }
        Show(copy, true);
        return copy;
    }

    public void ReturnToPool(SceneObject copy)
    {
        if (!copy || _free.Contains(copy))
            return;
        Show(copy, false);
        if (copy.Transform.Parent != Container)
        {
            copy.Transform.SetParent(Container, keepWorldPose: false);
            copy.Transform.LocalPosition = Vector3.Zero;
        }
        _free.Enqueue(copy);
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
