using System.Numerics;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Goals;

/// <summary>The goals of the day, in a drawer beside the track. A touch beside it shuts it.</summary>
public sealed class DailyGoalsDrawer : Component
{
    private const float SlideSeconds = 0.2f;
    private const float FlipSeconds = 0.25f;
    private const float FlipStagger = 0.1f;

    /// <summary>Time to read a goal before its reward is taken.</summary>
    private const float SecondsToRead = 4;

    /// <summary>Moves to the left when the drawer opens.</summary>
    public InterfaceRect Slider = null!;

    /// <summary>How far it moves.</summary>
    public float Way;

    /// <summary>Switched off while the drawer is shut.</summary>
    public InterfaceRect Content = null!;
    public DailyGoalSlot[] GoalSlots = null!;
    public Label TimeUntilNewGoalsText = null!;
    public Button RefreshButton = null!;

    /// <summary>Hidden when the exchange of goals costs no video.</summary>
    public SceneObject RefreshAdIcon = null!;
    public SceneObject RefreshFreeIcon = null!;
    public InterfaceRect TabButton = null!;
    public SceneObject OpenIcon = null!;
    public SceneObject CloseIcon = null!;
    public GoldenTrailPip GoldenTrailPip = null!;

    private readonly Tweening.CancellationToken _sliding = new();
    private readonly PointerInterest _interest = new(SecondsToRead);
    private int _shownSeconds;

    public bool IsExpanded { get; private set; }

    /// <summary>The player has opened or shut the drawer since the game was started.</summary>
    public bool WasUsed { get; private set; }

    /// <summary>The player is about to press something in the drawer, or reads it.</summary>
    public bool IsInUse => IsExpanded && _interest.IsThere;

    private bool IsTouched => Content.ContainsScreenPoint(Pointer.Position) || TabButton.ContainsScreenPoint(Pointer.Position);

    /// <summary>Opens the drawer until the player shuts it.</summary>
    public void Open() => SetExpanded(true);

    public void Shut()
    {
        if (IsExpanded)
            SetExpanded(false);
    }

    /// <summary>Shuts the drawer if it covers something that the player is being shown.</summary>
    public void MakeRoomFor(Component shown)
    {
        if (!shown.Transform.IsBelowOrSame(Transform) && Content.ContainsScreenPoint(Elements.MiddleOf(shown.Rect)))
            Shut();
    }

    public void OnTabButton()
    {
        WasUsed = true;
        SetExpanded(!IsExpanded);
    }

    public void OnRefreshButton() => DailyGoals.Exchange();

    protected override void OnEnabled()
    {
        SlideTo(0);
        Array.ForEach(GoalSlots, static slot => slot.Revalue());
        DailyGoals.NewGoalsSet += Refresh;
        DailyGoals.GoalProgressed += OnGoalChanged;
        DailyGoals.GoalClaimed += OnGoalChanged;
        LocalisedTexts.TextsChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled()
    {
        IsExpanded = false;
        DailyGoals.NewGoalsSet -= Refresh;
        DailyGoals.GoalProgressed -= OnGoalChanged;
        DailyGoals.GoalClaimed -= OnGoalChanged;
        LocalisedTexts.TextsChanged -= Refresh;
    }

    protected override void OnUpdate()
    {
        // New goals are only drawn when somebody asks for them on their day.
        if ((int)DailyGoals.TimeUntilNewDailyGoals.TotalSeconds != _shownSeconds)
            Refresh();
        if (IsExpanded)
            _interest.Update(Content);
        if (IsExpanded && InterfaceEvents.IsWindowPressed && ScreenStack.IsHubUncovered && !IsTouched)
            SetExpanded(false);
    }

    private void SetExpanded(bool isExpanded)
    {
        IsExpanded = isExpanded;
        Content.Object.SetActive(true);
        Refresh();
        Tweening.Tween(
            Slider.AnchoredPosition.X,
            isExpanded ? -Way : 0,
            SlideSeconds,
            SlideTo,
            new()
            {
                Ease = Easing.EaseType.EaseInOut,
                Owner = Object,
                Cancellation = _sliding,
            }
        );
    }

    private void SlideTo(float x)
    {
        Slider.AnchoredPosition = new Vector2(x, 0);
        Content.Object.SetActive(IsExpanded || x != 0);
        float openShare = -x / Way;
        OpenIcon.SetAlpha(1 - openShare);
        CloseIcon.SetAlpha(openShare);
    }

    private void OnGoalChanged(Achievement goal) => Refresh();

    private void Refresh()
    {
        var timeLeft = DailyGoals.TimeUntilNewDailyGoals;
        _shownSeconds = (int)timeLeft.TotalSeconds;
        int ready = DailyGoals.GetNumUnclaimedActiveGoals();
        GoldenTrailPip.Object.SetActive(ready > 0);
        GoldenTrailPip.Number = ready;
        if (!IsExpanded)
            return;
        ShowGoals();
        RefreshButton.IsInteractable = DailyGoals.CanExchange;
        RefreshAdIcon.SetActive(!AdMoments.AreVideosFree);
        RefreshFreeIcon.SetActive(AdMoments.AreVideosFree);
        TimeUntilNewGoalsText.Text = string.Format(LocalisedTexts.Of("DAILY_GOALS.REFRESH_IN"), timeLeft.ToStringDHMS(includeZeros: true));
    }

    /// <summary>New goals appear one after the other.</summary>
    private void ShowGoals()
    {
        var goals = DailyGoals.ActiveDailyGoals;
        for (int i = 0; i < GoalSlots.Length; i++)
            if (GoalSlots[i].Show(i < goals.Count ? goals[i] : null))
                Tweening.TweenLocalScale(
                    GoalSlots[i],
                    Vector3.One,
                    FlipSeconds,
                    new Vector3(1, 0, 1),
                    new() { Ease = Easing.EaseType.EaseOutBack, Delay = i * FlipStagger }
                );
    }
}
