using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>A row for one exposed value: a switch for a bool, and a field for anything else. It does without what its layout lacks.</summary>
public sealed class ExposedValueRow : Component
{
    public Label? NameText;
    public TextField? Input;
    public Toggle? Toggle;

    private ExposedValue? _value;

    public void Initialise(string rootObjectName, ExposedValue value)
    {
        _value = value;
        bool isSwitch = value.Type == typeof(bool);
        Toggle.OrNone()?.Object.SetActive(isSwitch);
        Input.OrNone()?.Object.SetActive(!isSwitch);
        Fill($"{rootObjectName}.{value.Path}", isSwitch ? "" : $"{value}", value.Value is true);
    }

    public void Uninitialise()
    {
        _value = null;
        Fill("", "", isOn: false);
    }

    protected override void OnStart()
    {
        Toggle.OrNone()?.Changed += Set;
        Input.OrNone()?.Ended += Set;
    }

    private void Fill(string name, string text, bool isOn)
    {
        NameText.OrNone()?.Text = name;
        Input.OrNone()?.Text = text;
        Toggle.OrNone()?.IsOn = isOn;
    }

    private void Set(bool isOn)
    {
        if (_value is not null)
            _value.Value = isOn;
    }

    /// <summary>A text that is no such value changes nothing.</summary>
    private void Set(string text) => _value?.TrySet(text);
}
