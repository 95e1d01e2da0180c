using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>A row for one exposed value: a switch for a bool, and a field for anything else.</summary>
public sealed class ExposedValueRow : Component
{
    public Label TxtName = null!;
    public TextField Input = null!;
    public Toggle Toggle = null!;

    private ExposedValue? _value;

    public void Initialise(string rootObjectName, ExposedValue value)
    {
        _value = value;
        TxtName.Text = $"{rootObjectName}.{value.Path}";
        bool isSwitch = value.Type == typeof(bool);
        Toggle.Object.SetActive(isSwitch);
        Input.Object.SetActive(!isSwitch);
        if (isSwitch)
            Toggle.IsOn = value.Value is true;
        else
            Input.Text = $"{value}";
    }

    public void Uninitialise()
    {
        _value = null;
        (TxtName.Text, Input.Text, Toggle.IsOn) = ("", "", false);
    }

    protected override void OnStart()
    {
        Toggle.Changed += Set;
        Input.Ended += Set;
    }

    private void Set(bool isOn)
    {
        if (_value is not null)
            _value.Value = isOn;
    }

    /// <summary>A text that is no such value changes nothing.</summary>
    private void Set(string text) => _value?.TrySet(text);
}
