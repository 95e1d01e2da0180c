/*
 * Init takes the multiplier and works out a constant speed, then Update moves it once a frame
 * until it returns true. Reset lets go of the multiplier, so Init must come before the next
 * Update.
 */
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Moves a volume multiplier evenly to another value.</summary>
internal sealed class VolumeMultiplierCrossfade
{
    private float _valueEnd;
    private float _valueRate;
    private Action<VolumeMultiplierCrossfade>? _onComplete;

    /// <summary>None while nobody fades with it.</summary>
    public VolumeGroup.VolumeMultiplier? VolumeMultiplier { get; private set; }

    public void Init(VolumeGroup.VolumeMultiplier multiplier, float target, float duration, Action<VolumeMultiplierCrossfade>? onComplete)
    {
        (VolumeMultiplier, _valueEnd, _onComplete) = (multiplier, target, onComplete);
        // Volume per second: from 1 to 0.5 in 0.1 seconds gives 5, whichever the direction.
        _valueRate = MathF.Abs(target - multiplier.Volume) / duration;
    }

    /// <returns>True when it has completed.</returns>
    public bool Update()
    {
        VolumeMultiplier!.Volume = Scalars.MoveTowards(VolumeMultiplier.Volume, _valueEnd, _valueRate * Clock.UnscaledDelta);
        // The exact comparison works because MoveTowards stops on the target instead of passing
        // it.
        if (VolumeMultiplier.Volume != _valueEnd)
            return false;
        _onComplete?.Invoke(this);
        return true;
    }

    public void Reset() => (VolumeMultiplier, _onComplete) = (null, null);
}
