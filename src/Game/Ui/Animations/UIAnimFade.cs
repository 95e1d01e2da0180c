using OrvikEngine;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui;

/// <summary>Fades its object in or out whenever it appears, and leaves its opacity as it was.</summary>
public sealed class UIAnim_Fade : UIAnim
{
    public float _delay;
    public float _duration = 0.25f;
    public eInOrOut _inOrOut;

    private readonly AnimationHelper.CancellationToken _running = new();
    private float _initAlpha;

    public float _pDelay => _delay;

    protected override void OnEnabled()
    {
        _initAlpha = Object.GetOrAdd<FadeGroup>().Alpha;
        AnimationHelper.Fade(Object, _inOrOut, _duration, _delay, cancellationToken: _running);
    }

    protected override void OnDisabled()
    {
        _running.Cancel();
        Object.GetOrAdd<FadeGroup>().Alpha = _initAlpha;
    }
}
