/*
 * Shows one track's achievements in a pooled list and lets the player collect rewards there.
 * CurrentTrack and _achievements belong together and are set by ChooseTrack alone; Draw then
 * brings the head, the buttons, the pips and the list into line with them. Opening the screen and
 * the side buttons both go through ChooseTrack and end at the top of the list. Seek leaves an
 * achievement in _sought, which the next opening uses up to choose the track and glide to the row.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>The achievements of one track, with buttons to the tracks before and after it.</summary>
public sealed class ScreenAchievements : ScreenMenu<ScreenAchievements>, ScrollingPooledListBase.IOwner
{
    private const float ScrollDelay = 0.5f;
    private const float ScrollSeconds = 1;

    public Button LeftButton = null!;
    public Button RightButton = null!;

    /// <summary>Counts the rewards that wait on the tracks of that side.</summary>
    public GoldenTrailPip NewsOnLeft = null!;
    public GoldenTrailPip NewsOnRight = null!;

    /// <summary>The track's picture and name, and how many of its achievements are completed.</summary>
    public DrawnElement TrackHead = null!;

    /// <summary>Its elements are <see cref="ScreenAchievementsRow"/>s.</summary>
    public VerticalScrollingPooledList List = null!;

    /// <summary>
    /// Shared by all glides of the list: cancelling it ends the one that waits or runs, and the
    /// next ScrollTo uses it again.
    /// </summary>
    private readonly Tweening.CancellationToken _scrolling = new();

    /// <summary>The achievement that the player asked about.</summary>
    private AchievementProgress? _sought;

    /// <summary>Those of the track. Rewards that waited when the list was opened stand on top, and stay there when they are collected.</summary>
    private AchievementProgress[] _achievements = [];

    public TrackId CurrentTrack { get; private set; }

    public int ElementCount => _achievements.Length;

    protected override string Title => Localise("SCREEN_ACHIEVEMENTS.TITLE");

    /// <summary>
    /// Relies on Draw, which disables the button on the first track, to stay in range.
    /// </summary>
    public void OnLeftButton() => ShowTrack(CurrentTrack - 1);

    public void OnRightButton() => ShowTrack(CurrentTrack + 1);

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx)
    {
        elementUI.Name = $"Row {elementIdx}";
        elementUI.Get<ScreenAchievementsRow>()!.Show(_achievements[elementIdx]);
    }

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }

    /// <summary>Opens the list at that achievement.</summary>
    public void Seek(AchievementProgress achievement)
    {
        _sought = achievement;
        Features.Open(Feature.ACHIEVEMENTS);
    }

    /// <summary>Collects the reward. A card is shown in its full size.</summary>
    internal void Claim(ScreenAchievementsRow row)
    {
        // Input is checked first, so a blocked screen doesn't even try to claim. If the claim is
        // refused, the row stays as it is, without sound or popup.
        if (IsInputBlocked || !AllAchievements.Claim(row.Achievement!, Elements.MiddleOf(row.Reward!)))
            return;
        row.Redraw();
        PlayGuiSound(GuiSounds.GUI_COLLECTLOOT);
        if (row.Achievement!.Card is not { } card)
            return;
        ScreenCardReward.Instance!.Card = card;
        ShowPopupOverlay(ScreenCardReward.Instance);
    }

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Features.RegisterNews(Feature.ACHIEVEMENTS, AllAchievements.GetNumUnclaimedAchievements);
    }

    protected override void OnShowScreen()
    {
        ChooseTrack(_sought is null ? TrackId.VEXHOLT : AllAchievements.TrackOf(_sought));
        base.OnShowScreen();
        // Has to come before ScrollTo, because it cancels _scrolling and would end the new glide
        // too.
        ScrollToTop();
        // Without a sought achievement this gives -1, and the list stays at the top.
        int aim = Array.IndexOf(_achievements, _sought);
        if (aim >= 0)
            ScrollTo(aim);
        _sought = null;
    }

    protected override void Draw()
    {
        TrackHead.Redraw();
        LeftButton.IsInteractable = CurrentTrack > TrackId.VEXHOLT;
        RightButton.IsInteractable = CurrentTrack < TrackId.NUM_TRACKS - 1;
        // Both ranges leave out the current track, so collecting a reward here doesn't change the
        // pips. The upper end is exclusive: on the first track the left range is empty, its sum is
        // 0 and the pip is hidden.
        ShowNews(NewsOnLeft, TrackId.VEXHOLT, CurrentTrack);
        ShowNews(NewsOnRight, CurrentTrack + 1, TrackId.NUM_TRACKS);
        List.FullReset();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // A touch or the wheel takes the list over, even during the delay before the glide.
        if (Pointer.IsPressed || Pointer.Scroll != 0)
            _scrolling.Cancel();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        _scrolling.Cancel();
    }

    private void ShowTrack(TrackId track)
    {
        ChooseTrack(track);
        Draw();
        ScrollToTop();
    }

    private void ChooseTrack(TrackId track)
    {
        CurrentTrack = track;
        // True sorts before false, and the sort is stable, so within both groups the track's own
        // order remains.
        _achievements = [.. AllAchievements.Of(track).All.OrderByDescending(static achievement => achievement.IsReady)];
    }

    private void ScrollToTop()
    {
        _scrolling.Cancel();
        List.ScrollView.VerticalPosition = 1;
        List.ScrollView.StopMovement();
    }

    private static void ShowNews(GoldenTrailPip pip, TrackId from, TrackId to)
    {
        int waiting = 0;
        for (var track = from; track < to; track++)
            waiting += AllAchievements.Of(track).NumUnclaimed;
        pip.Object.SetActive(waiting > 0);
        pip.Number = waiting;
    }

    private void ScrollTo(int index) =>
        Tweening.Tween(
            0,
            1,
            ScrollSeconds,
            way =>
            {
                var content = List.Content!;
                // Runs from 0 to the row's position: if that is 600, half the way gives 300.
                content.AnchoredPosition = content.AnchoredPosition with { Y = List.GetScrollToCentre(index) * way };
            },
            new()
            {
                Ease = Easing.EaseType.EaseInOut,
                Delay = ScrollDelay,
                Owner = Object,
                Cancellation = _scrolling,
            }
        );
}
