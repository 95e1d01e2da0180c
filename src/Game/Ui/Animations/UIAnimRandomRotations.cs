using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Spins its targets at a speed that changes at random.</summary>
public sealed class UIAnim_RandomRotations : UIAnim
{
    public Range _degreesPerSecond = new(30, 90);
    public float _speedMulti = 1;
    public bool _randomDirection = true;
    public Range _changeRpsInterval = new(1, 3);
    public Transform[] _targets = [];

    private float _currentDegreesPerSecond;
    private float _changeRpsIntervalCountdown;

    protected override void OnEnabled() => ChangeSpeed();

    protected override void OnUpdate()
    {
        float degrees = -Clock.UnscaledDelta * _currentDegreesPerSecond * _speedMulti;
        foreach (var target in _targets)
            target.LocalRotation *= Rotations.Euler(0, 0, degrees);

        _changeRpsIntervalCountdown -= Clock.UnscaledDelta;
        if (_changeRpsIntervalCountdown <= 0)
            ChangeSpeed();
    }

    private void ChangeSpeed()
    {
        _currentDegreesPerSecond = _degreesPerSecond.GetRandom();
        if (_randomDirection && SharedRandom.Range(0f, 1f) < 0.5f)
            _currentDegreesPerSecond = -_currentDegreesPerSecond;
        _changeRpsIntervalCountdown = _changeRpsInterval.GetRandom();
    }
}
