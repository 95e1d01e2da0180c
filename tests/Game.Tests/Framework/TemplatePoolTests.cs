/*
 * Exercises the reuse of scene objects on a headless host: a template pool, a hub that hands out
 * copies by kind, a hook that keeps a single actor, and a list of live copies that sits on a pool.
 * MakePool builds and initialises a pool of one template, while Fill gives a hub its requests and
 * steps it until it has finished. The nested components record returns, updates and lives for the
 * tests to check. A template that is looked up by name must be registered first, which the host's
 * action does for Spark and Flash and the tests do for their own kinds.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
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

    [Fact]
    public void A_copy_goes_out_active_and_comes_back_parked_and_inactive()
    {
        var pool = MakePool(1);
        var parent = new SceneObject("parent");
        // The parent's scale of 4 must not reach the copy, whose local scale stays at the 2 of its
        // template.
        parent.Transform.LocalScale = Vector3.One * 4;
        var copy = pool.AllocateFromPool(parent: parent.Transform)!;

        Assert.True(copy.IsActiveInHierarchy);
        Assert.Equal(Vector3.One * 2, copy.Transform.LocalScale);

        pool.ReturnToPool(copy);
        Assert.False(copy.IsActive);
        Assert.Equal(pool.Transform, copy.Transform.Parent);
        // The pool has a single copy, so this request can only be met by the one that has just
        // come back.
        Assert.Same(copy, pool.AllocateFromPool());
    }

    [Fact]
    public void When_all_are_out_or_died_with_their_parent_there_are_more()
    {
        var pool = MakePool(2, PoolShortage.OneMore);
        var ship = new SceneObject("ship");
        pool.AllocateFromPool(parent: ship.Transform);
        pool.AllocateFromPool(parent: ship.Transform);
        // Both copies are children of the ship and die with it, which leaves the pool of two with
        // nothing to hand out. The three requests that follow must still bring three different
        // live copies.
        ship.Destroy();
        _host.Frame();

        var copies = new[] { pool.AllocateFromPool(), pool.AllocateFromPool(), pool.AllocateFromPool() };
        Assert.All(copies, copy => Assert.True(copy!.IsActiveInHierarchy));
        Assert.Equal(3, copies.Distinct().Count());
    }

    [Fact]
    public void Copies_that_give_themselves_back_when_their_parent_is_switched_off_all_rest()
    {
        AssetLibrary.Register("Listening", () => Spark("Listening").Add<Listening>().Object);
        var pool = MakePool(3, template: "Listening");
        var ship = new SceneObject("ship");
        var copies = Enumerable.Range(0, 3).Select(_ => pool.AllocateFromPool(parent: ship.Transform)!.Get<Listening>()!).ToArray();
        // Each return moves a copy from the ship to the pool while the ship is still switching off
        // its children. A walk over a child list that shrinks this way could skip a neighbour, so
        // three copies are used and each is checked.
        foreach (var copy in copies)
            copy.Disabled = () => pool.ReturnToPool(copy.Object);
        ship.SetActive(false);
        _host.Frame();
        // Zero updates show that no copy was awake during the frame after its return.
        Assert.All(copies, copy => Assert.Equal((pool.Transform, 0), (copy.Transform.Parent, copy.Updates)));
        Assert.Equal(0, pool.Usage!.Out);
    }

    [Fact]
    public void All_hear_of_their_return_also_if_one_gives_back_its_neighbour_then()
    {
        AssetLibrary.Register("Listening", () => Spark("Listening").Add<Listening>().Object);
        var pool = MakePool(4, template: "Listening");
        var copies = Enumerable.Range(0, 4).Select(_ => pool.AllocateFromPool()!).ToArray();
        var heard = new HashSet<SceneObject>();
        foreach (var copy in copies)
            copy.Get<Listening>()!.Returned = () =>
            {
                // Add is true only at the first call for a copy, so the neighbour is given back
                // once, even if this handler runs again.
                if (heard.Add(copy) && copy == copies[0])
                    pool.ReturnToPool(copies[1]);
            };
        // The first copy's handler returns the second one in the middle of this call, so the set
        // of active copies changes while the pool works through it. Still, four different copies
        // must hear of their return.
        pool.ReturnAllToPool();
        Assert.Equal(4, heard.Count);
        Assert.All(copies, static copy => Assert.False(copy.IsActive));
    }

    /// <summary>
    /// The pool starts with 3 copies and gets a fourth and a fifth request. Nothing and Oldest
    /// leave it at 3. OneMore grows it to 4 and then to 5. AsManyAsAtFirst adds 3 and TwiceAsMany
    /// doubles 3, so both reach 6 at the fourth request and serve the fifth from the spare copies.
    /// </summary>
    [Theory]
    [InlineData(PoolShortage.Nothing, 3, 3)]
    [InlineData(PoolShortage.Oldest, 3, 3)]
    [InlineData(PoolShortage.OneMore, 4, 5)]
    [InlineData(PoolShortage.AsManyAsAtFirst, 6, 6)]
    [InlineData(PoolShortage.TwiceAsMany, 6, 6)]
    public void What_comes_when_all_are_out_can_be_chosen(PoolShortage shortage, int sizeAfterOne, int sizeAfterTwo)
    {
        var pool = MakePool(3, shortage);
        SceneObject?[] copies = [pool.AllocateFromPool(), pool.AllocateFromPool(), pool.AllocateFromPool(), pool.AllocateFromPool()];
        Assert.Equal(shortage == PoolShortage.Nothing, copies[3] is null);
        Assert.Equal(shortage == PoolShortage.Oldest, copies[3] == copies[0]);
        // The fourth request counts as one shortage in each of the modes, also where the pool
        // doesn't grow.
        Assert.Equal((sizeAfterOne, 1), (pool.Usage!.Size, pool.Usage.Shortages));
        pool.AllocateFromPool();
        Assert.Equal(sizeAfterTwo, pool.Usage.Size);
        pool.ReturnAllToPool();
        Assert.Empty(pool.Active);
        // The number is a total and not an addition: a pool of 3, 5 or 6 ends up with 8.
        pool.MakeAtLeast(8);
        Assert.Equal(8, pool.Usage.Size);
    }

    [Fact]
    public void A_pool_without_templates_stays_empty()
    {
        // The pool does have one template, but with a count of 0. Neither MakeAtLeast nor the
        // doubling at a shortage makes a copy of it.
        var pool = MakePool(0, PoolShortage.TwiceAsMany);
        pool.MakeAtLeast(3);
        Assert.Null(pool.AllocateFromPool());
    }

    [Fact]
    public void A_copy_hears_of_each_return_before_it_is_parked_but_not_when_it_is_taken_for_another_use()
    {
        AssetLibrary.Register("Listening", () => Spark("Listening").Add<Listening>().Object);
        var pool = MakePool(2, PoolShortage.Oldest, "Listening");
        var copies = new[] { pool.AllocateFromPool()!, pool.AllocateFromPool()! };
        var heard = new List<(int Copy, bool IsActive)>();
        for (int i = 0; i < copies.Length; i++)
        {
            // A for loop shares its variable among the closures, so without this local each
            // handler would see the final value of i.
            int number = i;
            copies[i].Get<Listening>()!.Returned = () => heard.Add((number, copies[number].IsActive));
        }
        // Both copies are out, so the older one is handed over directly. That isn't a return, and
        // its handler stays silent.
        Assert.Same(copies[0], pool.AllocateFromPool());
        Assert.Empty(heard);

        // Copy 0 was taken a second time and is now the newest, so copy 1 returns first. Both are
        // still active when they hear of it. Copy 0 is then given back once more while it is
        // parked: it hears that too, now inactive, and the number of copies that are out stays at
        // 0.
        pool.ReturnAllToPool();
        pool.ReturnToPool(copies[0]);
        Assert.Equal([(1, true), (0, true), (0, false)], heard);
        Assert.Equal((2, 0), (pool.Usage!.Size, pool.Usage.Out));
    }

    [Fact]
    public void The_hub_keeps_its_number_of_copies_also_after_some_died()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        Fill(hub, new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 3, Template("Spark")));

        // Each round takes the three copies and lets them die with a ship. The hub has to replace
        // them for the next round to succeed, so one round alone would prove little.
        for (int i = 0; i < 3; i++)
        {
            var ship = new SceneObject("ship");
            var copies = Enumerable
                .Range(0, 3)
                .Select(_ => hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true)!)
                .ToArray();
            Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
            // The hub hands out copies without a parent, so they are tied to the ship here to die
            // with it.
            foreach (var copy in copies)
                copy.Transform.SetParent(ship.Transform);
            ship.Destroy();
            _host.Frame();
            // A dead copy can't be returned, yet it no longer counts as out: the usage shows 3
            // copies, none out and 3 as the highest number out at once.
            Assert.False(hub.ReturnInstance(copies[0].InstanceId));
            var usage = Assert.Single(hub.Usages).Usage;
            Assert.Equal((3, 0, 3), (usage.Size, usage.Out, usage.MostOut));
        }
    }

    [Fact]
    public void A_kind_in_the_hub_can_have_copies_of_several_requests()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        Fill(
            hub,
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 1, Template("Spark")),
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 2, Template("Flash"))
        );
        // Both template names have five letters, so the cut removes whatever follows them in the
        // name of a copy. The copies come in the order of the requests: one Spark, then two
        // Flashes.
        string[] names =
        [
            .. Enumerable.Range(0, 3).Select(_ => hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: false)!.Name[..5]),
        ];
        Assert.Equal(["Spark", "Flash", "Flash"], names);
    }

    [Fact]
    public void A_second_hub_in_a_scene_stays_empty()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        var second = new SceneObject("second").Add<PoolHubLocal>();
        // The second hub has work to do, but finishes at once and makes no children because the
        // first one already is the instance.
        second.ObjectsToInstantiate = [new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 1, Template("Spark"))];
        Assert.Equal(InitialisationState.Finished, second.StartInitialising());
        Assert.Equal((hub, 0), (PoolHubLocal.Instance, second.Transform.ChildCount));
    }

    [Fact]
    public void The_hub_reuses_copies_that_are_given_back()
    {
        var hub = new SceneObject("hub").Add<PoolHubLocal>();
        Fill(
            hub,
            new PoolInstantiationRequest(PooledObjectType.FX_COLLISION, 2, Template("Spark")),
            new PoolInstantiationRequest(PooledObjectType.SHIP_DESPAWN, 1, Template("Flash"))
        );

        var first = hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true)!;
        Assert.NotNull(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        Assert.Null(first.Transform.Parent);
        // The hook stays under the hub while its copy is out. It is found by the kind and the
        // instance id of the copy.
        var hook = hub.Transform.Find($"Hook_FX_COLLISION_{first.InstanceId}")!;
        Assert.Equal(0, hook.ChildCount);

        // A return under the wrong kind is refused. The right kind is accepted, and so is a second
        // return without a kind, although the copy is already back.
        Assert.False(hub.ReturnInstance(first.InstanceId, PooledObjectType.SHIP_DESPAWN));
        Assert.True(hub.ReturnInstance(first.InstanceId, PooledObjectType.FX_COLLISION));
        Assert.True(hub.ReturnInstance(first.InstanceId));
        Assert.Equal((hook, false), (first.Transform.Parent, first.IsActive));
        Assert.Same(first, hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
        // One of the two copies is still out and the other has just been taken again. Had the
        // double return made the first copy available twice, there would be another one here.
        Assert.Null(hub.RequestPooledGameObject(PooledObjectType.FX_COLLISION, initialise: true));
    }

    [Fact]
    public void A_hook_gives_an_actor_a_new_life_each_time()
    {
        var hub = new SceneObject("hub").Transform;
        var hook = new PoolActorHook<Extra>("EXTRA", 7, hub, new SceneObject("extra").Add<Extra>());
        Assert.Equal((false, hub.Find("Hook_EXTRA_7"), false), (hook.IsOut, hook.Actor.Transform.Parent, hook.Actor.Object.IsActive));
        // The same actor goes through both rounds, so its count of lives equals the round: 1, then
        // 2. Hanging it up must clear both flags, or the second round would start with those of
        // the first.
        for (int life = 1; life <= 2; life++)
        {
            var actor = hook.TakeDown();
            Assert.Equal(
                (true, null, life, true, true),
                (hook.IsOut, actor.Transform.Parent, actor.Lives, actor.IsActorAlive, actor.IsInUse)
            );
            hook.HangUp();
            Assert.Equal((false, false, false), (hook.IsOut, actor.IsActorAlive, actor.IsInUse));
        }
    }

    [Fact]
    public void Handlers_show_the_copies_where_the_pool_leaves_that_to_them()
    {
        var pool = new SceneObject("pool").Add<TemplatePool>();
        (pool.Templates, pool.IsEnableDefaultInstanceStateSetting) = ([new(Template("Spark"), 1)], false);
        var story = new List<string>();
        pool.InstanceCreated += _ => story.Add("made");
        pool.InstanceAllocated += _ => story.Add("out");
        pool.InstanceFreed += _ => story.Add("free");
        // Making a copy already raises made and then free, because a new copy goes straight to
        // rest. Handlers have to be attached before this call to hear it.
        pool.Initialize();
        var copy = pool.AllocateFromPool()!;
        Assert.False(copy.IsActive);
        copy.SetActive(true);
        // With the default state setting switched off the pool doesn't touch the active state, so
        // the copy comes back as active as the test has made it.
        pool.ReturnToPool(copy);
        Assert.True(copy.IsActive);
        Assert.Equal(["made", "free", "out", "free"], story);
    }

    [Fact]
    public void Templates_take_turns_also_when_the_pool_grows()
    {
        var pool = new SceneObject("pool").Add<TemplatePool>();
        pool.Templates = [new(Template("Spark"), 2), new(Template("Flash"), 1)];
        (pool.Shortage, pool.IsTrackUsage) = (PoolShortage.OneMore, true);
        pool.Initialize();
        // One round is Spark, Spark, Flash, after the counts 2 and 1. Requests 4 to 7 find the
        // pool empty and make one copy each, and these go on in the same rhythm: Spark, Spark,
        // Flash, Spark.
        string[] names = [.. Enumerable.Range(0, 7).Select(_ => pool.AllocateFromPool(Vector3.One)!.Name.Replace("(Clone)", ""))];
        Assert.Equal(["Spark", "Spark", "Flash", "Spark", "Spark", "Flash", "Spark"], names);
        Assert.All(pool.Active, static copy => Assert.Equal(Vector3.One, copy.Transform.Position));
        string[] warnings =
        [
            .. _host
                .Problems.Select(static problem => problem.Message)
                .Where(static message => message.StartsWith("[PrefabPool:pool] - Has grown", StringComparison.Ordinal)),
        ];
        // Seven requests on three copies make four growths, with one warning for each, and the
        // last one carries the totals.
        Assert.Equal((4, "[PrefabPool:pool] - Has grown 4 times; currSize=7, origSize=3"), (warnings.Length, warnings[^1]));
    }

    [Fact]
    public void Copies_take_the_place_of_a_template_that_is_gone()
    {
        // This template is made directly instead of being looked up in the library, so the test
        // can destroy it.
        var template = Spark("Spark");
        var pool = new SceneObject("pool").Add<TemplatePool>();
        (pool.Templates, pool.Shortage) = ([new(template, 1)], PoolShortage.OneMore);
        pool.Initialize();
        template.Destroy();
        _host.Frame();
        // The first copy exists already, while the second has to be made without the template. Its
        // scale of 2 shows that it was made from something that still has the template's values.
        var copies = new[] { pool.AllocateFromPool()!, pool.AllocateFromPool()! };
        Assert.All(copies, static copy => Assert.Equal(Vector3.One * 2, copy.Transform.LocalScale));

        // With the copies gone as well there is nothing left to make another from, so the pool
        // returns null and reports the name of the source.
        foreach (var copy in copies)
            copy.Destroy();
        _host.Frame();
        Assert.Null(pool.AllocateFromPool());
        Assert.Equal("[PrefabPool:pool] Failed to instantiate source 'Spark'", _host.Problems.Last().Message);
    }

    [Fact]
    public void Each_copy_is_told_of_its_life_even_if_the_pool_takes_it_for_another()
    {
        AssetLibrary.Register("Living", () => Spark("Living").Add<Living>().Object);
        var pool = new SceneObject("pool").Add<TemplatePool>();
        (pool.Templates, pool.Shortage) = ([new(Template("Living"), 2)], PoolShortage.Oldest);
        var copies = pool.Object.Add<ActiveCopies<Living>>();
        copies.TemplatePool = pool;
        copies.Initialize();

        var first = copies.CreateInstance()!;
        var second = copies.CreateInstance()!;
        // Both copies are out, so the pool takes the older one for the third request. It is told
        // of the end of its old life before the new one begins, and it moves behind the second in
        // the list.
        Assert.Same(first, copies.CreateInstance());
        Assert.Equal([second, first], copies.Instances);
        Assert.Equal("begin end begin", first.Story);

        // The copy is ended through its own destroyer and then once more through the list. Its
        // story has a single end, so the second call does nothing.
        second.Destroyer!.DestroyObject(second);
        copies.DestroyInstance(second);
        Assert.Equal("begin end", second.Story);
        Assert.Equal([first], copies.Instances);
        // The old pool has one copy out when the pools are exchanged. In the end neither of the
        // two pools may have any left out.
        copies.UsePool(MakePool(1, template: "Living"));
        Assert.NotNull(copies.CreateInstance());
        copies.DestroyAllInstances();
        Assert.Equal((0, 0, 0), (copies.Instances.Count(), pool.Usage!.Out, copies.TemplatePool!.Usage!.Out));
    }

    [Fact]
    public void A_second_component_of_a_kind_that_exists_once_never_begins()
    {
        var first = new SceneObject("first").Add<Only>();
        var second = new SceneObject("second").Add<Only>();
        _host.Frame();
        Assert.Same(first, Only.Instance);
        Assert.Equal((true, false, false), (first.HasBegun, second.HasBegun, second.IsAlive));
    }

    private static SceneObject Template(string name) => AssetLibrary.Find<SceneObject>(name)!;

    /// <summary>
    /// The scale of 2 differs from the default of 1, so a test can tell that a copy has taken over
    /// the values of its template.
    /// </summary>
    private static SceneObject Spark(string name)
    {
        var template = new SceneObject(name);
        template.Transform.LocalScale = Vector3.One * 2;
        return template;
    }

    /// <summary>
    /// Steps the hub by hand, without a start-up queue. At least one request is needed, because the
    /// first one's kind is used to check that the hub hands out nothing before its copies are made.
    /// </summary>
    private static void Fill(PoolHubLocal hub, params PoolInstantiationRequest[] requests)
    {
        hub.ObjectsToInstantiate = [.. requests];
        hub.StartInitialising();
        Assert.Null(hub.RequestPooledGameObject(requests[0].Type, initialise: false));
        while (hub.UpdateInitialisation() != InitialisationState.Finished) { }
    }

    private static TemplatePool MakePool(int count, PoolShortage shortage = PoolShortage.Nothing, string template = "Spark")
    {
        var pool = new SceneObject("pool").Add<TemplatePool>();
        (pool.Templates, pool.Shortage) = ([new TemplatePool.TemplateInfo(Template(template), count)], shortage);
        pool.Initialize();
        return pool;
    }

    private sealed class Living : Component, IManagedInstance<Living>
    {
        private readonly List<string> _story = [];

        /// <summary>
        /// The node is made once and holds its own component, so a list can link and unlink the
        /// copy without searching for it.
        /// </summary>
        public Living() => InstanceListNode = new LinkedListNode<Living>(this);

        public LinkedListNode<Living> InstanceListNode { get; }

        public IObjectDestroyer<Living>? InstanceDestroyer
        {
            set => Destroyer = value;
        }

        internal IObjectDestroyer<Living>? Destroyer { get; private set; }

        internal string Story => string.Join(' ', _story);

        public void OnInstanceCreated() => _story.Add("begin");

        public void OnDestroyInstance() => _story.Add("end");
    }

    private sealed class Only : ActiveCopies<Living, Only>
    {
        /// <summary>
        /// Nobody calls Initialize on this component in the test, so it has to begin by itself at
        /// its start.
        /// </summary>
        public Only() => InitType = InitializeType.Start;

        internal bool HasBegun { get; private set; }

        protected override void OnInitialized() => HasBegun = true;
    }

    private sealed class Extra : Component, IPooledActor
    {
        public bool IsActorAlive { get; set; }

        public bool IsInUse { get; set; }

        internal int Lives { get; private set; }

        public void InitialiseActor()
        {
            Lives++;
            IsActorAlive = IsInUse = true;
        }
    }

    /// <summary>
    /// Passes what happens to a copy on to handlers that a test may set. Without a handler the
    /// event is ignored.
    /// </summary>
    private sealed class Listening : Component, IPooledCopy
    {
        internal Action? Returned;
        internal Action? Disabled;

        internal int Updates { get; private set; }

        void IPooledCopy.OnReturned() => Returned?.Invoke();

        protected override void OnUpdate() => Updates++;

        protected override void OnDisabled() => Disabled?.Invoke();
    }
}
