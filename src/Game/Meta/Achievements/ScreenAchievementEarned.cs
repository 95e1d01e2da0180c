using System.Numerics;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>
/// Announces an achievement while the player goes on playing below it. It leaves by itself; a reward that isn't collected here
/// waits on the list of all achievements.
/// </summary>
public sealed class ScreenAchievementEarned : ScreenBase<ScreenAchievementEarned>, IRewardingPopup
{
    private const float MinTimeBeforeAllowHide = 1;
    private const float DelayBeforeHide = 5;
    private const float SecondsToPress = 0.7f;
    private const float DropHeight = 420;
    private const float DropSeconds = 0.35f;
    private const float CardSeconds = 0.5f;
    private const float CollectHeight = 850;
    private const float CollectSeconds = 0.2f;

    public InterfaceRect Banner = null!;
    public DrawnElement Content = null!;

    /// <summary>Keeps touches from the page below as long as it is active.</summary>
    public SceneObject Shield = null!;

    /// <summary>While the player reaches for the banner, it stays.</summary>
    private readonly PointerInterest _interest = new(SecondsToPress);

    private float _secondsShown;
    private ScreenBase? _screenBelow;

    public AchievementProgress? Achievement { get; private set; }

    /// <summary>The picture of the reward, from where it flies to its counter.</summary>
    public InterfaceRect? Reward { get; set; }

    public bool LeavesCountersInUse => !Shield.IsActive;

    protected override Action BackAction => Leave;

    /// <summary>Who goes on merging below the banner doesn't mean to send it away.</summary>
    private static bool IsMerging => InterfaceEvents.Hovered?.GetInParents<MergeSlot>() != null;

    private static ScreenBase? MainScreen => ScreenStack.Instance.MainScreenFlow.CurrentScreen;

    /// <summary>
    /// Announces all achievements of which the player hasn't been told yet, one after another. The rest waits if the player goes to another
    /// screen, opens a popup or drags something meanwhile.
    /// </summary>
    /// <param name="isPlayerToStay">Whether the page below can't be used until then, because something is to be seen there next.</param>
    public static void ShowAll(bool isPlayerToStay = false)
    {
        var popup = Instance!;
        popup.Shield.SetActive(isPlayerToStay);
        popup.SetAchievement(AllAchievements.TakeCompletedAchievementToShowPlayer()!);
        ScreenStack.Instance.ShowPopupOverlay(popup, onFlowEnd: popup.ShowRest);
    }

    /// <summary>Announces the achievement. If the popup shows another one, that one waits on the list.</summary>
    public void SetAchievement(AchievementProgress achievement)
    {
        Achievement = achievement;
        if (IsShowing)
            ShowAchievement();
    }

    public void OnClaimButton()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        AllAchievements.Claim(Achievement!, Elements.MiddleOf(Reward!));
        PlayGuiSound(GuiSounds.GUI_COLLECTLOOT);
        Tweening.TweenLocalPosition(
            Reward!,
            Reward!.LocalPosition + new Vector3(0, CollectHeight, 0),
            CollectSeconds,
            how: new() { OnComplete = () => EndFlow() }
        );
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _secondsShown = 0;
        _screenBelow = MainScreen;
        ShowAchievement();
        Tweening.Tween(
            DropHeight,
            0,
            DropSeconds,
            height => Content.Rect.AnchoredPosition = new Vector2(0, height),
            new()
            {
                Ease = Easing.EaseType.EaseOutBack,
                Owner = Object,
                ShowsStart = true,
            }
        );
        Sounds.PlayFanfare(SoundGroups.AchievementComplete, hold: 1.5f);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _secondsShown += Clock.UnscaledDelta;
        _interest.Update(Banner);
        bool isTouchedBeside = InterfaceEvents.IsWindowPressed && !Banner.ContainsScreenPoint(Pointer.Position) && !IsMerging;
        bool isCovered = !ScreenStack.Instance.IsInFront(this);
        // Until the banner has gone, the counters in front for it would cover the cross of the settings.
        if (isCovered)
            CountersInFront.Request(false, this);
        bool isPlayerGoingOn = isCovered || MainScreen != _screenBelow;
        bool isLeftAlone = _secondsShown > DelayBeforeHide && !_interest.IsThere;
        if (isPlayerGoingOn || isLeftAlone || (isTouchedBeside && _secondsShown > MinTimeBeforeAllowHide))
            Leave();
    }

    private void ShowAchievement()
    {
        Content.Redraw();
        if (Achievement!.Card is not null)
            Tweening.Fade(Reward!, InOrOut.In, CardSeconds);
    }

    private void ShowRest()
    {
        bool isPlayerStillThere = MainScreen.OrNone() is { } screen && screen == _screenBelow && ScreenStack.Instance.IsInFront(screen);
        if (isPlayerStillThere && !InterfaceEvents.IsDragging && AllAchievements.HasCompletedAchievementsToShowPlayer)
            ShowAll(Shield.IsActive);
    }

    private void Leave()
    {
        if (IsInputBlocked)
            return;
        BlockInput();
        EndFlow();
    }
}
