using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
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
        Assert.Same(copy, pool.AllocateFromPool());
    }

    [Fact]
    public void When_all_are_out_or_died_with_their_parent_there_are_more()
    {
        var pool = MakePool(2);
        var ship = new SceneObject("ship");
        pool.AllocateFromPool(parent: ship.Transform);
        pool.AllocateFromPool(parent: ship.Transform);
        ship.Destroy();
        _host.Frame();

        var copies = new[] { pool.AllocateFromPool(), pool.AllocateFromPool(), pool.AllocateFromPool() };
        Assert.All(copies, copy => Assert.True(copy!.IsActiveInHierarchy));
        Assert.Equal(3, copies.Distinct().Count());
    }

    [Theory]
    [InlineData(PoolShortage.OneMore)]
    [InlineData(PoolShortage.TwiceAsMany)]
    [InlineData(PoolShortage.Oldest)]
    [InlineData(PoolShortage.Nothing)]
    public void What_comes_when_all_are_out_can_be_chosen(PoolShortage shortage)
    {
        var pool = MakePool(2);
        pool.Shortage = shortage;
        SceneObject?[] copies = [pool.AllocateFromPool(), pool.AllocateFromPool(), pool.AllocateFromPool()];
        Assert.Equal(shortage == PoolShortage.Nothing, copies[2] is null);
        Assert.Equal(shortage == PoolShortage.Oldest, copies[2] == copies[0]);
        Assert.Equal(shortage is PoolShortage.OneMore or PoolShortage.TwiceAsMany ? 3 : 2, pool.Active.Count());
        Assert.Equal(1, pool.Usage!.Shortages);
        pool.ReturnAllToPool();
        Assert.Empty(pool.Active);
    }

    /// <param name="times">How often it does so; in the end there has to be another copy.</param>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(int.MaxValue, 2)]
    public void A_copy_that_hears_that_it_is_back_may_go_out_again(int times, int copies)
    {
        AssetLibrary.Register("Bouncing", () => Spark("Bouncing").Add<Bouncing>().Object);
        var pool = MakePool(1, "Bouncing");
        pool.Shortage = PoolShortage.Oldest;
        int returns = 0;
        pool.AllocateFromPool()!.Get<Bouncing>()!.Returned = () =>
        {
            if (++returns <= times)
                Assert.True(pool.AllocateFromPool()!.IsActive);
        };
        Assert.True(pool.AllocateFromPool()!.IsActive);
        Assert.Equal((2, copies), (returns, pool.Active.Count()));
    }

    [Fact]
    public void The_hub_keeps_its_number_of_copies_also_after_some_died()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        hub.Add(PooledObjectType.FX_COLLISION, 3, Template("Spark"));

        for (int i = 0; i < 3; i++)
        {
            var ship = new SceneObject("ship");
            var copies = Enumerable.Range(0, 3).Select(_ => hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true)!).ToArray();
            Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
            foreach (var copy in copies)
                copy.Transform.SetParent(ship.Transform);
            ship.Destroy();
            _host.Frame();
            Assert.False(hub.ReturnInstance(copies[0].InstanceId));
        }
    }

    [Fact]
    public void The_hub_reuses_copies_that_are_given_back()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        hub.Add(PooledObjectType.FX_COLLISION, 2, Template("Spark"));
        hub.Add(PooledObjectType.SHIP_DESPAWN, 1, Template("Flash"));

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
        return template;
    }

    private static PrefabPool MakePool(int count, string template = "Spark")
    {
        var pool = new SceneObject("pool").Add<PrefabPool>();
        (pool.Prefab, pool.Count) = (Template(template), count);
        pool.Initialize();
        return pool;
    }

    private sealed class Bouncing : Component, IPooledCopy
    {
        internal Action? Returned;

        void IPooledCopy.OnReturned() => Returned?.Invoke();
    }
}
