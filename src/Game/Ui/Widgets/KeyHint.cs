using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Names the key of a button, for players who use the keyboard, as long as the key would press it.</summary>
public sealed class KeyHint : Component
{
    public SceneObject Cap = null!;

    /// <summary>What the key presses.</summary>
    public InterfaceRect Button = null!;

    /// <summary>The text has another name for players with a gamepad, who couldn't guess that button.</summary>
    public bool IsForGamepads;

    public bool IsShown =>
        (LastInput.Device == InputDevice.Keyboard || (IsForGamepads && LastInput.Device == InputDevice.Gamepad))
        && Elements.CanReach(Button);

    protected override void OnUpdate() => Cap.SetActiveIfChanged(IsShown);
}
