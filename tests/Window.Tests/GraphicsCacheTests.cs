using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Desktop.Rendering;

namespace Quennarvolt.Window.Tests;

public sealed class GraphicsCacheTests
{
    private readonly List<string> _made = [];
    private readonly List<string> _givenBack = [];

    [Fact]
    public void What_was_made_from_an_asset_stays_only_as_long_as_somebody_else_holds_it()
    {
        var cache = new GraphicsCache<string[], string>(new FrameCount(), Make, (_, thing) => _givenBack.Add(thing));
        string[] held = ["held"];
        cache.Get(held);
        ShowOnce(cache, "lost");

        cache.ReleaseAssets();
        GC.Collect();
        cache.DropOrphans();

        Assert.Equal(["lost"], _givenBack);
        cache.Get(held);
        Assert.Equal(["held", "lost"], _made);
    }

    private string Make(string[] asset)
    {
        _made.Add(asset[0]);
        return asset[0];
    }

    /// <summary>A method of its own, so that nothing of the asset is left on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void ShowOnce(GraphicsCache<string[], string> cache, string name) => cache.Get([name]);
}
