using System.Collections;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Now and then flickers to half of its alpha.</summary>
public sealed class UIAnim_RandomFlickers : UIAnim
{
    public const float FLICKER_ALPHA = 0.5f;

    public Range _interval = new(2, 5);
    public Range _flickerFrequency = new(10, 20);
    public Range _flickerDuration = new(0.1f, 0.3f);

    private FadeGroup _canvasGroup = null!;
    private float _initAlpha;
    private float _nextFlickerCountdown;

    protected override void OnCreated()
    {
        _canvasGroup = Object.GetOrAdd<FadeGroup>();
        _initAlpha = _canvasGroup.Alpha;
    }

    protected override void OnEnabled() => _nextFlickerCountdown = _interval.GetRandom();

    protected override void OnDisabled() => _canvasGroup.Alpha = _initAlpha;

    protected override void OnUpdate()
    {
        _nextFlickerCountdown -= Clock.UnscaledDelta;
        if (_nextFlickerCountdown > 0)
            return;
        StartRoutine(Flicker(_flickerDuration.GetRandom(), _flickerFrequency.GetRandom()));
        _nextFlickerCountdown = _interval.GetRandom();
    }

    private IEnumerator Flicker(float duration, float frequency)
    {
        for (float time = 0; time < duration; time += Clock.UnscaledDelta)
        {
            _canvasGroup.Alpha = _initAlpha * (time * frequency % 1 < 0.5f ? FLICKER_ALPHA : 1);
            yield return null;
        }
        _canvasGroup.Alpha = _initAlpha;
    }
}
