using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.Services;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class ForcedUpdateTests
{
    [Fact]
    public void A_version_that_is_too_old_ends_on_the_page_of_the_new_one()
    {
        using var server = new WebServer();
        server.Files["balancing.json"] = """{"DesktopMinVersion":"999.0"}""";
        var publisher = new PublisherPages { ConfigServer = server.Address, UpdatePage = "https://example.org/new" };
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            AssetLibrary.Register(nameof(PublisherPages), () => publisher);
        });
        SamplePlayer.Racer.Create();
        host.StartOnHub();
        Assert.True(Features.Open(Feature.PREMIUM_STORE));
        Assert.True(host.PlayUntil(() => ScreenMessagePopup.Instance is { IsShowing: true, IsTweening: false }));
        Assert.Equal("UPDATE", ScreenMessagePopup.Instance!.TxtOk.Text);
        host.Tap("ScreenMessagePopup/Popup/Buttons/OK");
        Assert.Equal([publisher.UpdatePage], host.OpenedPages);
        Assert.True(Application.IsQuitting);
    }
}
