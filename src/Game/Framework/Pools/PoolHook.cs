using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Pools;

/// <summary>An object of its own on which a pooled object hangs while nobody uses it.</summary>
internal sealed class PoolHook(Transform hub)
{
    private readonly Transform _place = new SceneObject("Hook", hub).Transform;

    public bool IsOut => _place.ChildCount == 0;

    /// <summary>Names the hook after what hangs there.</summary>
    public void Label(string kind, int id) => _place.Object.Name = $"Hook_{kind}_{id}";

    /// <summary>Moves the object to the root of its scene. It stays inactive.</summary>
    public static void TakeDown(SceneObject pooled) => pooled.Transform.SetParent(null);

    public void HangUp(SceneObject pooled)
    {
        pooled.SetActive(false);
        pooled.Transform.SetParent(_place);
        pooled.Transform.LocalPosition = Vector3.Zero;
    }
}
