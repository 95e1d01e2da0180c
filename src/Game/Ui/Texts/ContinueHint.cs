using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Tells the player how to go on: with a click, a key or the gamepad, whichever was used last.</summary>
public sealed class ContinueHint : Component
{
    public LocalisedText Text = null!;

    protected override void OnEnabled() => Show();

    protected override void OnUpdate() => Show();

    private void Show()
    {
        string key = LastInput.Device switch
        {
            InputDevice.Keyboard => "UI.PRESS_TO_CONTINUE",
            InputDevice.Gamepad => "UI.CONTINUE",
            InputDevice.Mouse => "UI.CLICK_TO_CONTINUE",
        };
        if (Text.Key == key)
            return;
        Text.Key = key;
        Text.AssignTextFromKey();
    }
}
