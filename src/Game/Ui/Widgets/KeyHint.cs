using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Names the key of a button, for players who use the keyboard.</summary>
public sealed class KeyHint : Component
{
    public SceneObject Cap = null!;

    protected override void OnUpdate() => Cap.SetActiveIfChanged(LastInput.Device == InputDevice.Keyboard);
}
