using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Desktop.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class GraphicsCacheTests
{
    private readonly List<string> _made = [];
    private readonly List<string> _givenBack = [];
    private readonly List<string[]> _held = [];

    [Fact]
    public void What_was_made_from_an_asset_stays_only_as_long_as_somebody_else_holds_it()
    {
        var cache = new GraphicsCache<string[], string>(new FrameCount(), Make, (_, thing) => _givenBack.Add(thing));
        string[] held = ["held"];
        cache.Get(held);
        ShowOnce(cache, "lost");

        cache.ReleaseAssets(keepsScene: false);
        GC.Collect();
        cache.DropOrphans();

        Assert.Equal(["lost"], _givenBack);
        cache.Get(held);
        Assert.Equal(["held", "lost"], _made);
    }

    [Fact]
    public void A_scene_that_comes_back_soon_keeps_what_it_has_shown()
    {
        var frames = new FrameCount();
        var cache = new GraphicsCache<string[], string>(frames, Make, (_, thing) => _givenBack.Add(thing));
        ShowOnce(cache, "scene before");
        frames.Advance();
        TidyUp(keepsScene: true);
        frames.Advance();
        Assert.Empty(_givenBack);

        ShowOnce(cache, "racer", holder: _held);
        frames.Advance();
        TidyUp(keepsScene: false);
        frames.Advance();
        ShowOnce(cache, "scene");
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
