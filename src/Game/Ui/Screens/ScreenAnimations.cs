using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Moves a screen in and out with the clips on its object.</summary>
public sealed class ScreenAnimations : Component, IScreenTweener, IArrival
{
    /// <summary>Names of the clips. Without a clip the screen appears or goes at once.</summary>
    public string ShowScreenAnimId = "";
    public string ExitScreenAnimId = "";
    public bool IsExitScreenAnimBlocking = true;

    private ClipPlayer _animation = null!;
    private AnimState _animState;

    private enum AnimState
    {
        Null,
        Show,
        Exit,
    }

    public bool IsAutoTweenIn => ShowScreenAnimId.Length > 0;

    public bool IsAutoTweenOut => ExitScreenAnimId.Length > 0;

    public bool IsAutoTweenOutBlocking => IsExitScreenAnimBlocking;

    public bool IsTweeningIn => _animState == AnimState.Show && _animation.IsPlaying;

    public bool IsTweeningOut => _animState == AnimState.Exit && _animation.IsPlaying;

    public bool IsArriving => IsTweeningIn;

    public void BeginAutoTweenIn() => Begin(AnimState.Show, ShowScreenAnimId);

    public void BeginAutoTweenOut() => Begin(AnimState.Exit, ExitScreenAnimId);

    public void ForceEndTween()
    {
        _animState = AnimState.Null;
        _animation.Stop();
    }

    public void Pose(bool isAtRest) => _animation.Sample(atEnd: isAtRest);

    protected override void OnCreated() => _animation = Get<ClipPlayer>()!;

    /// <summary>Shows the clip's first pose at once, before the next frame is drawn.</summary>
    private void Begin(AnimState state, string clip)
    {
        _animState = state;
        _animation.Rewind(clip);
        _animation.Play(clip);
        _animation.Sample();
    }
}
