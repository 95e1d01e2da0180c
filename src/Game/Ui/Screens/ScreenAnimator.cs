using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// Moves a screen, or a part of one, in and out with the state machine on its object, which gets the direction as "SHOW". The
/// move lasts until the machine has reached its next state, unless a clip or a <see cref="ScreenAnimatorStateEnd"/> ends it
/// earlier.
/// </summary>
public sealed class ScreenAnimator : Component, IScreenTweener, IClipEventListener
{
    public const string There = "There";
    public const string Away = "Away";

    private const string Show = "SHOW";

    private StateAnimator _animator = null!;
    private AnimState _animState;

    private enum AnimState
    {
        Null,
        Show,
        Exit,
    }

    public bool IsAutoTweenIn { get; set; }

    public bool IsAutoTweenOut { get; set; }

    public bool IsAutoTweenOutBlocking { get; set; }

    public bool IsTweeningIn => _animState == AnimState.Show && _animator.IsInTransition;

    public bool IsTweeningOut => _animState == AnimState.Exit && _animator.IsInTransition;

    /// <summary>Makes a machine for the animator on the same object, with one clip for the way in and one for the way out.</summary>
    public static StateMachine Machine(AnimationClip comes, AnimationClip goes) =>
        new StateMachine(comes.Name)
            .State(Away, goes)
            .State(There, comes)
            .Transition(Away, There, comes.Length, new AnimationCondition(Show, 1))
            .Transition(There, Away, goes.Length, new AnimationCondition(Show, 0));

    public void BeginAutoTweenIn() => Begin(AnimState.Show);

    public void BeginAutoTweenOut() => Begin(AnimState.Exit);

    public void ForceEndTween() => _animState = AnimState.Null;

    public void AnimEventEndTweenIn() => End(AnimState.Show);

    public void AnimEventEndTweenOut() => End(AnimState.Exit);

    public void OnClipEvent(string name)
    {
        if (name == nameof(AnimEventEndTweenIn))
            AnimEventEndTweenIn();
        else if (name == nameof(AnimEventEndTweenOut))
            AnimEventEndTweenOut();
    }

    protected override void OnCreated() => _animator = Get<StateAnimator>()!;

    private void Begin(AnimState state)
    {
        _animState = state;
        _animator.SetInt(Show, state == AnimState.Show ? 1 : 0);
    }

    private void End(AnimState state)
    {
        if (_animState == state)
            _animState = AnimState.Null;
    }
}
