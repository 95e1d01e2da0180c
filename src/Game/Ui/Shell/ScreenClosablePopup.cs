/*
 * Plays one clip when the popup is shown and another when the player goes back. OnBtnBack only
 * sets a flag and starts the exit clip; OnUpdate then polls the player and calls Leave once that
 * clip has stopped.
 */
using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>A popup that its close button and the back button take away, with a clip for each way.</summary>
public abstract class ScreenClosablePopup<T> : ScreenBaseProject<T>
    where T : ScreenClosablePopup<T>
{
    public const string CLIP_IN = "PopUp_In";
    public const string CLIP_OUT = "PopUp_Out";

    public ClipPlayer _animation = null!;

    protected bool _exiting { get; private set; }

    protected override Action BackAction => OnBtnBack;

    public virtual void OnBtnBack()
    {
        if (_exiting)
            return;
        _exiting = true;
        _animation.RewindAndPlay(CLIP_OUT);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        // Cleared on each showing, or a popup shown again would leave as soon as its entry clip
        // ended.
        _exiting = false;
        _animation.RewindAndPlay(CLIP_IN);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_exiting && !_animation.IsPlaying)
            Leave();
    }
}
