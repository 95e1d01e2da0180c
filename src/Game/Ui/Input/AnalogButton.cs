using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>A button whose press grows and fades like a pedal's.</summary>
public sealed class AnalogButton : Component
{
    public AnalogButtonParams Params = new();

    /// <summary>Pressing it lets go of this one at once.</summary>
    public AnalogButton? OppositeButton;

    public bool IsToggle;

    private readonly AnalogButtonCore _core = new();
    private bool _buttonDown;

    public float Value => _core.Value;

    public void OnPressed()
    {
        _buttonDown = !IsToggle || !_buttonDown;
        _core.Update(_buttonDown, 0);
    }

    public void OnReleased()
    {
        if (IsToggle)
            return;
        _buttonDown = false;
        _core.Update(_buttonDown, 0);
    }

    protected override void OnStart() => _core.SetParams(Params);

    protected override void OnUpdate()
    {
        if (OppositeButton && OppositeButton._buttonDown && !_buttonDown)
            _core.SetFullyUp();
        _core.Update(_buttonDown, Clock.Delta);
    }
}
