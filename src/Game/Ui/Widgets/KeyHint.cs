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

    public bool IsShown => LastInput.Device == InputDevice.Keyboard && Elements.CanReach(Button);

    protected override void OnUpdate() => Cap.SetActiveIfChanged(IsShown);
}
