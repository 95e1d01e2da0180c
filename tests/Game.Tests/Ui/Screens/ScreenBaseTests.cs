/*
 * Covers how screens are registered, found, copied and shown, together with the small helpers for
 * colours and names. SmallGame supplies a running set of screens with Menu in front, and several
 * tests add to it or destroy one of its screens first. A destroyed screen needs a frame before the
 * next step, so that it is really gone. Expected failures are read from the host's errors word for
 * word.
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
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
        // Building the game counts as one batch, and the late screen below makes the second.
        Assert.Equal(1, Menu.Instance!.Batches);
        // A second Shop can be found by its object's name, but the class still leads to the first
        // one, and the clash is logged once.
        var late = new SceneObject("Late", SmallGame.Screens.Transform).Add<Shop>();
        SmallGame.Screens.RegisterScreen(late);
        Assert.Equal(2, Menu.Instance.Batches);
        Assert.Equal<ScreenBase>(late, SmallGame.Screens.FindScreen("Late"));
        Assert.Equal("Shop", SmallGame.Screens.GetScreenInstance<Shop>()!.ScreenName);
        Assert.Equal("[ScreenFacade] Different Shop singleton already registered!", Assert.Single(Host.Errors));
    }

    [Fact]
    public void A_screen_that_went_with_its_scene_leaves_its_place_to_the_next_of_its_class()
    {
        // Once the old Shop is gone, the new one takes over the class without an error, unlike a
        // second Shop beside a living one.
        Shop.Instance!.Object.Destroy();
        Host.Frame();
        var next = new SceneObject("Next", SmallGame.Screens.Transform).Add<Shop>();
        SmallGame.Screens.RegisterScreen(next);
        Assert.Equal<Shop>(next, SmallGame.Screens.GetScreenInstance<Shop>());
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_screen_is_shown_by_its_class_or_its_name_and_the_log_tells_which_one_is_missing()
    {
        // The tuple is evaluated from left to right, so Shop is asked for first and then replaced
        // by Menu. The third request is refused without logging an error.
        Assert.Equal(
            (true, true, false),
            (SmallGame.Screens.ShowScreen<Shop>(), SmallGame.Screens.ShowScreen("Menu"), SmallGame.Screens.ShowScreen(""))
        );
        Host.Advance(1);
        Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
        Host.AssertNoErrors();

        Shop.Instance!.Object.Destroy();
        Host.Frame();
        Assert.Equal((false, false), (SmallGame.Screens.ShowScreen<Shop>(), SmallGame.Screens.ShowScreen("Nobody")));
        Assert.Equal(["ScreenFacade: Failed to find screen: Shop", "ScreenFacade: Failed to find screen: Nobody"], Host.Errors);
    }

    [Fact]
    public void A_template_stays_as_it_is_whatever_its_screens_do()
    {
        // The popup that the game already has must go first, so that the copy doesn't meet another
        // of its class.
        Popup.Instance!.Object.Destroy();
        Host.Frame();
        var template = AssetLibrary.Find<SceneObject>(nameof(Popup))!;
        var popup = SmallGame.Screens.CopyScreen(template.Get<Popup>()!);
        // The copy takes over the template's name and stays inactive until it is shown.
        Assert.Equal((template.Name, false), (popup.ScreenName, popup.Object.IsActive));
        // Changes the copy by giving it a child. The template's child count must still be 0
        // afterwards.
        _ = new SceneObject("Part", popup.Transform);
        SmallGame.Screens.ShowPopupOverlay(popup);
        Host.Advance(1);
        Assert.True(popup.IsShowing);
        Assert.Equal((true, 0, false), (template.IsActive, template.Transform.ChildCount, template.Get<Popup>()!.IsShowing));
        Assert.Null(template.Transform.Parent);
        Host.AssertNoErrors();
    }

    [Fact]
    public void A_screen_does_not_wait_for_parts_that_are_switched_off()
    {
        var part = new SceneObject("Part", Menu.Instance!.Transform);
        // The part has a show animation but is switched off, so waiting for its end could keep the
        // screens changing forever.
        part.SetActive(false);
        part.Add<ClipPlayer>().Clips = [new AnimationClip("In", 0.1f)];
        part.Add<ScreenAnimations>().ShowScreenAnimId = "In";
        SmallGame.Screens.ShowScreen<Shop>();
        Host.Advance(1);
        // Sets the menu up again now that the part is there, before the menu is shown.
        Menu.Instance.Initialise();
        SmallGame.Screens.ShowScreen<Menu>();
        Host.Advance(1);
        Assert.False(SmallGame.Screens.IsAnyScreenTweening);
        Host.AssertNoErrors();
    }

    [Fact]
    public void The_first_screen_of_a_scene_gives_way_to_the_one_that_its_loader_wants()
    {
        // The test itself is the key: ReenableAll gets the same object that DisableAll was given.
        // In between, a new ScreenFlowInit must leave the menu in place.
        ScreenFlowInit.DisableAll(this);
        new SceneObject("First screen").Add<ScreenFlowInit>().ScreenName = "Shop";
        Host.Advance(1);
        Assert.Equal("Menu", SmallGame.Screens.CurrentLocation);
        ScreenFlowInit.ReenableAll(this);
        new SceneObject("First screen").Add<ScreenFlowInit>().ScreenName = "Shop";
        Host.Advance(1);
        Assert.Equal("Shop", SmallGame.Screens.CurrentLocation);
    }

    [Fact]
    public void Back_while_screens_change_only_runs_the_callback()
    {
        SmallGame.Screens.ShowScreen<Shop>();
        int calls = 0;
        Host.Frame();
        // One frame after the request the change to Shop is still running, so this doesn't turn it
        // round, yet the callback is answered.
        SmallGame.Screens.ShowPreviousScreen(() => calls++);
        Host.Advance(1);
        Assert.Equal((1, "Shop"), (calls, SmallGame.Screens.CurrentLocation));
    }

    /// <summary>
    /// Three colours divide the range into thirds, and the last third leads back to red. So 0.5 * 3
    /// = 1.5 lies halfway from green to blue, and 5/6 * 3 = 2.5 halfway from blue to red. At
    /// exactly 1 white is expected.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 0)]
    [InlineData(0.5f, 0, 0.5f, 0.5f)]
    [InlineData(5 / 6f, 0.5f, 0, 0.5f)]
    [InlineData(1, 1, 1, 1)]
    public void Colours_blend_into_each_other_and_back_to_the_first(float progress, float red, float green, float blue)
    {
        var color = ScreenBase.GetColorFromArray([new Color(1, 0, 0), new Color(0, 1, 0), new Color(0, 0, 1)], progress);
        // Rounding hides the small error of fractions such as 5/6.
        Assert.Equal((red, green, blue), (MathF.Round(color.R, 3), MathF.Round(color.G, 3), MathF.Round(color.B, 3)));
    }

    /// <summary>
    /// A capital or a digit starts a new word and the first letter is raised. Capitals in a row are
    /// split too, so "UI" becomes "U I".
    /// </summary>
    [Theory]
    [InlineData("trackId2", "Track Id 2")]
    [InlineData("MainUI", "Main U I")]
    public void Names_are_split_into_words(string name, string words) => Assert.Equal(words, ScreenBase.FormatCamelCaseForDebug(name));
}
