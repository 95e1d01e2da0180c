using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Fades its object in or out whenever it appears, and leaves its opacity as it was.</summary>
public sealed class UIAnimFade : UIAnim
{
    public float Delay;
    public float Duration = 0.25f;
    public InOrOut InOrOut;

    private readonly Tweening.CancellationToken _running = new();
    private float _initAlpha;

    /// <summary>Begins again, with the values that have been set since.</summary>
    public void Play()
    {
        _running.Cancel();
        Tweening.Fade(Object, InOrOut, Duration, new() { Delay = Delay, Cancellation = _running });
    }

    protected override void OnEnabled()
    {
        _initAlpha = Object.GetOrAdd<FadeGroup>().Alpha;
        Play();
    }

    protected override void OnDisabled()
    {
        _running.Cancel();
        Object.GetOrAdd<FadeGroup>().Alpha = _initAlpha;
    }
}
