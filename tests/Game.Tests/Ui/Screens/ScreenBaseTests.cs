using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Tests.Ui.Screens.SmallGame;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class ScreenBaseTests : IDisposable
{
    private readonly SmallGame _game = new();

    private HeadlessHost Host => _game.Host;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Screens_hear_of_new_ones_once_for_each_batch()
    {
        Assert.Equal(1, Menu.Instance!.Batches);
        var late = new SceneObject("Late", Facade.Transform).Add<Shop>();
        Facade.RegisterScreen(late);
        Assert.Equal(2, Menu.Instance.Batches);
        Assert.Equal(late, Facade.FindScreen("Late"));
        Assert.Equal("Shop", Facade.GetScreenInstance<Shop>()!.ScreenName);
        Assert.Equal("[ScreenFacade] Different Shop singleton already registered!", Assert.Single(Host.Errors));
    }

    [Fact]
    public void A_screen_that_went_with_its_scene_leaves_its_place_to_the_next_of_its_class()
    {
        Shop.Instance!.Object.Destroy();
        Host.Frame();
        var next = new SceneObject("Next", Facade.Transform).Add<Shop>();
        Facade.RegisterScreen(next);
        Assert.Equal(next, Facade.GetScreenInstance<Shop>());
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_screen_does_not_wait_for_parts_that_are_switched_off()
    {
        var part = new SceneObject("Part", Menu.Instance!.Transform);
        part.SetActive(false);
        part.Add<ClipPlayer>().Clips = [new AnimationClip("In", 0.1f)];
        part.Add<ScreenAnimations>().ShowScreenAnimId = "In";
        Facade.ShowScreen(Shop.Instance);
        Host.Advance(1);
        Menu.Instance.Initialise();
        Facade.ShowScreen(Menu.Instance);
        Host.Advance(1);
        Assert.False(Facade.IsAnyScreenTweening);
        Host.AssertNoErrors();
    }
}
