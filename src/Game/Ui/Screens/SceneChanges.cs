using System.Collections;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Loads scenes behind a loading screen.</summary>
public static class SceneChanges
{
    private const string LogTag = "ScreenManager - ";

    /// <summary>False when the request is refused. The player stays in the current scene then.</summary>
    public static bool ShowLoadingScreenAndLoadScene(string sceneToLoad, Action? onComplete = null)
    {
        LogRequest(sceneToLoad, "No screen on load defined.");
        return IsPossible(sceneToLoad) && Load(sceneToLoad, nameof(ScreenLoadingGeneric), onComplete ?? UncoverScene);
    }

    /// <summary>For scripts and developers, who have only the screen's name. False when the request is refused.</summary>
    /// <param name="loadingScreenName">Empty: the current screen stays while the scene loads.</param>
    public static bool ShowLoadingScreenLoadSceneAndShowScreen(
        string sceneToLoad,
        string screenOnComplete,
        Action? onScreenShown = null,
        string loadingScreenName = nameof(ScreenLoadingGeneric)
    ) => LoadAndShow(sceneToLoad, screenOnComplete, screens => screens.FindScreen(screenOnComplete), loadingScreenName, onScreenShown);

    /// <summary>The current screen stays while the scene loads. False when the request is refused.</summary>
    /// <param name="onFailed">Called if the scene can't be built, and the player stays in the current one.</param>
    public static bool LoadSceneAndShowScreen(
        string sceneToLoad,
        Type screenOnComplete,
        Action? onScreenShown = null,
        Action? onFailed = null
    ) =>
        LoadAndShow(
            sceneToLoad,
            screenOnComplete.Name,
            screens => screens.GetScreenInstance(screenOnComplete),
            loadingScreen: "",
            onScreenShown,
            onFailed
        );

    /// <summary>False if the scene or the screen doesn't exist. The log says what is missing.</summary>
    public static bool IsPossible(string scene, Type screen) => IsPossible(scene, screens => screens.GetScreenInstance(screen));

    /// <summary>Closes the loading screen when the scene names no first screen, because all that it shows is there.</summary>
    private static void UncoverScene() =>
        LastingRoutines.Instance.StartRoutine(LeaveLoadingScreen(static screens => screens.ShowNoScreen(WayBack.Ends)));

    /// <summary>Goes back to the screen that the player came from. The scene before is still there.</summary>
    private static void GoBack() =>
        LastingRoutines.Instance.StartRoutine(LeaveLoadingScreen(static screens => screens.ShowPreviousScreen()));

    /// <summary>Waits for the loading screen first: a small scene is there sooner. Does nothing if another screen has taken its place.</summary>
    private static IEnumerator LeaveLoadingScreen(Action<ScreenStack> leave)
    {
        var screens = ScreenStack.Instance;
        yield return Wait.While(() => screens.MainScreenFlow.IsTransitioning);
        if (screens.FindActiveScreenOfType<ScreenLoadingGeneric>())
            leave(screens);
    }

    private static void LogRequest(string scene, string aim) =>
        Log.Info($"{LogTag}Request To Show Loading Screen and Load Scene Recieved: {scene}, {aim}");

    private static bool LoadAndShow(
        string scene,
        string screenName,
        Func<ScreenStack, ScreenBase?> findScreen,
        string loadingScreen,
        Action? onScreenShown,
        Action? onFailed = null
    )
    {
        LogRequest(scene, $"Screen on finish: {screenName}");
        return IsPossible(scene, findScreen) && Load(scene, loadingScreen, OnSceneLoadComplete, onFailed);

        void OnSceneLoadComplete()
        {
            Log.Info($"{LogTag}Scene Load Complete, attempting to show screen: {screenName}");
            // The loading screen isn't added to the way back.
            ScreenStack.Instance.ShowScreen(findScreen(ScreenStack.Instance), WayBack.Skips, onComplete: onScreenShown);
        }
    }

    private static bool IsPossible(string scene, Func<ScreenStack, ScreenBase?> findScreen)
    {
        if (ScreenStack.IfThere is { } screens && !findScreen(screens).Exists())
            return Refuse("screen on complete not known by screen facade, Scene load request ignored");
        return IsPossible(scene);
    }

    private static bool IsPossible(string scene)
    {
        if (!ScreenStack.IfThere)
            return Refuse("no screen facade, can not show loading screen to load level");
        return Scenes.CanLoad(scene) || Refuse("scene name invalid, Scene load request ignored");
    }

    private static bool Refuse(string reason)
    {
        Log.Error(LogTag + reason);
        return false;
    }

    private static bool Load(string scene, string loadingScreen, Action? onComplete, Action? onFailed = null)
    {
        ScreenStack.Instance.ShowScreen(loadingScreen);
        return DefaultSceneLoader.LoadLevel(
            scene,
            isReload: true,
            isWaitForSceneInit: true,
            onComplete: onComplete,
            onFailed: GoBack + onFailed
        );
    }
}
