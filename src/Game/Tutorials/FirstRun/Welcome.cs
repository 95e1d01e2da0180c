using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tutorials.FirstRun;

/// <summary>Greets a new player, and keeps away everything that would be too much at once until two ships have been merged.</summary>
public sealed class Welcome : OneInRun<Welcome>
{
    private const ItemId FirstMergedShip = ItemId.SHIP_02;

    private static readonly Saved<int> _highestCompletedStage = Saved.Int("ccftue_hcs");

    private readonly FirstMerge _lesson = new();
    private bool _isKeepingCalm;

    /// <summary>Where the lesson shall begin, whatever the player has learnt.</summary>
    private Stage? _wanted;

    /// <summary>Raised when the story begins, and the lesson after it. It comes again if the lesson has to begin anew.</summary>
    public static event Action? Begun;

    /// <summary>Raised when the last stage is completed and the trainer has nothing more to say about it.</summary>
    public static event Action? Ended;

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
    public static Stage HighestCompletedStage
    {
        get => (Stage)_highestCompletedStage.Value;
        internal set
        {
            if (value <= HighestCompletedStage)
                return;
            _highestCompletedStage.Value = (int)value;
            SaveData.Save();
        }
    }

    /// <summary>Whether the player hasn't merged any ships yet.</summary>
    public static bool IsPlayerNew => Guidance.IsOn && HighestCompletedStage < Stage.Merge && !KnownShips.IsUnlocked(FirstMergedShip);

    /// <summary>
    /// Begins the lesson anew when the hub is in front: at that stage, or after the last one that the player has completed.
    /// </summary>
    public static void Begin(Stage? stage = null)
    {
        var first = stage ?? HighestCompletedStage + 1;
        if (first > Stage.Merge)
        {
            Log.Error($"{nameof(Welcome)}.{nameof(Begin)} - Can't begin stage: {first}");
            return;
        }
        if (Instance is not { } lesson)
            return;
        lesson._lesson.End();
        lesson._wanted = first;
    }

    /// <summary>Tells a new player how the story began, while the track loads. Null if the player isn't new.</summary>
    public static IEnumerator? TellHowItBegan()
    {
        return IsPlayerNew ? Steps() : null;

        static IEnumerator Steps()
        {
            if (HighestCompletedStage >= Stage.IntroComic)
                yield break;
            Begun.Raise();
            // This mode lasts until the track begins to load.
            GameModes.Current = GameModes.GameMode.CoreFtue;
            SplashScreenScene.Instance?.Unload();
            // The loading screen would lie over the comic strip.
            ScreenStack.Instance.ShowNoScreen(WayBack.Ends);
            yield return ScreenComicPopup.Tell(
                ComicStrip.FTUE_01,
                isNextReady: static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false },
                SoundGroups.IntroComic
            );
            HighestCompletedStage = Stage.IntroComic;
        }
    }

    protected override void OnInitialise()
    {
        HubMoments.Add(
            HubMoment.FirstRun,
            () => (IsPlayerNew || _wanted is not null) && _lesson.CurrentState != Lesson.State.Running,
            StartLesson
        );
        WeaponBase.Tapped += OnTapped;
    }

    protected override void OnUpdate()
    {
        if (_lesson.IsGivenUp)
            HighestCompletedStage = Stage.Merge;
        bool isNew = _lesson.CurrentState == Lesson.State.Running || _wanted is not null || IsPlayerNew;
        if (isNew != _isKeepingCalm)
            KeepCalm(isNew);
    }

    private void StartLesson()
    {
        Begun.Raise();
        (_lesson.First, _wanted) = (_wanted, null);
        _lesson.Begin(this);
    }

    /// <summary>Ends a duel with the first tap, which is all that a new player has to see of it.</summary>
    private void OnTapped()
    {
        if (_isKeepingCalm)
            Duel.Instance?.FinishUp();
    }

    private void KeepCalm(bool isNew)
    {
        _isKeepingCalm = isNew;
        MusicWidget.RequestDisable(isNew, this);
        MergeBoard.RequestDisableCrateGifts(isNew, this);
        NeutralTraffic.RequestDisable(isNew, this);
        if (!isNew && HighestCompletedStage == Stage.Merge)
            Ended.Raise();
    }
}
