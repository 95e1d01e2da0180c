/*
 * Changes scenes behind the loading screen and looks at where the player ends up. The tests start
 * on the update log and register a scene "Empty" that builds nothing, so whatever is shown
 * afterwards was not made by that scene. Two seconds are given for the whole change.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class SceneChangesTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_scene_is_loaded_behind_the_loading_screen_and_a_wrong_name_changes_nothing()
    {
        Scenes.Load("ScreenUpdateLog");
        _host.Advance(2);
        var screens = ScreenStack.Instance;
        Scenes.Register("Empty", () => { });
        // One request has an unknown scene, the other a known scene with an unknown screen. Both
        // must be refused before anything is loaded, so the player stays on the update log.
        Assert.False(SceneChanges.ShowLoadingScreenLoadSceneAndShowScreen("Nowhere", "ScreenSettings"));
        Assert.False(SceneChanges.ShowLoadingScreenLoadSceneAndShowScreen("Empty", "ScreenNobody"));
        _host.Advance(1);
        Assert.Equal("ScreenUpdateLog", screens.CurrentLocation);

        Assert.True(SceneChanges.ShowLoadingScreenLoadSceneAndShowScreen("Empty", "ScreenSettings"));
        _host.Advance(2);
        Assert.Equal("Empty", Scenes.Active.Name);
        Assert.Equal("ScreenSettings", screens.CurrentLocation);
    }

    [Fact]
    public void The_loading_screen_leaves_a_scene_without_screens_even_if_that_was_there_first()
    {
        Scenes.Load("ScreenUpdateLog");
        _host.Advance(2);
        Scenes.Register("Empty", () => { });
        // No screen is named here, so nothing follows the loading screen, which must still leave.
        Assert.True(SceneChanges.ShowLoadingScreenAndLoadScene("Empty"));
        _host.Advance(2);
        Assert.Equal("", ScreenStack.Instance.CurrentLocation);
    }

    [Fact]
    public void No_tip_is_seen_twice_in_a_row()
    {
        Scenes.Load("ScreenUpdateLog");
        _host.Advance(2);
        Scenes.Register("Empty", () => { });
        string last = "";
        // "Empty" is loaded again even while it is the active scene. Each tip is compared just
        // with the one before, so it may return later.
        for (int visit = 0; visit < 20; visit++)
        {
            Assert.True(SceneChanges.ShowLoadingScreenAndLoadScene("Empty"));
            _host.Advance(2);
            string tip = ScreenLoadingGeneric.Instance!.TipText.Text;
            Assert.NotEqual(last, tip);
            last = tip;
        }
    }
}
