using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>A button whose value grows and fades like a pedal's.</summary>
public sealed class AnalogButton : Component
{
    public AnalogButtonParams Params = new();

    /// <summary>Pressing that button releases this one at once.</summary>
    public AnalogButton? OppositeButton;

    /// <summary>The button stays down until the next press.</summary>
    public bool IsToggle;

    private readonly AnalogButtonCore _core = new();

    public bool IsDown { get; private set; }

    public float Value => _core.Value;

    public void OnPressed() => Set(!IsToggle || !IsDown);

    public void OnReleased()
    {
        if (!IsToggle)
            Set(false);
    }

    protected override void OnStart() => _core.SetParams(Params);

    protected override void OnUpdate()
    {
        if (!IsDown && OppositeButton.OrNone() is { IsDown: true })
            _core.SetFullyUp();
        _core.Update(IsDown, Clock.Delta);
    }

    private void Set(bool isDown)
    {
        IsDown = isDown;
        _core.Update(isDown, 0);
    }
}
