/*
 * Counts down a random interval on unscaled time, then starts a routine that switches the alpha of
 * the object's FadeGroup between half and all of what it was at creation. The countdown goes on
 * beside the routine, and all routines write the same alpha. Disabling puts the first alpha back.
 */
using System.Collections;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Dims its object to half of its light for a moment now and then, like a hologram.</summary>
public sealed class UIAnimRandomFlickers : UIAnim
{
    private const float FlickerAlpha = 0.5f;

    /// <summary>Seconds between two flickers, which may overlap.</summary>
    public Range Interval = new(3, 8);

    public Range FlickersPerSecond = new(10, 20);
    public Range Length = new(0.1f, 0.3f);

    private FadeGroup _group = null!;
    private float _initAlpha;
    private float _untilNext;

    protected override void OnCreated()
    {
        _group = Object.GetOrAdd<FadeGroup>();
        _initAlpha = _group.Alpha;
    }

    protected override void OnEnabled() => _untilNext = Interval.GetRandom();

    protected override void OnDisabled() => _group.Alpha = _initAlpha;

    protected override void OnUpdate()
    {
        _untilNext -= Clock.UnscaledDelta;
        if (_untilNext > 0)
            return;
        StartRoutine(Flicker(Length.GetRandom(), FlickersPerSecond.GetRandom()));
        _untilNext = Interval.GetRandom();
    }

    private IEnumerator Flicker(float length, float frequency)
    {
        for (float time = 0; time < length; time += Clock.UnscaledDelta)
        {
            // At 10 flickers per second, time 0.12 gives 1.2 % 1 = 0.2, which is dim; 0.17 gives
            // 0.7, full light.
            _group.Alpha = _initAlpha * (time * frequency % 1 < 0.5f ? FlickerAlpha : 1);
            yield return null;
        }
        // The loop may end in a dim half.
        _group.Alpha = _initAlpha;
    }
}
