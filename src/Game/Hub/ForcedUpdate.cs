using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>Ends the game when the publisher doesn't want this version to be played any more, and shows where there is a new one.</summary>
public sealed class ForcedUpdate : Component
{
    private bool _isTold;

    /// <summary>The server's answer may come after the start: a race that has begun is flown to its end.</summary>
    private static bool IsTimely =>
        !RaceSession.IsRaceInProgress
        && !InterfaceEvents.IsDragging
        && ScreenStack.IfThere?.CurrentScreen is { IsShowing: true, IsTweening: false } screen
        && (RemoteConfig.HoldsStart || !screen.IsPassage);

    protected override void OnUpdate()
    {
        // While the server is slow, a document of an earlier run holds up the start. The new one may allow this version again.
        if (_isTold || !RemoteConfig.IsUpdateForced || RemoteConfig.IsFetching)
            return;
        if (RemoteConfig.HoldsStart && SplashScreenScene.Instance is { } splash)
            LeaveSplash(splash);
        else if (IsTimely)
            Tell();
    }

    /// <summary>The splash screen covers everything, so the loading screen takes its place.</summary>
    private static void LeaveSplash(SplashScreenScene splash)
    {
        if (ScreenLoadingGeneric.Instance is not { IsShowing: true })
            ScreenStack.Instance.ShowScreen<ScreenLoadingGeneric>();
        splash.Unload();
    }

    private void Tell()
    {
        _isTold = true;
        // The loading screen lies over all messages.
        if (RemoteConfig.HoldsStart && ScreenMessagePopup.Instance is { } message)
            message.Depth = ScreenStack.Instance.CurrentScreen!.Depth + 1;
        string page = PublisherPages.Instance.UpdatePage;
        ScreenMessagePopup.ShowPopup(
            LocalisedTexts.Of("UI.FORCE_UPDATE.BODY"),
            LocalisedTexts.Of(page.Length > 0 ? "UI.FORCE_UPDATE.BTN_PAGE" : "UI.FORCE_UPDATE.BTN_QUIT"),
            onClosed: () =>
            {
                if (page.Length > 0)
                    Application.OpenPage(page);
                Application.Quit();
            }
        );
    }
}
