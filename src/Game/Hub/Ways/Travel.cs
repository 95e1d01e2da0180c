using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>
/// Takes the player from place to place: a loading screen comes up while the sound fades, then the scene is loaded, and
/// when all of it has started its screen is shown.
/// </summary>
public static class Travel
{
    private const TrackId DefaultMergeTrack = TrackId.VEXHOLT;

    private const float CutSeconds = 0.3f;

    /// <summary>A moment after the sound has faded, so that it is over when the load begins.</summary>
    private const float AfterFadeSeconds = 0.001f;

    private static readonly Saved<int> _mergeTrack = Saved.Int("LLMT", (int)DefaultMergeTrack);

    /// <summary>Gets the track that the player has left and the one that is current.</summary>
    public static event Action<TrackId, TrackId>? CurrentMergeTrackChanged;

    /// <summary>Where the player merged last; the next run begins there.</summary>
    public static TrackId CurrentMergeTrack
    {
        get
        {
            var saved = (TrackId)_mergeTrack.Value;
            return saved is >= 0 and < TrackId.NUM_TRACKS ? saved : DefaultMergeTrack;
        }
        set
        {
            var before = CurrentMergeTrack;
            if (value == before)
                return;
            _mergeTrack.Value = (int)value;
            CurrentMergeTrackChanged.Raise(before, value);
        }
    }

    /// <summary>
    /// Goes to a track's merge grid, and to the screen that fits where the player comes from. Without a track it is the current
    /// one.
    /// </summary>
    public static void ToTrack(TrackId? trackId = null, Trip? trip = null) => GoToMergeTrack(trackId, FindScreenForPlayer, trip);

    /// <summary>
    /// Goes from the printers or the look at another track to a screen over the merge track. False when the player is there
    /// already.
    /// </summary>
    public static bool BackToTrack(Type screen)
    {
        if (GameModes.Current is not (GameModes.GameMode.PrinterRoom or GameModes.GameMode.MergeTrackPreview))
            return false;
        GoToMergeTrack(trackId: null, () => screen);
        return true;
    }

    /// <summary>
    /// Shows the player who flies the next round of the race, and then goes to the stretch of track on which that happens.
    /// </summary>
    public static void ToRound()
    {
        var chosen = RaceSession.Current!;
        string scene = chosen.SceneOfRound;
        if (!SceneChanges.IsPossible(scene, typeof(ScreenRace)))
            return;
        bool isFirst = chosen.RoundIndex == 0;
        Sounds.FadeMusicOut(isFirst ? 0.5f : 2);
        if (isFirst)
            Sounds.Play(SoundGroups.VsSting);
        Sounds.FadeGameOut(2);
        ScreenLoadingRace.Instance!.Introduce(Load);

        void Load()
        {
            GameModes.Current = chosen.Mode;
            DefaultSceneLoader.LoadLevel(
                scene,
                isReload: true,
                isWaitForSceneInit: true,
                onComplete: RaceSession.StartRound,
                onFailed: RaceSession.CallOff
            );
        }
    }

    /// <summary>
    /// Goes to the cards that the race was worth and, after the last one, to the merge grid and the menu that led to the race.
    /// </summary>
    public static void FromRace(Action onArrived)
    {
        if (!RewardPicks.AreWaiting)
        {
            ToTrack(trip: new() { Arrived = onArrived });
            return;
        }
        ScreenRewardBoard.Instance!.LeadTo(() => ReviewQuestion.OnRewardBoardClosed(() => ToTrack(trip: new() { Arrived = onArrived })));
        Go(static () => DefaultSceneLoader.EmptyScene, static () => typeof(ScreenRewardBoard), new() { HasLoadingScreen = false });
    }

    /// <summary>Goes to a track's merge grid with the store open, and unloads what the place before has left.</summary>
    public static void ToStore(TrackId? trackId = null, Trip? trip = null)
    {
        trip ??= new();
        GoToMergeTrack(
            trackId,
            static () => typeof(ScreenPremiumStore),
            trip with
            {
                Arrived = new Action(static () => UnusedAssets.Unload()) + trip.Arrived,
            }
        );
    }

    /// <summary>Goes to the merge grid with the race menu open.</summary>
    public static void ToRaceMenu() => GoToMergeTrack(trackId: null, static () => typeof(ScreenRaceMenu));

    /// <summary>Goes for a look at a track that isn't the player's yet. The current merge track stays the same.</summary>
    public static void ToPreview(TrackId trackId, Trip? trip = null) =>
        Go(
            () => SceneOf(trackId),
            static () => typeof(ScreenMergeTrackPreview),
            trip,
            () =>
            {
                ScreenMergeTrackPreview.Instance!.TrackId = trackId;
                GameModes.Current = GameModes.GameMode.MergeTrackPreview;
            }
        );

    public static void ToPrinters(Trip? trip = null) =>
        Go(static () => SceneNames.PrinterRoom, static () => typeof(ScreenPrinterRoom), trip);

    /// <summary>Shows how a box opens and what the player got from it.</summary>
    /// <param name="leave">Goes back to where the box comes from. Without it the way leads to the printers.</param>
    public static void ToBox(IReadOnlyList<RewardAmount> rewards, Rarity rarity, Action? leave = null)
    {
        ScreenPrinterBoxReward.Instance!.Prepare(rewards, leave);
        var music = Sounds.Music;
        Sounds.FadeMusicOut(0.2f);
        ScreenLayerFadeTransition.Instance!.DoTransition(
            ScreenLayerFadeTransition.Type.Black,
            fadeInDuration: CutSeconds,
            holdDuration: 0,
            fadeOutDuration: CutSeconds,
            onMidway: Load
        );

        void Load()
        {
            // A second box, opened in the same moment, comes at once and takes the place of the first.
            if (ScreenPrinterBoxReward.Instance!.HasNewBox)
                DefaultSceneLoader.LoadLevel(
                    BoxOpeningScene.NameFor(rarity),
                    isAsync: false,
                    isReload: true,
                    onFailed: () => Sounds.ReturnAfterFade(music)
                );
        }
    }

    /// <param name="trackId">Null: the track that is current when the sound has faded.</param>
    private static void GoToMergeTrack(TrackId? trackId, Func<Type> findScreen, Trip? trip = null)
    {
        trip ??= new();
        Go(
            () => SceneOf(trackId ?? CurrentMergeTrack),
            findScreen,
            trip with
            {
                Arrived = new Action(static () => MergeBoard.Instance?.LaunchShips()) + trip.Arrived,
            },
            () =>
            {
                GameModes.Current = GameModes.GameMode.Merge;
                CurrentMergeTrack = trackId ?? CurrentMergeTrack;
            }
        );
    }

    /// <summary>
    /// Fades the sound, then loads the scene, even if the scene that asked for it has ended. It loads nothing if the player is
    /// sent elsewhere meanwhile, and changes nothing if the way leads nowhere.
    /// </summary>
    private static void Go(Func<string> findScene, Func<Type> findScreen, Trip? trip = null, Action? onLeft = null)
    {
        trip ??= new();
        if (!SceneChanges.IsPossible(findScene(), findScreen()))
            return;
        if (trip.HasLoadingScreen && ScreenLoadingGeneric.Instance is not { IsShowing: true })
            ScreenStack.Instance.ShowScreen<ScreenLoadingGeneric>();
        var (mode, track, music) = (GameModes.Current, CurrentMergeTrack, Sounds.Music);
        Sounds.FadeMusicOut(trip.FadeSeconds);
        Sounds.FadeGameOut(trip.FadeSeconds);
        DefaultSceneLoader.LoadLater(Load, trip.FadeSeconds + AfterFadeSeconds);

        void Load()
        {
            SceneChanges.LoadSceneAndShowScreen(findScene(), findScreen(), trip.Arrived, onFailed: Stay);
            onLeft?.Invoke();
        }

        void Stay()
        {
            (GameModes.Current, CurrentMergeTrack) = (mode, track);
            Sounds.ReturnAfterFade(music);
        }
    }

    /// <summary>
    /// The screen where the player was before, or the hub if there is none. The game's mode tells it until the player has left.
    /// </summary>
    private static Type FindScreenForPlayer()
    {
        var screen = GameModes.Current switch
        {
            GameModes.GameMode.QuickRace => typeof(ScreenRaceMenu),
            GameModes.GameMode.Championship => typeof(ScreenChampionshipRaceSelect),
            GameModes.GameMode.Event => typeof(ScreenEventStandings),
            GameModes.GameMode.MergeTrackPreview => typeof(ScreenMergeTrackSelect),
            _ => typeof(ScreenMainUI),
        };
        return ScreenStack.Instance.GetScreenInstance(screen).Exists() ? screen : typeof(ScreenMainUI);
    }

    private static string SceneOf(TrackId trackId) => GameData.Instance.TrackData.GetTrack(trackId)?.SceneName ?? "";
}

/// <summary>How the player gets from one place to another.</summary>
public sealed record Trip
{
    public bool HasLoadingScreen { get; init; } = true;

    /// <summary>Seconds in which the sound of the place fades that the player leaves.</summary>
    public float FadeSeconds { get; init; } = 1;

    public Action? Arrived { get; init; }
}
