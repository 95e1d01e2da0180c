using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>An animation that is played once, after a delay, when its object appears or on request.</summary>
public abstract class UIAnimPlayable<T> : UIAnim
    where T : UIAnimPlayable<T>
{
    public bool PlayOnEnable = true;
    public float PlayOnEnableDelay;

    private float _time;

    public event Action<T>? Completed;

    /// <summary>The component removes itself when its object is switched off.</summary>
    public bool DestroyOnDisable { get; set; }

    protected bool IsPlaying { get; private set; }

    protected abstract float Duration { get; }

    /// <summary>If the object is switched off, the animation plays as soon as it is switched on.</summary>
    public void Play(float delay = 0)
    {
        OnBegin();
        (IsPlaying, _time) = (true, -delay);
        Show(_time);
    }

    public void Cancel()
    {
        IsPlaying = false;
        OnEnded();
    }

    protected virtual void OnBegin() { }

    /// <summary>Shows the animation at that time, which is below 0 during the delay.</summary>
    protected abstract void Show(float time);

    /// <summary>Called when the animation is completed, cancelled or switched off.</summary>
    protected virtual void OnEnded() { }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play(PlayOnEnableDelay);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        _time += Clock.UnscaledDelta;
        if (_time <= Duration)
        {
            Show(_time);
            return;
        }
        Show(Duration);
        Cancel();
        Completed.Raise((T)this);
    }

    protected override void OnDisabled()
    {
        Cancel();
        if (DestroyOnDisable)
            Destroy();
    }
}
