using Quennarvolt.Content;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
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

    [Theory]
    [InlineData("ScreenPilotProfile")]
    [InlineData("ScreenPremiumStore")]
    public void The_way_back_from_a_screen_that_was_opened_alone_leads_to_a_hub_without_ships(string screen)
    {
        using var host = new HeadlessHost(GameContent.RegisterWithGalleries);
        Scenes.Load(screen);
        host.Advance(seconds: 3);
        host.Press(Key.Back);
        host.Advance(seconds: 1);
        Assert.True(ScreenMainUI.Instance!.IsShowing);
        host.Press(GameKeys.Buy);
        host.AssertNoErrors();
    }
}
