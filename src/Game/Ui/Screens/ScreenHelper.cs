using OrvikEngine;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Scenes that are loaded behind a loading screen, and what many ask about the screens.</summary>
public static class ScreenHelper
{
    private const string DEBUG_LOG_PREFIX = "ScreenManager - ";

    /// <summary>The player has the hub before them, and nothing over it.</summary>
    public static bool _pHudOnTop =>
        ScreenMainUI._pInstance.OrNone() is { _pIsShowing: true, _pIsTweening: false } hub
        && Facades<ScreenFacade>.Instance.IsScreenOnTop(hub);

    /// <summary>False when the scene or the screen doesn't exist; the player stays where they are then.</summary>
    /// <param name="loadingScreenName">Empty if what is on the screen shall stay meanwhile.</param>
    public static bool ShowLoadingScreenLoadSceneAndShowScreen(
        string sceneToLoad,
        string screenOnComplete,
        Action? onScreenShown = null,
        string loadingScreenName = SceneLoaderHelper.LOADING_SCREEN
    )
    {
        var screens = Facades<ScreenFacade>.Instance;
        if (screens.FindScreen(screenOnComplete).OrNone() is not { } screen)
        {
            Log.Error(DEBUG_LOG_PREFIX + "screen on complete not known by screen facade, Scene load request ignored");
            return false;
        }
        if (!Scenes.CanLoad(sceneToLoad))
        {
            Log.Error(DEBUG_LOG_PREFIX + "scene name invalid, Scene load request ignored");
            return false;
        }
        screens.ShowScreen(loadingScreenName, doClearHistory: false);
        return DefaultSceneLoader.LoadLevel(
            sceneToLoad,
            isReload: true,
            isWaitForSceneInit: true,
            onComplete: () => screens.ShowScreen(screen, onComplete: onScreenShown)
        );
    }
}
