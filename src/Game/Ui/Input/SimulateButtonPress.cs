using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>Presses buttons for the player, such as to show how something is done.</summary>
public static class SimulateButtonPress
{
    /// <summary>The button works whatever lies over it.</summary>
    public static void SimulateButtonPressSuccess(Button button) => button.Click();

    /// <summary>A finger taps the button's middle; what covers the button gets the tap.</summary>
    public static void SimulateButtonPressAttempt(Button button)
    {
        var place = Elements.MiddleOf((InterfaceRect)button.Transform);
        int reads = 0;
        InterfaceEvents.TouchSource = () =>
        {
            if (++reads < 2)
                return (place, true);
            InterfaceEvents.TouchSource = null;
            return (place, false);
        };
    }
}
