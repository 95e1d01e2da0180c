using OrvikEngine;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Scenes that are loaded behind a loading screen, and what many ask about the screens.</summary>
public static class ScreenHelper
{
    public const string LOADING_SCREEN = "ScreenLoadingGeneric";

    private const string DEBUG_LOG_PREFIX = "ScreenManager - ";

    /// <summary>The player has the hub before them, and nothing over it.</summary>
    public static bool _pHudOnTop =>
        ScreenMainUI._pInstance.OrNone() is { _pIsShowing: true, _pIsTweening: false } hub
        && Facades<ScreenFacade>.Instance.IsScreenOnTop(hub);

    /// <summary>False when the request is refused; the player stays where they are then.</summary>
    public static bool ShowLoadingScreenAndLoadScene(string sceneToLoad, Action? onComplete = null)
    {
        LogRequest(sceneToLoad, "No screen on load defined.");
        return IsPossible(sceneToLoad) && Load(sceneToLoad, LOADING_SCREEN, onComplete);
    }

    /// <summary>False when the request is refused; the player stays where they are then.</summary>
    /// <param name="loadingScreenName">Empty if what is on the screen shall stay meanwhile.</param>
    public static bool ShowLoadingScreenLoadSceneAndShowScreen(
        string sceneToLoad,
        string screenOnComplete,
        Action? onScreenShown = null,
        string loadingScreenName = LOADING_SCREEN
    )
    {
        LogRequest(sceneToLoad, $"Screen on finish: {screenOnComplete}");
        if (!IsPossible(sceneToLoad))
            return false;
        if (Facades<ScreenFacade>.Instance.FindScreen(screenOnComplete).OrNone() is not { } screen)
            return Refuse("screen on complete not known by screen facade, Scene load request ignored");
        return Load(sceneToLoad, loadingScreenName, OnSceneLoadComplete);

        void OnSceneLoadComplete()
        {
            Log.Info($"{DEBUG_LOG_PREFIX}Scene Load Complete, attempting to show screen: {screenOnComplete}");
            // No way leads back to a loading screen.
            Facades<ScreenFacade>.Instance.ShowScreen(screen, doAddCurrentScreenToHistory: false, onComplete: onScreenShown);
        }
    }

    private static void LogRequest(string scene, string aim) =>
        Log.Info($"{DEBUG_LOG_PREFIX}Request To Show Loading Screen and Load Scene Recieved: {scene}, {aim}");

    private static bool IsPossible(string scene)
    {
        if (!Facades<ScreenFacade>.Instance)
            return Refuse("no screen facade, can not show loading screen to load level");
        return Scenes.CanLoad(scene) || Refuse("scene name invalid, Scene load request ignored");
    }

    private static bool Refuse(string reason)
    {
        Log.Error(DEBUG_LOG_PREFIX + reason);
        return false;
    }

    private static bool Load(string scene, string loadingScreen, Action? onComplete)
    {
        Facades<ScreenFacade>.Instance.ShowScreen(loadingScreen);
        return DefaultSceneLoader.LoadLevel(scene, isReload: true, isWaitForSceneInit: true, onComplete: onComplete);
    }
}
