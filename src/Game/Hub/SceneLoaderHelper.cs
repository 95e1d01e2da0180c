using GameDefines;
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>
/// Takes the player from place to place: a loading screen comes up while the sound fades, then the scene is loaded, and
/// when all of it has started its screen is shown.
/// </summary>
public static class SceneLoaderHelper
{
    private const string SAVE_DATA_KEY__LAST_LOADED_MERGE_TRACK = "LLMT";
    private const eTrackID DEFAULT_MERGE_TRACK = eTrackID.VEXHOLT;

    static SceneLoaderHelper() => StaticState.OnReset(static () => _OnCurrentMergeTrackChanged = null);

    /// <summary>The track before, the track now.</summary>
    public static event Action<eTrackID, eTrackID>? _OnCurrentMergeTrackChanged;

    /// <summary>Where the player merged last; the next run begins there.</summary>
    public static eTrackID _pCurrentMergeTrack
    {
        get
        {
            var saved = (eTrackID)SaveDataFacade.GetInt(SAVE_DATA_KEY__LAST_LOADED_MERGE_TRACK, (int)DEFAULT_MERGE_TRACK);
            return saved is >= 0 and < eTrackID.NUM_TRACKS ? saved : DEFAULT_MERGE_TRACK;
        }
        set
        {
            var previous = _pCurrentMergeTrack;
            if (value == previous)
                return;
            SaveDataFacade.SetInt(SAVE_DATA_KEY__LAST_LOADED_MERGE_TRACK, (int)value);
            _OnCurrentMergeTrackChanged.Raise(previous, value);
        }
    }

    /// <summary>To a track's merge grid, the current one if none is given, and to the screen that fits where the player comes from.</summary>
    public static void LoadTrackScene_MergeMode(
        eTrackID? trackId = null,
        bool showLoadingScreen = true,
        Action? onComplete = null,
        float audioFadeOutDuration = 1
    ) =>
        Leave(
            showLoadingScreen,
            audioFadeOutDuration,
            () => EnterMergeTrack(trackId ?? _pCurrentMergeTrack, ScreenAfter(ControllerGameMode._pGameMode), onComplete)
        );

    /// <summary>To a track's merge grid with the store open.</summary>
    public static void LoadTrackScene_PremiumStore(
        eTrackID? trackId = null,
        bool showLoadingScreen = true,
        Action? onComplete = null,
        float audioFadeOutDuration = 1
    ) =>
        Leave(
            showLoadingScreen,
            audioFadeOutDuration,
            () => EnterMergeTrack(trackId ?? _pCurrentMergeTrack, "ScreenPremiumStore", onComplete)
        );

    /// <summary>A look at a track that isn't the player's yet; the current merge track stays.</summary>
    public static void LoadTrackScene_TestTrackPreview(
        eTrackID trackId,
        bool showLoadingScreen = true,
        Action? onComplete = null,
        float audioFadeOutDuration = 1
    ) =>
        Leave(
            showLoadingScreen,
            audioFadeOutDuration,
            () =>
            {
                LoadAndShow(SceneOf(trackId), "ScreenMergeTrackPreview", onComplete);
                ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.MERGE_TRACK_PREVIEW;
            }
        );

    public static void LoadPrinterRoomScene(float audioFadeOutDuration = 1) =>
        Leave(showLoadingScreen: true, audioFadeOutDuration, () => LoadAndShow("PrinterRoom", "ScreenPrinterRoom"));

    /// <summary>What follows runs when the sound has faded, whatever becomes of the scene that asked.</summary>
    private static void Leave(bool showLoadingScreen, float audioFadeOutDuration, Action onFaded)
    {
        if (showLoadingScreen && !Facades<ScreenFacade>.Instance.IsShowing(ScreenHelper.LOADING_SCREEN))
            Facades<ScreenFacade>.Instance.ShowScreen(ScreenHelper.LOADING_SCREEN);
        if (SoundFacade._pExists)
        {
            SoundFacade._pInstance.FadeMusicOut(audioFadeOutDuration);
            SoundFacade._pInstance.FadeGameSFXOut(audioFadeOutDuration);
        }
        CoroutineManager._pInstance.DoWithDelay(onFaded, audioFadeOutDuration);
    }

    private static void EnterMergeTrack(eTrackID trackId, string screenName, Action? onComplete)
    {
        LoadAndShow(SceneOf(trackId), screenName, onComplete);
        ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.MERGE;
        _pCurrentMergeTrack = trackId;
    }

    /// <summary>Where the player was before, or the hub if there is no such screen.</summary>
    private static string ScreenAfter(ControllerGameMode.eGameMode mode)
    {
        string screen = mode switch
        {
            ControllerGameMode.eGameMode.QUICK_RACE => "ScreenRaceMenu",
            ControllerGameMode.eGameMode.CHAMPIONSHIP => "ScreenChampionshipRaceSelect",
            ControllerGameMode.eGameMode.EVENT => "ScreenEventStandings",
            ControllerGameMode.eGameMode.MERGE_TRACK_PREVIEW => "ScreenMergeTrackSelect",
            _ => nameof(ScreenMainUI),
        };
        return Facades<ScreenFacade>.Instance.FindScreen(screen).Exists() ? screen : nameof(ScreenMainUI);
    }

    private static void LoadAndShow(string sceneName, string screenName, Action? onShown = null) =>
        ScreenHelper.ShowLoadingScreenLoadSceneAndShowScreen(sceneName, screenName, onShown, loadingScreenName: "");

    private static string SceneOf(eTrackID trackId) => GameData._pInstance._pTrackData.GetTrack(trackId)?._pSceneName ?? "";
}
