/*
 * Follows the game's track while menus and a popup cover it: it must stop being drawn and grow
 * quieter, then return to its first state on the hub. Garage and Shop are empty screens registered
 * at menu depth, so nothing but their being shown can cause the effect. Each step is compared
 * through Track, read after the screens had time to change.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class MenusOverTrackTests : IDisposable
{
    private readonly HeadlessHost _host = new(() =>
    {
        GameContent.Register();
        ScreenTemplates.Register<Garage>(ScreenDepth.Menu, static (_, _) => { });
        ScreenTemplates.Register<Shop>(ScreenDepth.Menu, static (_, _) => { });
    });

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// Tuples compare by value, so one Assert.Equal covers both the drawing and the exact sound
    /// level.
    /// </summary>
    private static (bool IsDrawn, float Decibels) Track =>
        (SceneCameras.Instance!.RenderingEnabled, SoundSystem.Instance!.MixerProject!.GetLevel(SoundSystem.MixerParamVolSfxGame));

    private sealed class Garage : ScreenBase<Garage>;

    private sealed class Shop : ScreenBase<Shop>;

    [Fact]
    public void Behind_menus_the_track_rests_until_the_player_is_back_on_the_hub()
    {
        _host.StartOnHub();
        _host.Advance(2);
        var before = Track;
        Assert.True(before.IsDrawn);

        Show(Garage.Instance);
        var behindMenu = Track;
        Assert.False(behindMenu.IsDrawn);
        // The level falls by about 14 decibels, with one decibel of room either way.
        Assert.InRange(behindMenu.Decibels, before.Decibels - 15, before.Decibels - 13);
        Show(Shop.Instance);
        // A second menu and a popup above it must not lower the sound again, hence the exact
        // comparison with the first menu.
        Shop.Instance!.ShowPopupOverlay(ScreenSettings.Instance!);
        _host.Advance(1);
        Assert.Equal(behindMenu, Track);

        ScreenBase.GoToTopLevelMenu();
        _host.Advance(1);
        Assert.Equal(before, Track);
    }

    private void Show(ScreenBase? screen)
    {
        ScreenStack.Instance.ShowScreen(screen);
        _host.Advance(1);
    }
}
