/*
 * Checks what happens when the remote configuration demands a newer version than the one running.
 * A local WebServer supplies the minimum version and PublisherPages names the server and the
 * update page; RemoteConfig turns the answer into IsUpdateForced, and a message with an OK button
 * ends the game. The tests cover an answer during start-up, one that comes on the hub, and a
 * remembered one that the server has since withdrawn.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class ForcedUpdateTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_version_that_is_too_old_gets_no_further_than_to_the_page_of_the_new_one(bool isNewPlayer)
    {
        using var server = new WebServer();
        // The demanded 999.0 lies far above the running version, so an update is forced.
        server.Files["balancing.json"] = """{"DesktopMinVersion":"999.0"}""";
        var publisher = new PublisherPages { ConfigServer = server.Address, UpdatePage = "https://example.org/new" };
        using var host = Begin(publisher);
        if (!isNewPlayer)
            SamplePlayer.Racer.Create();
        Scenes.Load(StartUpScenes.First);
        // A new player has no record and stops at the splash screen to be asked for consent.
        // Start-up goes on once that is answered, here by refusing.
        if (isNewPlayer)
        {
            Assert.True(host.PlayUntil(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Animation }));
            ScreenSplash.Instance!.OnGDPRRefused();
        }
        // The answer comes over a real connection, which simulated time does not speed up, hence
        // the real pace.
        Assert.True(host.PlayUntil(static () => RemoteConfig.IsUpdateForced, atRealPace: true));
        Assert.True(host.PlayUntil(static () => ScreenMessagePopup.Instance.OrNone() is { IsShowing: true, IsTweening: false }));
        host.Advance(seconds: 2);
        // Start-up must not have moved on behind the message: the loading screen is still there
        // two seconds later.
        Assert.False(SplashScreenScene.Instance);
        Assert.True(ScreenLoadingGeneric.Instance is { IsShowing: true });
        host.Tap("ScreenMessagePopup/Popup/Buttons/OK");
        Assert.Equal([publisher.UpdatePage], host.OpenedPages);
        Assert.True(Application.IsQuitting);
    }

    [Fact]
    public void An_answer_that_comes_late_is_told_wherever_the_player_is()
    {
        using var host = Begin(new PublisherPages());
        SamplePlayer.Racer.Create();
        host.StartOnHub();
        // Set by hand on the running hub, in place of an answer that arrives after start-up.
        RemoteConfig.IsUpdateForced = true;
        Assert.True(Features.Open(Feature.PREMIUM_STORE));
        Assert.True(host.PlayUntil(static () => ScreenMessagePopup.Instance is { IsShowing: true, IsTweening: false }));
        host.Tap("ScreenMessagePopup/Popup/Buttons/OK");
        // These publisher pages name no update page, so OK opens nothing and still quits.
        Assert.Empty(host.OpenedPages);
        Assert.True(Application.IsQuitting);
    }

    [Fact]
    public void Nobody_is_kept_out_by_what_a_slow_server_no_longer_says()
    {
        using var server = new WebServer();
        server.Files["balancing.json"] = """{"DesktopMinVersion":"999.0"}""";
        using var host = Begin(new PublisherPages { ConfigServer = server.Address });
        SamplePlayer.Racer.Create();
        Scenes.Load(StartUpScenes.First);
        Assert.True(host.PlayUntil(static () => RemoteConfig.IsUpdateForced, atRealPace: true));

        host.Restart();
        server.Files["balancing.json"] = "{}";
        // The server now has nothing to demand but keeps its answer back. The flag can therefore
        // only come from what the first run remembered.
        server.IsHeldUp = static _ => true;
        Scenes.Load(StartUpScenes.First);
        Assert.True(host.PlayUntil(static () => RemoteConfig.IsUpdateForced));
        host.Advance(seconds: 2);
        // The remembered demand holds the start but shows no message, because the server may have
        // changed its mind.
        Assert.True(RemoteConfig.HoldsStart);
        Assert.False(ScreenMessagePopup.Instance is { IsShowing: true });

        // Once the empty answer gets through it replaces the remembered one, and the player
        // reaches the hub.
        server.IsHeldUp = static _ => false;
        Assert.True(host.PlayUntil(static () => ScreenStack.IsHubUncovered));
        Assert.False(ScreenMessagePopup.Instance!.IsShowing);
    }

    /// <summary>
    /// Registers the game's content first and then the given publisher pages, so a test decides
    /// which server is asked and which page can be opened.
    /// </summary>
    private static HeadlessHost Begin(PublisherPages publisher) =>
        new(() =>
        {
            GameContent.Register();
            AssetLibrary.Register(nameof(PublisherPages), () => publisher);
        });
}
