using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Presses its button with the space key wherever the focus is, for what doesn't wait until the player has got there.</summary>
public sealed class ButtonKey : Component
{
    protected override void OnUpdate()
    {
        if (Keys.IsPressed(Key.Space) && Get<Button>() is { } button && Elements.CanReach(button.Rect))
            button.Click();
    }
}
