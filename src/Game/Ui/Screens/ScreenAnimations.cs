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

    public bool _pIsTweeningIn => _animState == EAnimState.SHOW && Player.IsPlaying;

    public bool _pIsTweeningOut => _animState == EAnimState.EXIT && Player.IsPlaying;

    private ClipPlayer Player => Get<ClipPlayer>()!;

    public void BeginAutoTweenIn() => Begin(EAnimState.SHOW, _showScreenAnimID);

    public void BeginAutoTweenOut() => Begin(EAnimState.EXIT, _exitScreenAnimID);

    public void ForceEndTween()
    {
        _animState = EAnimState.NULL;
        Player.Stop();
    }

    /// <summary>The first pose is there before the first picture.</summary>
    private void Begin(EAnimState state, string clip)
    {
        _animState = state;
        Player.Rewind(clip);
        Player.Play(clip);
        Player.Sample();
    }
}
