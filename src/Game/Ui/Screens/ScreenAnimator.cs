using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Moves a part of a screen in and out with a state machine. It does so with the screen, or whenever the screen says so.</summary>
public sealed class ScreenAnimator : Component, IScreenTweener
{
    private const string Show = "SHOW";
    private const string There = "There";
    private const string Away = "Away";

    private StateAnimator _animator = null!;

    public bool IsAutoTweenIn { get; set; }

    public bool IsAutoTweenOut { get; set; }

    public bool IsAutoTweenOutBlocking { get; set; }

    public bool IsShown
    {
        get => _animator.GetInt(Show) == 1;
        set => _animator.SetInt(Show, value ? 1 : 0);
    }

    public bool IsTweeningIn => IsShown && IsMoving;

    public bool IsTweeningOut => !IsShown && IsMoving;

    private bool IsMoving => _animator.IsInTransition || _animator.Progress < 1;

    /// <summary>For the animator on the same object.</summary>
    public static StateMachine Machine(AnimationClip comes, AnimationClip goes) =>
        new StateMachine(comes.Name)
            .State(Away, goes)
            .State(There, comes)
            .Transition(Away, There, 0, new AnimationCondition(Show, 1))
            .Transition(There, Away, 0, new AnimationCondition(Show, 0));

    public void BeginAutoTweenIn() => IsShown = true;

    public void BeginAutoTweenOut() => IsShown = false;

    public void ForceEndTween() => _animator.Play(IsShown ? There : Away, progress: 1);

    protected override void OnCreated() => _animator = Get<StateAnimator>()!;

    protected override void OnEnabled() => ForceEndTween();
}
