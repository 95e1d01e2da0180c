using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Content;

public sealed class EverySceneTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void Every_scene_loads_and_runs_without_an_error()
    {
        using var host = new HeadlessHost(GameContent.RegisterWithGalleries);
        foreach (string name in Scenes.Names.ToArray())
        {
            // A scene that runs alone has no screens at first.
            ScreenFlowInit.DisableAll(this);
            Scenes.Load(name);
            host.Advance(seconds: 1);
            host.AssertNoErrors(name);
            // Each scene has a sample player of its own.
            host.StartAnew();
        }
    }
}
