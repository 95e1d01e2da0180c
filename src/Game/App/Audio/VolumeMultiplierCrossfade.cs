using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Moves a volume multiplier evenly to another value.</summary>
internal sealed class VolumeMultiplierCrossfade
{
    private float _valueEnd;
    private float _valueRate;
    private Action? _onComplete;

    public SoundFacadeGroupSettings.VolumeMultiplier? VolumeMultiplier { get; private set; }

    public bool HasCompleted { get; private set; }

    public void Init(SoundFacadeGroupSettings.VolumeMultiplier multiplier, float target, float duration, Action? onComplete = null)
    {
        VolumeMultiplier = multiplier;
        _valueEnd = target;
        _valueRate = MathF.Abs(target - multiplier.Volume) / duration;
        _onComplete = onComplete;
        HasCompleted = false;
    }

    public void Update()
    {
        if (VolumeMultiplier is not { } multiplier)
            return;
        multiplier.Volume = Scalars.MoveTowards(multiplier.Volume, _valueEnd, _valueRate * Clock.UnscaledDelta);
        if (multiplier.Volume != _valueEnd)
            return;
        HasCompleted = true;
        _onComplete?.Invoke();
    }

    public void Reset()
    {
        VolumeMultiplier = null;
        _onComplete = null;
        HasCompleted = false;
    }
}
