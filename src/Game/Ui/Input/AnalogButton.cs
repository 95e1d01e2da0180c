using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace OrvikEngine;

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
