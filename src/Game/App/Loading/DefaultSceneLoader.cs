using System.Collections;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Loading;

/// <summary>
/// Changes the game's scenes. A new request replaces one that is still running. Scenes that are added to the open ones don't get in each
/// other's way; they are loaded as long as the active scene stays.
/// </summary>
public static class DefaultSceneLoader
{
    public const string EmptyScene = "Empty";

    /// <summary>The frames of the request and of the loading screen are drawn before the load begins.</summary>
    private const int DelayFrames = 2;

    /// <summary>Time for what was unloaded to go.</summary>
    private const float SecondsToClear = 0.1f;

    private static Routine? _loading;
    private static SceneLoad? _load;

    static DefaultSceneLoader() => StaticState.OnReset(static () => (_loading, _load) = (null, null));

    public static bool IsLoading => _load is { IsOver: false };

    /// <summary>0 to 1 while a scene is loading, otherwise 0.</summary>
    public static float LoadingProgress => IsLoading ? _load!.Progress : 0;

    /// <summary>Null if no scene is open.</summary>
    public static string? LastLoadedSceneName => Scenes.Loaded.LastOrDefault()?.Name;

    public static bool IsSceneLoaded(string sceneName) => Scenes.Loaded.Any(scene => scene.Name == sceneName);

    /// <summary>Whether the scene was opened after all others that are still open.</summary>
    public static bool IsSceneLoadedLast(string sceneName) => LastLoadedSceneName == sceneName;

    /// <summary>Begins the load after so many seconds, unless there is another request in between.</summary>
    public static void LoadLater(Action load, float delay)
    {
        _loading?.Stop();
        _loading = LastingRoutines.Instance.DoWithDelay(load, delay);
    }

    /// <summary>Loads the scene anew that was opened last.</summary>
    public static void ReloadLevel(Action? onComplete = null, bool isWaitForSceneInit = false) =>
        LoadLevel(LastLoadedSceneName ?? "", isReload: true, onComplete: onComplete, isWaitForSceneInit: isWaitForSceneInit);

    /// <summary>Removes everything but what is kept across scenes.</summary>
    public static void ClearScene(bool isAsync = true, Action? onComplete = null) => LoadLevel(EmptyScene, isAsync, onComplete: onComplete);

    /// <summary>
    /// True when a load begins. The first callback runs when the scene is there: at once if it was open already and isn't to be
    /// loaded anew, never if another request came in between. If the scene can't be built, the other callback runs.
    /// </summary>
    /// <param name="isWaitForSceneInit">The scene counts as loaded only when its start-up objects are done.</param>
    /// <param name="isClearResources">Unloads what nobody uses any more before the scene counts as loaded.</param>
    /// <param name="onEnd">Called however the load ends, also when another request replaces it.</param>
    public static bool LoadLevel(
        string sceneName,
        bool isAsync = true,
        bool isAdditive = false,
        bool isReload = false,
        Action? onComplete = null,
        bool isWaitForSceneInit = false,
        bool isClearResources = false,
        Action? onFailed = null,
        Action? onEnd = null
    )
    {
        if (sceneName.Length == 0)
        {
            Log.Error("[DefaultSceneLoader] LoadLevel() - sceneName is null or empty");
            return false;
        }
        if (!Scenes.CanLoad(sceneName))
        {
            Log.Error($"[DefaultSceneLoader] LoadLevel() - Scene \"{sceneName}\" is not in build settings. Register it in GameContent.");
            return false;
        }
        Log.Step($"Attempting to load level [{sceneName}]");
        bool isNeeded = isReload || !IsSceneLoaded(sceneName);
        Component runner = isAdditive ? new SceneObject($"Load of {sceneName}").Transform : LastingRoutines.Instance;
        if (!isAdditive)
            _loading?.Stop();
        // If the scene is open already, the callback has run by now, and may have begun another load.
        if (runner.StartRoutine(Steps()) is { IsOver: false } loading && !isAdditive)
            _loading = loading;
        return isNeeded;

        IEnumerator Steps()
        {
            try
            {
                if (isNeeded)
                {
                    for (int i = 0; isAsync && i < DelayFrames; i++)
                        yield return Wait.EndOfFrame;
                    Log.Step($"Loading scene {(isAdditive ? "additively" : "now")}: {sceneName}");
                    var load = isAsync ? Scenes.LoadAsync(sceneName, isAdditive) : Scenes.Load(sceneName, isAdditive);
                    if (!isAdditive || !IsLoading)
                        _load = load;
                    try
                    {
                        yield return load;
                    }
                    finally
                    {
                        load.Cancel();
                    }
                    if (load.HasFailed)
                    {
                        onFailed?.Invoke();
                        yield break;
                    }
                    if (isClearResources)
                    {
                        Log.Step($"Unused assets unloaded: {UnusedAssets.Unload()}");
                        if (isAsync)
                            yield return Wait.Seconds(SecondsToClear);
                    }
                    Log.Step($"Scene loading complete. Current level name [{Scenes.Active.Name}]");
                }
                while (isWaitForSceneInit && StartUpQueue.Exists && !StartUpQueue.Instance.HasFinished)
                    yield return null;
                onComplete?.Invoke();
            }
            finally
            {
                if (isAdditive)
                    runner.Object.Destroy();
                onEnd?.Invoke();
            }
        }
    }
}
