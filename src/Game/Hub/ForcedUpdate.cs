using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>Ends the game when the publisher doesn't want this version to be played any more, and shows where there is a new one.</summary>
public sealed class ForcedUpdate : Component
{
    protected override void OnCreated() => HubMoments.Add(HubMoment.ForcedUpdate, static () => RemoteConfigFacade.IsUpdateForced, Tell);

    private static void Tell()
    {
        string page = PublisherPages.Instance.UpdatePage;
        ScreenMessagePopup.ShowPopup(
            ScreenBase.Localise("UI.FORCE_UPDATE.BODY"),
            ScreenBase.Localise(page.Length > 0 ? "UI.FORCE_UPDATE.BTN_PAGE" : "UI.FORCE_UPDATE.BTN_QUIT"),
            onClosed: () =>
            {
                if (page.Length > 0)
                    Application.OpenPage(page);
                Application.Quit();
            }
        );
    }
}
