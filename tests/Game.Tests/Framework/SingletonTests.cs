/*
 * Checks singletons made on demand, kept for the whole run or loaded as assets. The nested types
 * count their set-ups and endings, so a test can see if an instance was set up twice or replaced.
 * Scenes are registered as functions that build their objects, then loaded, mostly with a frame of
 * the host after that. The instances are static, so their state reaches beyond a single object.
 */
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class SingletonTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_first_access_makes_an_instance_that_is_set_up_once_and_survives_scene_loads()
    {
        // Asking if an instance exists doesn't make one, unlike reading Instance.
        Assert.False(Service.Exists);

        var service = Service.Instance;
        Scenes.Register("Next", () => { });
        Scenes.Load("Next");
        _host.Frame();

        Assert.Same(service, Service.Instance);
        Assert.Equal(1, service.SetUps);
    }

    [Fact]
    public void An_instance_that_a_neighbour_reaches_before_its_creation_is_the_one_of_the_scene()
    {
        Scenes.Register(
            "Main",
            () =>
            {
                // Comes first in the scene, so its creation callback asks for the service before
                // the service has had its own.
                new SceneObject("early").Add<Caller>();
                new SceneObject("service").Add<Service>();
            }
        );

        Scenes.Load("Main");

        Assert.Equal("service", Service.Instance.Name);
        // Reached by the caller and then created in its turn, the instance must still be set up
        // just once.
        Assert.Equal(1, Service.Instance.SetUps);
    }

    [Fact]
    public void Services_below_one_parent_are_all_set_up_although_each_leaves_it()
    {
        Scenes.Register(
            "Main",
            static () =>
            {
                // Services leave their parent during set-up, which changes the list of children
                // while the scene is being started. A neighbour that was skipped would show as a
                // missing initialisation or a missing update.
                var services = new SceneObject("services").Transform;
                new SceneObject("service", services).Add<Service>();
                new SceneObject("frames", services).Add<UpdateForwarder>().OnUpdateFunction = static () => Service.Instance.Updates++;
                new SceneObject("more frames", services).Add<UpdateForwarder>().OnUpdateFunction = static () => Service.Instance.Updates++;
                new SceneObject("other service", services).Add<OtherService>();
            }
        );
        Scenes.Load("Main");
        _host.Frame();
        Assert.Equal((true, true), (Service.IsInitialised, OtherService.IsInitialised));
        // Two forwarders add one each in a single frame.
        Assert.Equal(2, Service.Instance.Updates);
    }

    [Fact]
    public void A_second_instance_goes_with_its_whole_object()
    {
        var first = Service.Instance;
        var second = new SceneObject("second");
        second.Add<Service>();
        _host.Frame();

        // The object goes too, not only the surplus component, so nothing else may rely on sitting
        // beside a second instance.
        Assert.False(second.IsAlive);
        Assert.Same(first, Service.Instance);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_type_that_may_be_destroyed_comes_back(bool allowBeingDestroyed)
    {
        var first = Service.Instance;
        // Set on the instance but still in force after its end, when it decides if the next access
        // makes a new one.
        first.AllowBeingDestroyed = allowBeingDestroyed;
        first.Object.Destroy();
        _host.Frame();

        // Has to be checked before Instance is read, since that read may create a replacement.
        Assert.False(Service.Exists);
        Assert.Equal(allowBeingDestroyed, Service.Instance.Exists());
    }

    [Fact]
    public void A_singleton_for_the_whole_run_stays_in_the_next_scene_and_a_second_one_leaves_it_alone()
    {
        new SceneObject("first").Add<Lasting>();
        Scenes.Register("Next", static () => new SceneObject("second").Add<Lasting>());
        Scenes.Load("Next");
        _host.Frame();

        // The counters belong to the instance: one beginning and no end mean that neither the load
        // nor the second object touched the first.
        Assert.Equal(("first", 1, 0), (Lasting.Instance!.Name, Lasting.Instance.Beginnings, Lasting.Instance.Ends));
        Assert.Single(World.FindAll<Lasting>());
        Assert.Equal("[Lasting] Singleton instance already exists", Assert.Single(_host.Errors));
    }

    [Fact]
    public void A_singleton_that_its_owner_sets_up_complains_when_somebody_is_quicker()
    {
        var late = new SceneObject("late");
        // Switched off before the component is added, and with automatic set-up turned off in the
        // constructor, so nothing has initialised it when it is first asked for.
        late.SetActive(false);
        late.Add<OwnedService>();
        Assert.False(OwnedService.IsInitialised);
        _ = OwnedService.Instance;
        Assert.Contains("was not initialised", Assert.Single(_host.Errors));
    }

    [Fact]
    public void Data_of_another_name_serves_where_none_has_the_types_name()
    {
        // The name differs from the type's, so the asset has to be found by its type.
        AssetLibrary.Register("Other name", static () => new Settings { Value = 3 });
        Assert.Equal(3, Settings.Instance.Value);
    }

    private sealed class OwnedService : OneOnDemand<OwnedService>
    {
        public OwnedService() => IsAutoInitialise = false;
    }

    private sealed class Lasting : OneInRun<Lasting>
    {
        public int Beginnings { get; private set; }

        public int Ends { get; private set; }

        protected override void OnInitialise() => Beginnings++;

        protected override void OnEnd() => Ends++;
    }

    private sealed class Settings : OneAsset<Settings>
    {
        public int Value { get; set; }
    }

    private sealed class Service : OneOnDemand<Service>
    {
        public int SetUps { get; private set; }

        public int Updates { get; set; }

        protected override void OnInitialise() => SetUps++;
    }

    private sealed class OtherService : OneOnDemand<OtherService>;

    private sealed class Caller : Component
    {
        /// <summary>
        /// The value is dropped because reading Instance is the whole point: it triggers the
        /// lookup.
        /// </summary>
        protected override void OnCreated() => _ = Service.Instance;
    }
}
