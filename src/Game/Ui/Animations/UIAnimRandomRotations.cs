using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Spins its targets at a speed that changes at random.</summary>
public sealed class UIAnimRandomRotations : UIAnim
{
    public Range DegreesPerSecond = new(30, 90);
    public float SpeedMulti = 1;
    public bool RandomDirection = true;
    public Range ChangeRpsInterval = new(1, 3);
    public Transform[] Targets = [];

    private float _currentDegreesPerSecond;
    private float _changeRpsIntervalCountdown;

    protected override void OnEnabled() => ChangeSpeed();

    protected override void OnUpdate()
    {
        float degrees = -Clock.UnscaledDelta * _currentDegreesPerSecond * SpeedMulti;
        foreach (var target in Targets)
            target.LocalRotation *= Rotations.Euler(0, 0, degrees);

        _changeRpsIntervalCountdown -= Clock.UnscaledDelta;
        if (_changeRpsIntervalCountdown <= 0)
            ChangeSpeed();
    }

    private void ChangeSpeed()
    {
        _currentDegreesPerSecond = DegreesPerSecond.GetRandom();
        if (RandomDirection && SharedRandom.Range(0f, 1f) < 0.5f)
            _currentDegreesPerSecond = -_currentDegreesPerSecond;
        _changeRpsIntervalCountdown = ChangeRpsInterval.GetRandom();
    }
}
