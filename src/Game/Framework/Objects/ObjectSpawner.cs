using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Places objects where it is told to, and takes them away again. How they are made is somebody else's business.</summary>
public sealed class ObjectSpawner : Component
{
    private readonly List<SceneObject> _objects = [];

    /// <summary>For the number that it will have among them; none if there is no room.</summary>
    public Func<int, (Vector3 Position, Quaternion Rotation)?> ChoosePlace = static _ => (Vector3.Zero, Quaternion.Identity);

    public Func<Vector3, Quaternion, SceneObject?> Make = null!;

    public Action<SceneObject> TakeAway = static spawned => spawned.Destroy();

    public event Action<SceneObject>? Spawned;

    /// <summary>It still exists.</summary>
    public event Action<SceneObject>? Leaving;

    /// <summary>In the order in which they came; without those that others have destroyed.</summary>
    public IReadOnlyList<SceneObject> Objects
    {
        get
        {
            _objects.RemoveAll(static spawned => !spawned);
            return _objects;
        }
    }

    public SceneObject? Spawn()
    {
        if (ChoosePlace(Objects.Count) is not { } place || Make(place.Position, place.Rotation).OrNone() is not { } spawned)
            return null;
        _objects.Add(spawned);
        Spawned?.Invoke(spawned);
        return spawned;
    }

    public void Despawn(SceneObject spawned)
    {
        if (!_objects.Remove(spawned) || !spawned)
            return;
        Leaving?.Invoke(spawned);
        TakeAway(spawned);
    }

    public void DespawnAll()
    {
        foreach (var spawned in Objects.ToArray())
            Despawn(spawned);
    }
}
