using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// Moves a screen in and out with the state machine on its object. Its bool "SHOW" says which; the move lasts as long as
/// the machine is on its way from one state to another, unless a clip or a <see cref="ScreenAnimatorStateBehaviour"/>
/// ends it earlier.
/// </summary>
public sealed class ScreenAnimator : Component, IScreenTweener, IClipEventListener
{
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
        _animator.SetBool(Show, state == AnimState.Show);
    }

    private void End(AnimState state)
    {
        if (_animState == state)
            _animState = AnimState.Null;
    }
}
