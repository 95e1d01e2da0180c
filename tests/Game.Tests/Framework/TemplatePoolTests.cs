using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class TemplatePoolTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        AssetLibrary.Register("Spark", () => Spark("Spark"));
        AssetLibrary.Register("Flash", () => Spark("Flash"));
    });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(PrefabPool.InstantiateFailedPolicy.Fail, 2)]
    [InlineData(PrefabPool.InstantiateFailedPolicy.UseOldest, 2)]
    [InlineData(PrefabPool.InstantiateFailedPolicy.GrowByOne, 3)]
    [InlineData(PrefabPool.InstantiateFailedPolicy.GrowDouble, 4)]
    public void An_empty_pool_follows_its_policy(PrefabPool.InstantiateFailedPolicy policy, int sizeAfter)
    {
        var pool = MakePool(2);
        pool.OnInstantiateFailed = policy;
        var first = pool.AllocateFromPool();
        pool.AllocateFromPool();
        var third = pool.AllocateFromPool();

        Assert.Equal(policy == PrefabPool.InstantiateFailedPolicy.Fail, third == null);
        Assert.Equal(policy == PrefabPool.InstantiateFailedPolicy.UseOldest, third == first);
        Assert.Equal(sizeAfter, pool.PoolSize);
    }

    [Fact]
    public void A_copy_goes_out_active_and_comes_back_parked_and_inactive()
    {
        var pool = MakePool(1);
        var parent = new SceneObject("parent");
        parent.Transform.LocalScale = Vector3.One * 4;
        var copy = pool.AllocateFromPool(parent.Transform)!;

        Assert.True(copy.IsActiveInHierarchy);
        Assert.Equal(Vector3.One * 2, copy.Transform.LocalScale);

        pool.ReturnToPool(copy);
        Assert.False(copy.IsActive);
        Assert.Equal(pool.Transform, copy.Transform.Parent);
        Assert.Equal(["made", "out", "back"], copy.Get<Witness>()!.Told);
        Assert.Same(copy, pool.AllocateFromPool());
    }

    [Fact]
    public void Copies_that_died_with_their_parent_are_replaced()
    {
        var pool = MakePool(2);
        var ship = new SceneObject("ship");
        pool.AllocateFromPool(parent: ship.Transform);
        pool.AllocateFromPool(parent: ship.Transform);
        ship.Destroy();
        _host.Frame();

        var copies = new[] { pool.AllocateFromPool(), pool.AllocateFromPool() };
        Assert.All(copies, copy => Assert.True(copy));
        Assert.Null(pool.AllocateFromPool());
        Assert.Equal(2, pool.PoolSize);
    }

    [Fact]
    public void Each_request_of_the_hub_keeps_its_number_and_templates_also_after_copies_died()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        hub.SynchronousInit = true;
        hub.ObjectsToInstantiate =
        [
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 1, Template("Spark")),
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 2, Template("Flash")),
        ];
        InitialisationProxy.ITarget job = hub;
        job.OnStartInitialising();
        while (job.OnUpdateInitialising() != InitialisationState.Finished) { }

        for (int i = 0; i < 3; i++)
        {
            var ship = new SceneObject("ship");
            var copies = Enumerable.Range(0, 3).Select(_ => hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true)!).ToArray();
            Assert.Equal(["Flash(Clone)", "Flash(Clone)", "Spark(Clone)"], copies.Select(copy => copy.Name).Order());
            foreach (var copy in copies)
                copy.Transform.SetParent(ship.Transform);
            ship.Destroy();
            _host.Frame();
            Assert.False(hub.ReturnInstance(copies[0].InstanceId));
        }
    }

    [Fact]
    public void The_hub_makes_its_copies_over_frames_and_reuses_those_that_are_given_back()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        hub.ObjectsToInstantiate =
        [
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 2, Template("Spark")),
            new PoolInstantiationRequest(PooledObjectType.SHIP_DESPAWN, 1, Template("Flash")),
        ];
        InitialisationProxy.ITarget job = hub;
        job.OnStartInitialising();
        Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        int frames = 1;
        while (job.OnUpdateInitialising() != InitialisationState.Finished)
            frames++;
        Assert.Equal(4, frames);

        var first = hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true)!;
        Assert.NotNull(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(first.Transform.Parent);

        Assert.False(hub.ReturnInstance(first.InstanceId, PooledObjectType.SHIP_DESPAWN));
        Assert.True(hub.ReturnInstance(first.InstanceId, PooledObjectType.FX_COLLISION));
        Assert.True(hub.ReturnInstance(first.InstanceId));
        Assert.Same(first, hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
    }

    private static SceneObject Template(string name) => AssetLibrary.Find<SceneObject>(name)!;

    private static SceneObject Spark(string name)
    {
        var template = new SceneObject(name);
        template.Transform.LocalScale = Vector3.One * 2;
        template.Add<Witness>();
        return template;
    }

    private static PrefabPool MakePool(int count)
    {
        var pool = new SceneObject("pool").Add<PrefabPool>();
        pool.Prefabs = [new PrefabPool.PrefabInfo(Template("Spark"), count)];
        pool.Initialize();
        return pool;
    }

    private sealed class Witness : Component, PrefabPool.IPoolCallbacks
    {
        public List<string> Told { get; } = [];

        public void OnInstantiated(PrefabPool pool) => Told.Add("made");

        public void OnAllocatedFromPool() => Told.Add("out");

        public void OnReturnToPool() => Told.Add("back");
    }
}
