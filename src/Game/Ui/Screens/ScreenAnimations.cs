using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Moves a screen in and out with clips of the player on its object.</summary>
public sealed class ScreenAnimations : Component, IScreenTweener
{
    /// <summary>Clip names; without one the screen just appears or goes.</summary>
    public string _showScreenAnimID = "";
    public string _exitScreenAnimID = "";
    public bool _isExitScreenAnimBlocking = true;

    private ClipPlayer _animation = null!;
    private EAnimState _animState;

    private enum EAnimState
    {
        NULL,
        SHOW,
        EXIT,
    }

    public bool _pIsAutoTweenIn => _showScreenAnimID.Length > 0;

    public bool _pIsAutoTweenOut => _exitScreenAnimID.Length > 0;

    public bool _pIsAutoTweenOutBlocking => _isExitScreenAnimBlocking;

    public bool _pIsTweeningIn => _animState == EAnimState.SHOW && _animation.IsPlaying;

    public bool _pIsTweeningOut => _animState == EAnimState.EXIT && _animation.IsPlaying;

    public void BeginAutoTweenIn() => Begin(EAnimState.SHOW, _showScreenAnimID);

    public void BeginAutoTweenOut() => Begin(EAnimState.EXIT, _exitScreenAnimID);

    public void ForceEndTween()
    {
        _animState = EAnimState.NULL;
        _animation.Stop();
    }

    protected override void OnCreated() => _animation = Get<ClipPlayer>()!;

    /// <summary>The first pose is there before the first picture.</summary>
    private void Begin(EAnimState state, string clip)
    {
        _animState = state;
        _animation.Rewind(clip);
        _animation.Play(clip);
        _animation.Sample();
    }
}
