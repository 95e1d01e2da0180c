using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// Moves a screen in and out with the state machine on its object. Its bool "SHOW" says which; the move lasts as long as
/// the machine is on its way from one state to another.
/// </summary>
public sealed class ScreenAnimator : Component, IScreenTweener
{
    private const string SHOW = "SHOW";

    public bool _isAutoTweenIn;
    public bool _isAutoTweenOut;
    public bool _isAutoTweenOutBlocking;

    private bool _isMoving;

    public bool _pIsAutoTweenIn => _isAutoTweenIn;

    public bool _pIsAutoTweenOut => _isAutoTweenOut;

    public bool _pIsAutoTweenOutBlocking => _isAutoTweenOutBlocking;

    public bool _pIsTweeningIn => _isMoving && Animator.GetBool(SHOW) && Animator.IsInTransition;

    public bool _pIsTweeningOut => _isMoving && !Animator.GetBool(SHOW) && Animator.IsInTransition;

    private StateAnimator Animator => Get<StateAnimator>()!;

    public void BeginAutoTweenIn() => Begin(isShown: true);

    public void BeginAutoTweenOut() => Begin(isShown: false);

    public void ForceEndTween() => _isMoving = false;

    private void Begin(bool isShown)
    {
        _isMoving = true;
        Animator.SetBool(SHOW, isShown);
    }
}
