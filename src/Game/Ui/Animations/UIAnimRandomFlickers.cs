using System.Collections;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Now and then flickers to half of its alpha.</summary>
public sealed class UIAnimRandomFlickers : UIAnim
{
    public const float FlickerAlpha = 0.5f;

    public Range Interval = new(2, 5);
    public Range FlickerFrequency = new(10, 20);
    public Range FlickerDuration = new(0.1f, 0.3f);

    private FadeGroup _canvasGroup = null!;
    private float _initAlpha;
    private float _nextFlickerCountdown;

    protected override void OnCreated()
    {
        _canvasGroup = Object.GetOrAdd<FadeGroup>();
        _initAlpha = _canvasGroup.Alpha;
    }

    protected override void OnEnabled() => _nextFlickerCountdown = Interval.GetRandom();

    protected override void OnDisabled() => _canvasGroup.Alpha = _initAlpha;

    protected override void OnUpdate()
    {
        _nextFlickerCountdown -= Clock.UnscaledDelta;
        if (_nextFlickerCountdown > 0)
            return;
        StartRoutine(Flicker(FlickerDuration.GetRandom(), FlickerFrequency.GetRandom()));
        _nextFlickerCountdown = Interval.GetRandom();
    }

    private IEnumerator Flicker(float duration, float frequency)
    {
        for (float time = 0; time < duration; time += Clock.UnscaledDelta)
        {
            _canvasGroup.Alpha = _initAlpha * (time * frequency % 1 < 0.5f ? FlickerAlpha : 1);
            yield return null;
        }
        _canvasGroup.Alpha = _initAlpha;
    }
}
