/*
 * Checks how DefaultSceneLoader carries out, replaces and refuses requests, judged by the
 * callbacks that run and the scenes that are open afterwards. The host registers three scenes:
 * Slow is built in 60 steps, Quick holds a SlowStart object that needs ten updates, and Third is
 * empty. Callbacks write to _loaded while the tests advance the host. AddLoaders builds scenes
 * that bring in others.
 */
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class SceneLoaderTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        Scenes.Register("Slow", BuildSlowly);
        Scenes.Register("Quick", () => new SceneObject("start").Add<SlowStart>());
        Scenes.Register("Third", static () => { });
    });
    private readonly List<string> _loaded = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_scene_counts_as_loaded_when_its_start_up_objects_are_done()
    {
        DefaultSceneLoader.LoadLevel("Quick", onComplete: () => _loaded.Add("scene"));
        // This takes the place of the request above, so "scene" is never written, and its callback
        // waits for SlowStart to finish.
        DefaultSceneLoader.LoadLevel("Quick", onComplete: () => _loaded.Add("start"), isWaitForSceneInit: true);
        Assert.True(_host.AdvanceUntil(() => _loaded.Count > 0));

        Assert.Equal(["start"], _loaded);
        Assert.True(SlowStart.HasFinished);
    }

    [Fact]
    public void A_new_request_takes_the_place_of_one_that_still_runs()
    {
        DefaultSceneLoader.LoadLevel("Slow", onComplete: () => _loaded.Add("slow"));
        _host.Advance(0.1);
        DefaultSceneLoader.LoadLevel("Quick", onComplete: () => _loaded.Add("quick"));
        _host.Advance(2);

        Assert.Equal(["quick"], _loaded);
        Assert.Equal("Quick", Scenes.Active.Name);
    }

    [Fact]
    public void A_load_that_begins_in_the_callback_of_an_open_scene_can_be_replaced_too()
    {
        DefaultSceneLoader.LoadLevel("Quick", isAsync: false);
        _host.Frame();
        // Quick is already open, so its callback runs within this call and begins to load Slow.
        // The request for Third must then replace that inner load.
        DefaultSceneLoader.LoadLevel(
            "Quick",
            onComplete: () => DefaultSceneLoader.LoadLevel("Slow", onComplete: () => _loaded.Add("slow"))
        );
        DefaultSceneLoader.LoadLevel("Third", onComplete: () => _loaded.Add("third"));
        _host.Advance(2);

        Assert.Equal(["third"], _loaded);
        Assert.Equal("Third", Scenes.Active.Name);
    }

    [Fact]
    public void An_open_scene_is_loaded_anew_only_when_asked()
    {
        DefaultSceneLoader.LoadLevel("Quick", isAsync: false);
        _host.Frame();
        var first = Scenes.Active;

        // False means that no load was begun, yet the callback has already run when the call
        // returns.
        Assert.False(DefaultSceneLoader.LoadLevel("Quick", onComplete: () => _loaded.Add("kept")));
        Assert.Equal(["kept"], _loaded);
        Assert.Same(first, Scenes.Active);

        Assert.True(DefaultSceneLoader.LoadLevel("Quick", isReload: true));
        _host.Advance(0.2);
        Assert.NotSame(first, Scenes.Active);
    }

    [Fact]
    public void A_scene_that_brings_others_counts_as_loaded_when_all_are_there()
    {
        Scenes.Register("Whole", () => AddLoaders("Slow", "Third"));
        DefaultSceneLoader.LoadLevel(
            "Whole",
            onComplete: () => _loaded.AddRange(Scenes.Loaded.Select(static scene => scene.Name)),
            isWaitForSceneInit: true
        );
        Assert.True(_host.AdvanceUntil(() => _loaded.Count > 0));
        // Third is empty and is there before Slow, although its loader was made second.
        Assert.Equal(["Persistent", "Whole", "Third", "Slow"], _loaded);
        _host.Frame();
        Assert.Equal(2, Scenes.Active.RootObjects.Count());
    }

    [Fact]
    public void A_scene_that_was_to_be_added_goes_with_the_one_that_asked_for_it()
    {
        Scenes.Register("Whole", () => AddLoaders("Slow"));
        DefaultSceneLoader.LoadLevel("Whole");
        _host.Advance(0.3);
        // By now Whole is still waiting for Slow. The request for Third must drop both, or Slow
        // would turn up in the list below.
        Assert.True(DefaultSceneLoader.IsLoading);
        DefaultSceneLoader.LoadLevel("Third");
        _host.Advance(2);
        Assert.Equal(["Persistent", "Third"], Scenes.Loaded.Select(static scene => scene.Name));
    }

    [Fact]
    public void An_unknown_scene_is_refused_and_nothing_is_called()
    {
        Assert.False(DefaultSceneLoader.LoadLevel("Nowhere", onComplete: () => _loaded.Add("nowhere")));
        _host.Advance(0.2);
        Assert.Empty(_loaded);
        Assert.Single(_host.Errors);
    }

    [Fact]
    public void A_scene_that_fails_to_build_never_counts_as_loaded()
    {
        Scenes.Register("Bad", () => throw new InvalidOperationException("no"));
        DefaultSceneLoader.LoadLevel("Bad", onComplete: () => _loaded.Add("bad"), onFailed: () => _loaded.Add("failed"));
        _host.Advance(0.2);
        // A build that throws leads to onFailed alone; onComplete is not called.
        Assert.Equal(["failed"], _loaded);
    }

    private static void AddLoaders(params string[] scenes)
    {
        foreach (string scene in scenes)
        {
            var loader = new SceneObject(scene).Add<SceneLoader>();
            (loader.SceneName, loader.IsAdditive) = (scene, true);
            // The proxy hands the loader's state on to the start-up check, so a load with
            // isWaitForSceneInit also waits for the added scene.
            loader.Object.Add<InitialisationProxy>().TargetScript = loader;
        }
    }

    /// <summary>
    /// Yields 0, 1/60 and so on up to 59/60, which spreads the build out so that a test can step in
    /// while it runs.
    /// </summary>
    private static IEnumerable<float> BuildSlowly()
    {
        for (int i = 0; i < 60; i++)
            yield return i / 60f;
    }

    private sealed class SlowStart : InitialisationObject
    {
        private int _frames;

        public static bool HasFinished { get; private set; }

        protected override void StartInitialising()
        {
            // The flag is static and outlives the object, so a value left by an earlier scene has
            // to be cleared.
            HasFinished = false;
            CurrentState = InitialisationState.Initialising;
        }

        protected override InitialisationState UpdateInitialisation()
        {
            // Becomes true at the tenth update, when _frames goes from 9 to 10.
            HasFinished = ++_frames == 10;
            return HasFinished ? InitialisationState.Finished : InitialisationState.Initialising;
        }
    }
}
