/*
 * Checks how an object spawner fills the places it is offered, what it tells its owner and what it
 * reports when it cannot work. The nested owner plays three roles at once, giving out places,
 * making objects and logging arrivals and departures, so one counter and one list show what the
 * spawner asked for and in what order. The headless host gathers the reported problems and runs
 * the frame between the destruction of an object and the look at the list.
 */
using System.Numerics;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class ObjectSpawnerTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_spawner_places_as_many_as_there_is_room_for_and_everybody_hears_of_each()
    {
        var owner = new Owner();
        var spawner = new SceneObject("spawner").Add<ObjectSpawner>();
        spawner.Owner = owner;
        spawner.ObjectInstantiator = owner;
        spawner.DefaultSpawnPoints = owner;
        spawner.SpawnObjects(5);

        // Five were asked for, but the owner refuses the fourth place, so the objects stand at 1,
        // 2 and 3 and a problem is reported.
        Assert.Equal([1, 2, 3], spawner.Objects.Select(static spawned => spawned.Transform.Position.X));
        Assert.All(spawner.Objects, static spawned => Assert.Equal(Owner.Pose, spawned.Transform.Rotation));
        Assert.Contains(_host.Problems, static problem => problem.Message.Contains("Failed to choose spawn point"));
        // This assertion runs inside OnDespawn, so the owner must be told while the object is
        // still in the list.
        owner.Leaving = spawned => Assert.Contains(spawned, spawner.Objects);
        ((ObjectSpawner.ISpawnObject)spawner.Objects[1].Get<Part>()!).Despawn();
        spawner.Objects[0].Destroy();
        _host.Frame();
        Assert.Single(spawner.Objects);
        spawner.DespawnAll();

        // Three objects go but two departures are told: the one that was destroyed directly leaves
        // the list without a call to the owner.
        Assert.Equal(["came", "came", "came", "left", "left"], owner.Told);
        Assert.Empty(spawner.Objects);
    }

    [Fact]
    public void A_spawner_without_a_maker_says_so_once_and_asks_nobody_for_places()
    {
        var owner = new Owner();
        var spawner = new SceneObject("spawner").Add<ObjectSpawner>();
        spawner.SpawnObjects(3, owner);
        Assert.Equal("[ObjectSpawner] Cannot spawn objects", Assert.Single(_host.Problems).Message);
        spawner.ObjectInstantiator = owner;
        spawner.SpawnObjects(1, owner);
        // Place 1 is still free, which shows that the failed call for three objects never asked
        // for a place.
        Assert.Equal(1, Assert.Single(spawner.Objects).Transform.Position.X);
    }

    private sealed class Part : Component, ObjectSpawner.ISpawnObject
    {
        public ObjectSpawner? Spawner { get; set; }

        public void OnSpawned() { }
    }

    /// <summary>An owner with room for three objects.</summary>
    private sealed class Owner : ObjectSpawner.IOwner, ObjectSpawner.ISpawnPoints, IObjectInstantiator
    {
        /// <summary>Objects keep the pose that their maker gives them.</summary>
        public static readonly Quaternion Pose = Rotations.Euler(0, 90, 0);

        private int _places;

        public bool CanReuseInstances => false;

        public List<string> Told { get; } = [];

        public Action<SceneObject>? Leaving { get; set; }

        public void OnSpawned(SceneObject spawned) => Told.Add("came");

        public void OnDespawn(SceneObject spawned)
        {
            Told.Add("left");
            Leaving?.Invoke(spawned);
        }

        public bool ChooseSpawnPoint(ref Vector3 position)
        {
            // The counter rises on a refusal too, and the position is written even then; from the
            // fourth call on the answer stays false.
            position = new Vector3(++_places, 0, 0);
            return _places <= 3;
        }

        public SceneObject CreateInstance()
        {
            var made = new SceneObject("spawned").Add<Part>();
            made.Transform.Rotation = Pose;
            return made.Object;
        }

        public void DestroyInstance(SceneObject instance) => instance.Destroy();
    }
}
