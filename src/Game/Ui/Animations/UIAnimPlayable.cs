using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>An animation that is played once, after a delay, when its object appears or on request.</summary>
public abstract class UIAnim_Playable<T> : UIAnim
    where T : UIAnim_Playable<T>
{
    public bool _playOnEnable = true;
    public float _playOnEnableDelay;

    private float _time;
    private bool _isPlaying;

    public event Action<T>? _OnComplete;

    public bool _pPlayOnEnabled
    {
        get => _playOnEnable;
        set => _playOnEnable = value;
    }

    public float _pPlayOnEnableDelay => _playOnEnableDelay;

    /// <summary>The component removes itself when its object is switched off.</summary>
    public bool _pDestroyOnDisable { get; set; }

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
        if (_playOnEnable)
            Play(_playOnEnableDelay);
        Step();
    }

    protected override void OnUpdate() => Step();

    protected override void OnDisabled()
    {
        _isPlaying = false;
        if (_pDestroyOnDisable)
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
        _OnComplete.Raise((T)this);
    }
}
