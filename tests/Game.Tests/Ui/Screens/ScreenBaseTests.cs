using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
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
        Assert.Empty(Host.Errors);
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
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void The_first_screen_of_a_scene_gives_way_to_the_one_that_its_loader_wants()
    {
        ScreenFlowInit.DisableAll(this);
        new SceneObject("First screen").Add<ScreenFlowInit>().ScreenName = "Shop";
        Host.Advance(1);
        Assert.Equal("Menu", Facade.CurrentLocation);
        ScreenFlowInit.ReenableAll(this);
        new SceneObject("First screen").Add<ScreenFlowInit>().ScreenName = "Shop";
        Host.Advance(1);
        Assert.Equal("Shop", Facade.CurrentLocation);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_screen_with_a_state_machine_is_there_when_the_machine_says_so(bool isEndedByState)
    {
        var page = Building.NewElement("Moving", Place.Fill(), (InterfaceRect)Facade.Transform);
        page.Object.SetActive(false);
        var shown = new AnimationCondition("SHOW", 1);
        page.Object.Add<StateAnimator>().Machine = new StateMachine("screen")
            .State("Hidden")
            .State("Shown", new AnimationClip("Shown", 1).Event(0.2f, isEndedByState ? nameof(ScreenAnimator.AnimEventEndTweenIn) : ""))
            .Transition("Hidden", "Shown", 0.5f, shown)
            .Transition("Shown", "Hidden", 0.5f, shown with { Value = 0 });
        var animator = page.Object.Add<ScreenAnimator>();
        animator.IsAutoTweenIn = animator.IsAutoTweenOut = true;
        var screen = page.Object.Add<Menu>();

        screen.ShowScreen(null);
        Host.Advance(0.3);
        Assert.Equal(!isEndedByState, screen.IsTweening);
        Host.Advance(0.4);
        Assert.False(screen.IsTweening);
        screen.ExitScreen(isScreenTransition: false);
        Host.Advance(0.3);
        Assert.True(screen.IsShowing);
        Host.Advance(0.4);
        Assert.False(screen.IsShowing);
    }

    [Theory]
    [InlineData(0, 1, 0, 0)]
    [InlineData(0.5f, 0, 0.5f, 0.5f)]
    [InlineData(5 / 6f, 0.5f, 0, 0.5f)]
    [InlineData(1, 1, 1, 1)]
    public void Colours_blend_into_each_other_and_back_to_the_first(float progress, float red, float green, float blue)
    {
        var colour = ScreenBase.GetColourFromArray([new Color(1, 0, 0), new Color(0, 1, 0), new Color(0, 0, 1)], progress);
        Assert.Equal((red, green, blue), (MathF.Round(colour.R, 3), MathF.Round(colour.G, 3), MathF.Round(colour.B, 3)));
    }

    [Fact]
    public void Names_are_split_into_words() => Assert.Equal("Track Id 2", ScreenBase.FormatCamelCaseForDebug("trackId2"));
}
