using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Moves a volume multiplier evenly to another value.</summary>
internal sealed class VolumeMultiplierCrossfade(
    SoundFacadeGroupSettings.VolumeMultiplier multiplier,
    float target,
    float duration,
    Action? onComplete
)
{
    private readonly float _rate = MathF.Abs(target - multiplier.Volume) / duration;

    public SoundFacadeGroupSettings.VolumeMultiplier VolumeMultiplier => multiplier;

    public bool HasCompleted => multiplier.Volume == target;

    public void Update()
    {
        multiplier.Volume = Scalars.MoveTowards(multiplier.Volume, target, _rate * Clock.UnscaledDelta);
        if (HasCompleted)
            onComplete?.Invoke();
    }
}
