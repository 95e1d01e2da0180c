/*
 * Checks when GraphicsCache gives back what it made: after its asset has been collected, or after
 * it has gone unused for long enough. The cache reports both ends through callbacks, which fill
 * the lists of made and returned things. Time comes from a UseClock that the tests advance by
 * hand, so minutes pass at once. The tests about assets depend on real garbage collection, and
 * therefore on who still refers to an asset.
 */
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Desktop.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class GraphicsCacheTests
{
    /// <summary>
    /// xUnit makes a new instance for each test and each row of data, so these lists start empty.
    /// </summary>
    private readonly List<string> _made = [];
    private readonly List<string> _givenBack = [];
    private readonly List<string[]> _held = [];

    [Fact]
    public void What_was_made_from_an_asset_stays_only_as_long_as_somebody_else_holds_it()
    {
        var cache = new GraphicsCache<string[], string>(new UseClock(), Make, (_, thing) => _givenBack.Add(thing));
        string[] held = ["held"];
        cache.Get(held);
        ShowOnce(cache, "lost");

        // The order matters: an asset that the cache still held would survive the collection, and
        // DropOrphans can only find what the collection has cleared.
        cache.ReleaseAssets(keepsScene: false);
        GC.Collect();
        cache.DropOrphans();

        Assert.Equal(["lost"], _givenBack);
        // Must not make the thing again, so "held" is in the list once. This use also keeps the
        // array reachable during the collection above.
        cache.Get(held);
        Assert.Equal(["held", "lost"], _made);
    }

    [Fact]
    public void A_scene_that_comes_back_soon_keeps_what_it_has_shown()
    {
        var clock = new UseClock();
        var cache = new GraphicsCache<string[], string>(clock, Make, (_, thing) => _givenBack.Add(thing));
        ShowOnce(cache, "scene before");
        clock.Advance(seconds: 0.1);
        TidyUp(keepsScene: true);
        clock.Advance(seconds: 0.1);
        Assert.Empty(_givenBack);

        // The list holds this asset, so it outlives the next tidying, which takes only "scene
        // before".
        ShowOnce(cache, "racer", holder: _held);
        clock.Advance(seconds: 0.1);
        TidyUp(keepsScene: false);
        clock.Advance(seconds: 0.1);
        ShowOnce(cache, "scene");
        // Now nobody holds the racer. It was drawn before the last tidying and goes, while
        // "scene", drawn since, stays although its asset is not held either.
        _held.Clear();
        TidyUp(keepsScene: true);
        Assert.Equal(["scene before", "racer"], _givenBack);

        void TidyUp(bool keepsScene)
        {
            cache.ReleaseAssets(keepsScene);
            GC.Collect();
            cache.DropOrphans();
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(60)]
    [InlineData(240)]
    public void What_nobody_draws_goes_after_minutes_and_what_a_picture_needed_at_once(int framesInSecond)
    {
        // Seconds have to count, not frames: 290 seconds are 1160 frames at 4 a second, but 69600
        // at 240.
        var clock = new UseClock();
        var cache = new GraphicsCache<string, string>(clock, static name => name, (_, thing) => _givenBack.Add(thing));
        cache.Get("track");
        clock.AreUsesSingle = true;
        cache.Get("picture");
        // The track was already in ordinary use, so a single use does not shorten its life.
        cache.Get("track");
        clock.AreUsesSingle = false;
        Play(seconds: 5);
        Assert.Equal(["picture"], _givenBack);
        Play(seconds: 290);
        Assert.Equal(["picture"], _givenBack);
        // The track was last drawn at 0 seconds. It is still there at 295 and gone at 305.
        Play(seconds: 10);
        Assert.Equal(["picture", "track"], _givenBack);

        void Play(int seconds)
        {
            for (int frame = 0; frame < seconds * framesInSecond; frame++)
            {
                // Drawn in each frame, the ship never grows old and is missing from the returned
                // things.
                cache.Get("ship");
                clock.Advance(1.0 / framesInSecond);
            }
        }
    }

    private string Make(string[] asset)
    {
        _made.Add(asset[0]);
        return asset[0];
    }

    /// <summary>A method of its own, so that nothing of the asset is left on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void ShowOnce(GraphicsCache<string[], string> cache, string name, List<string[]>? holder = null)
    {
        string[] asset = [name];
        cache.Get(asset);
        holder?.Add(asset);
    }
}
