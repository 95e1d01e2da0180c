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
    private const string SHOW = "SHOW";

    public bool _isAutoTweenIn;
    public bool _isAutoTweenOut;
    public bool _isAutoTweenOutBlocking;

    private StateAnimator _animator = null!;
    private EAnimState _animState;

    private enum EAnimState
    {
        NULL,
        SHOW,
        EXIT,
    }

    public bool _pIsAutoTweenIn => _isAutoTweenIn;

    public bool _pIsAutoTweenOut => _isAutoTweenOut;

    public bool _pIsAutoTweenOutBlocking => _isAutoTweenOutBlocking;

    public bool _pIsTweeningIn => _animState == EAnimState.SHOW && _animator.IsInTransition;

    public bool _pIsTweeningOut => _animState == EAnimState.EXIT && _animator.IsInTransition;

    public void BeginAutoTweenIn() => Begin(EAnimState.SHOW);

    public void BeginAutoTweenOut() => Begin(EAnimState.EXIT);

    public void ForceEndTween() => _animState = EAnimState.NULL;

    public void ANIM_EVENT_EndTweenIn() => End(EAnimState.SHOW);

    public void ANIM_EVENT_EndTweenOut() => End(EAnimState.EXIT);

    public void OnClipEvent(string name)
    {
        if (name == nameof(ANIM_EVENT_EndTweenIn))
            ANIM_EVENT_EndTweenIn();
        else if (name == nameof(ANIM_EVENT_EndTweenOut))
            ANIM_EVENT_EndTweenOut();
    }

    protected override void OnCreated() => _animator = Get<StateAnimator>()!;

    private void Begin(EAnimState state)
    {
        _animState = state;
        _animator.SetBool(SHOW, state == EAnimState.SHOW);
    }

    private void End(EAnimState state)
    {
        if (_animState == state)
            _animState = EAnimState.NULL;
    }
}
