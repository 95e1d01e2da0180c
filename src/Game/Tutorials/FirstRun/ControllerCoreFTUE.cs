using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tutorials.FirstRun;

/// <summary>Greets a new player, and keeps away everything that would be too much at once until two ships have been merged.</summary>
public sealed class ControllerCoreFTUE : Component
{
    private const int FirstMergedShip = 2;

    private static readonly Saved<int> _highestCompletedStage = Saved.Int("ccftue_hcs");

    private readonly FirstMerge _lesson = new();
    private bool _isKeepingCalm;

    /// <summary>Raised when a new player begins. It comes again if the game ended before the first stage did.</summary>
    public static event Action? Begun;

    public static event Action<Stage>? StageCompleted;

    public enum Stage
    {
        None,
        IntroComic,
        YsoltIntro,
        QuickBuy1,
        QuickBuy2,
        Merge,
    }

    /// <summary>The last stage that the player has completed. It can't be set back.</summary>
    internal static Stage HighestCompletedStage
    {
        get => (Stage)_highestCompletedStage.Value;
        set
        {
            if (value <= HighestCompletedStage)
                return;
            _highestCompletedStage.Value = (int)value;
            SaveDataFacade.Save();
            StageCompleted.Raise(value);
        }
    }

    /// <summary>Whether the player hasn't merged any ships yet.</summary>
    public static bool IsPlayerNew =>
        Guidance.IsOn
        && HighestCompletedStage < Stage.Merge
        && !ControllerProgression.GetShipUnlocked(FirstMergedShip);

    /// <summary>Tells a new player how the story began, while the track loads.</summary>
    public static IEnumerator TellHowItBegan()
    {
        if (!IsPlayerNew || HighestCompletedStage >= Stage.IntroComic)
            yield break;
        Log.Info("HideSplashScreenAndLoadMergeScene Kickoff core FTUE...");
        Begun.Raise();
        // This mode lasts until the track begins to load.
        ControllerGameMode.Current = ControllerGameMode.GameMode.CoreFtue;
        SplashScreenSceneManager.Instance.OrNone()?.Unload();
        // The loading screen would lie over the comic strip.
        Facades<ScreenFacade>.Instance.ShowNoScreen(doClearHistory: true);
        yield return ScreenComicPopup.Tell(
            ComicStrip.FTUE_01,
            isNextReady: static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false },
            GlobalDefines.AudioGroupIntroComic
        );
        HighestCompletedStage = Stage.IntroComic;
    }

    protected override void OnCreated()
    {
        HubMoments.Add(HubMoment.FirstRun, () => IsPlayerNew && _lesson.CurrentState != Lesson.State.Running, () => _lesson.StartFTUE(this));
        WeaponBase.Fired += OnFired;
    }

    protected override void OnUpdate()
    {
        bool isNew = _lesson.CurrentState == Lesson.State.Running || IsPlayerNew;
        if (isNew != _isKeepingCalm)
            KeepCalm(isNew);
    }

    /// <summary>Ends a duel after a single shot, which is all that a new player has to see of it.</summary>
    private void OnFired(ActorLogicShip ship)
    {
        if (_isKeepingCalm)
            ControllerQte.Instance.OrNone()?.FinishUp();
    }

    private void KeepCalm(bool isNew)
    {
        _isKeepingCalm = isNew;
        MusicWidget.RequestDisable(isNew, this);
        MergeManager.RequestDisableCrateGifts(isNew, this);
        NeutralTraffic.RequestDisable(isNew, this);
    }
}
