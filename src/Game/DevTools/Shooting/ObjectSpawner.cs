using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Places objects, and takes them away again. An instantiator makes them.</summary>
public sealed class ObjectSpawner : Component
{
    private const string LogTag = "[ObjectSpawner] ";

    public IOwner? Owner;
    public IObjectInstantiator? ObjectInstantiator;

    /// <summary>The parent of all spawned objects. Without one they stay where they are made.</summary>
    public Transform? ObjectContainer;

    public ISpawnPoints? DefaultSpawnPoints;

    /// <summary>Failures are logged. Switch this off where it is normal that there is no room, or nothing to spawn.</summary>
    public bool IsFailedSpawnError = true;

    private readonly List<SceneObject> _objects = [];

    /// <summary>Is told about each object that comes and goes.</summary>
    public interface IOwner
    {
        void OnSpawned(SceneObject spawned);

        void OnDespawn(SceneObject spawned);
    }

    /// <summary>A component of a spawned object that is told when it comes and goes.</summary>
    public interface ISpawnObject
    {
        SceneObject Object { get; }

        /// <summary>The spawner that has placed the object. Null while it isn't spawned.</summary>
        ObjectSpawner? Spawner { get; set; }

        void OnSpawned();

        void OnDespawn() { }

        /// <summary>Asks the spawner to take the object away.</summary>
        sealed void Despawn() => Spawner.OrNone()?.DespawnObject(Object);
    }

    public interface ISpawnPoints
    {
        /// <summary>Chooses where the next object goes. False if there is no room.</summary>
        /// <param name="position">Begins with that of the spawner.</param>
        bool ChooseSpawnPoint(ref Vector3 position);
    }

    /// <summary>Begins with the oldest. Objects that others have destroyed are left out.</summary>
    public IReadOnlyList<SceneObject> Objects
    {
        get
        {
            _objects.RemoveAll(static spawned => !spawned);
            return _objects;
        }
    }

    /// <returns>Null when the instantiator has no object.</returns>
    public SceneObject? SpawnObject(Vector3 position) => CanSpawn() ? Spawn(position, onSpawned: null) : null;

    public void SpawnObjects(int count, Vector3 position, Action<SceneObject>? onSpawned = null) =>
        SpawnObjects(count, new SimpleSpawnPoint(position), onSpawned);

    /// <summary>Spawns so many objects, or fewer if there isn't enough room.</summary>
    /// <param name="spawnPoints">Used instead of <see cref="DefaultSpawnPoints"/>.</param>
    public void SpawnObjects(int count, ISpawnPoints? spawnPoints = null, Action<SceneObject>? onSpawned = null)
    {
        if (!CanSpawn())
            return;
        spawnPoints ??= DefaultSpawnPoints;
        for (int i = 0; i < count; i++)
        {
            var position = Transform.Position;
            if (spawnPoints.OrNone()?.ChooseSpawnPoint(ref position) == false)
            {
                Warn("Failed to choose spawn point");
                return;
            }
            Spawn(position, onSpawned);
        }
    }

    public void DespawnObject(SceneObject spawned)
    {
        if (!ObjectInstantiator.Exists())
            return;
        if (!_objects.Contains(spawned))
        {
            Log.Warning(LogTag + "Cannot despawn object", spawned);
            return;
        }
        if (spawned)
            Announce(spawned);
        _objects.Remove(spawned);
        if (spawned)
            ObjectInstantiator.DestroyInstance(spawned);
    }

    public void DespawnAll()
    {
        foreach (var spawned in Objects.ToArray())
            DespawnObject(spawned);
    }

    /// <summary>Whoever adds a spawner sets its instantiator before the next frame.</summary>
    protected override void OnStart()
    {
        if (!ObjectInstantiator.Exists())
            Log.Error(LogTag + "No object instantiator", this);
    }

    private bool CanSpawn()
    {
        if (ObjectInstantiator.Exists())
            return true;
        Warn("Cannot spawn objects");
        return false;
    }

    private SceneObject? Spawn(Vector3 position, Action<SceneObject>? onSpawned)
    {
        if (ObjectInstantiator!.CreateInstance().OrNone() is not { } spawned)
        {
            Warn("Failed to instantiate object");
            return null;
        }
        // A pool may hand out an object that is still spawned. That one leaves first.
        if (ObjectInstantiator.CanReuseInstances && _objects.Contains(spawned))
            Announce(spawned);
        else
            _objects.Add(spawned);
        Maths.CheckNan(position, Name);
        if (ObjectContainer)
            spawned.Transform.SetParent(ObjectContainer);
        spawned.Transform.Position = position;
        spawned.SetActive(true);
        Owner.OrNone()?.OnSpawned(spawned);
        if (spawned.Get<ISpawnObject>() is { } part)
        {
            part.Spawner = this;
            part.OnSpawned();
        }
        onSpawned?.Invoke(spawned);
        return spawned;
    }

    private void Announce(SceneObject leaving)
    {
        if (leaving.Get<ISpawnObject>() is { } part)
        {
            part.OnDespawn();
            part.Spawner = null;
        }
        Owner.OrNone()?.OnDespawn(leaving);
    }

    private void Warn(string what)
    {
        if (IsFailedSpawnError)
            Log.Warning(LogTag + what, this);
    }

    /// <summary>Puts all objects in one place.</summary>
    public sealed class SimpleSpawnPoint(Vector3 chosen) : ISpawnPoints
    {
        public bool ChooseSpawnPoint(ref Vector3 position)
        {
            position = chosen;
            return true;
        }
    }
}
