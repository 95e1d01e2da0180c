using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>An animation that is played once, after a delay, when its object appears or on request.</summary>
public abstract class UIAnimPlayable<T> : UIAnim
    where T : UIAnimPlayable<T>
{
    public bool PlayOnEnable = true;

    private float _time;
    private bool _isPlaying;

    public event Action<T>? Completed;

    /// <summary>The component removes itself when its object is switched off.</summary>
    public bool DestroyOnDisable { get; set; }

    protected abstract float Duration { get; }

    /// <summary>On an object that is switched off it plays as soon as that is on.</summary>
    public void Play(float delay = 0)
    {
        _time = -delay;
        _isPlaying = true;
    }

    public virtual void Cancel() => _isPlaying = false;

    /// <summary>Shows the moment; it is below 0 during the delay.</summary>
    protected abstract void Show(float time);

    protected virtual void OnEnded() { }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play();
        Step();
    }

    protected override void OnUpdate() => Step();

    protected override void OnDisabled()
    {
        _isPlaying = false;
        if (DestroyOnDisable)
            Destroy();
    }

    private void Step()
    {
        if (!_isPlaying)
            return;
        _time += Clock.UnscaledDelta;
        Show(_time);
        if (_time <= Duration)
            return;
        _isPlaying = false;
        OnEnded();
        Completed.Raise((T)this);
    }
}
