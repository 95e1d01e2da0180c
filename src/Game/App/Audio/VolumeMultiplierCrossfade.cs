using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Moves a volume multiplier evenly to another value.</summary>
internal sealed class VolumeMultiplierCrossfade
{
    private float _valueEnd;
    private float _valueRate;
    private Action? _onComplete;

    public SoundFacadeGroupSettings.VolumeMultiplier? _volumeMultiplier { get; private set; }

    public bool _pHasCompleted { get; private set; }

    public void Init(SoundFacadeGroupSettings.VolumeMultiplier multiplier, float target, float duration, Action? onComplete = null)
    {
        _volumeMultiplier = multiplier;
        _valueEnd = target;
        _valueRate = MathF.Abs(target - multiplier._pVolume) / duration;
        _onComplete = onComplete;
        _pHasCompleted = false;
    }

    public void Update()
    {
        if (_volumeMultiplier is not { } multiplier)
            return;
        multiplier._pVolume = Scalars.MoveTowards(multiplier._pVolume, _valueEnd, _valueRate * Clock.UnscaledDelta);
        if (multiplier._pVolume != _valueEnd)
            return;
        _pHasCompleted = true;
        _onComplete?.Invoke();
    }

    public void Reset()
    {
        _volumeMultiplier = null;
        _onComplete = null;
        _pHasCompleted = false;
    }
}
