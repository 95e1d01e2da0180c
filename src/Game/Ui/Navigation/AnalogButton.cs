using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace OrvikEngine;

/// <summary>How a button's value rises while it is down and falls when it is up.</summary>
[Designer]
public sealed class AnalogButtonParams
{
    /// <summary>Seconds from 0 to 1.</summary>
    public float _pDownTime { get; set; }

    public float _pUpTime { get; set; }

    /// <summary>From the share of that time to the value.</summary>
    public Curve _pDownCurve { get; set; } = new();

    public Curve _pUpCurve { get; set; } = new();

    public void CopyFrom(AnalogButtonParams src)
    {
        (_pDownTime, _pUpTime) = (src._pDownTime, src._pUpTime);
        (_pDownCurve, _pUpCurve) = (src._pDownCurve, src._pUpCurve);
    }
}

public sealed class AnalogButtonCore
{
    private readonly AnalogButtonParams _params = new();
    private bool _buttonDown;
    private float _currTime;

    public float _pValue => (_buttonDown ? _params._pDownCurve : _params._pUpCurve).At(_currTime);

    public void SetParams(AnalogButtonParams newParams) => _params.CopyFrom(newParams);

    public void SetFullyUp()
    {
        _buttonDown = false;
        _currTime = 0;
    }

    public void Update(bool buttonDown, float dt)
    {
        _buttonDown = buttonDown;
        _currTime = buttonDown
            ? _params._pDownTime <= 0 ? 1 : Math.Min(1, _currTime + dt / _params._pDownTime)
            : _params._pUpTime <= 0 ? 0 : Math.Max(0, _currTime - dt / _params._pUpTime);
    }
}

/// <summary>A button whose press grows and fades like a pedal's.</summary>
public sealed class AnalogButton : Component
{
    public AnalogButtonParams _params = new();

    /// <summary>Pressing it lets go of this one at once.</summary>
    public AnalogButton? _oppositeButton;

    public bool _isToggle;

    private readonly AnalogButtonCore _core = new();
    private bool _buttonDown;

    public float _pValue => _core._pValue;

    public void OnPressed()
    {
        _buttonDown = !_isToggle || !_buttonDown;
        _core.Update(_buttonDown, 0);
    }

    public void OnReleased()
    {
        if (_isToggle)
            return;
        _buttonDown = false;
        _core.Update(_buttonDown, 0);
    }

    protected override void OnStart() => _core.SetParams(_params);

    protected override void OnUpdate()
    {
        if (_oppositeButton && _oppositeButton._buttonDown && !_buttonDown)
            _core.SetFullyUp();
        _core.Update(_buttonDown, Clock.Delta);
    }
}
