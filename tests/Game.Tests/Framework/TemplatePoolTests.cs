using System.Numerics;
using OrvikEngine;
using Quennarvolt.Game.App;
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
    [InlineData(PrefabPool.EInstantiateFailedPolicy.FAIL, 2)]
    [InlineData(PrefabPool.EInstantiateFailedPolicy.USE_OLDEST, 2)]
    [InlineData(PrefabPool.EInstantiateFailedPolicy.GROW_BY_ONE, 3)]
    [InlineData(PrefabPool.EInstantiateFailedPolicy.GROW_DOUBLE, 4)]
    public void An_empty_pool_follows_its_policy(PrefabPool.EInstantiateFailedPolicy policy, int sizeAfter)
    {
        var pool = MakePool(2);
        pool._onInstantiateFailed = policy;
        var first = pool.AllocateFromPool();
        pool.AllocateFromPool();
        var third = pool.AllocateFromPool();

        Assert.Equal(policy == PrefabPool.EInstantiateFailedPolicy.FAIL, third == null);
        Assert.Equal(policy == PrefabPool.EInstantiateFailedPolicy.USE_OLDEST, third == first);
        Assert.Equal(sizeAfter, pool._pPoolSize);
    }

    [Fact]
    public void A_copy_goes_out_placed_and_active_and_comes_back_parked_and_inactive()
    {
        var pool = MakePool(1);
        var parent = new SceneObject("parent");
        parent.Transform.LocalScale = Vector3.One * 4;
        var copy = pool.AllocateFromPool(new Vector3(1, 2, 3), parent: parent.Transform)!;

        Assert.True(copy.IsActiveInHierarchy);
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform.Position);
        Assert.Equal(Vector3.One * 2, copy.Transform.LocalScale);

        pool.ReturnAllToPool();
        Assert.False(copy.IsActive);
        Assert.Equal(pool.Transform, copy.Transform.Parent);
        Assert.Equal(["made", "out", "back"], copy.Get<Witness>()!.Told);
        Assert.Same(copy, pool.AllocateFromPool());
    }

    [Fact]
    public void The_hub_makes_its_copies_over_frames_and_reuses_those_that_are_given_back()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        hub._objectsToInstantiate =
        [
            new PoolInstantiationRequest(ePooledObjectType.FX_COLLISION, 2, Template("Spark")),
            new PoolInstantiationRequest(ePooledObjectType.SHIP_DESPAWN, 1, Template("Flash")),
        ];
        InitialisationProxy.ITarget job = hub;
        job.OnStartInitialising();
        Assert.Null(hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true));
        int frames = 1;
        while (job.OnUpdateInitialising() != InitialisationState.FINISHED)
            frames++;
        Assert.Equal(4, frames);

        var first = hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true)!;
        Assert.NotNull(hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(first.Transform.Parent);

        Assert.False(hub.ReturnInstance(first.InstanceId, ePooledObjectType.SHIP_DESPAWN));
        Assert.True(hub.ReturnInstance(first.InstanceId, ePooledObjectType.FX_COLLISION));
        Assert.True(hub.ReturnInstance(first.InstanceId));
        Assert.Same(first, hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(hub.RequestPooledGameObject(ePooledObjectType.FX_COLLISION, initialise: true));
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
        pool._prefabs = [new PrefabPool.PrefabInfo(Template("Spark"), count)];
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
