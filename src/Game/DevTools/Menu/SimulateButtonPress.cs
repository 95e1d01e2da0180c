using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Presses buttons in place of the player, for example to show how something is done.</summary>
public static class SimulateButtonPress
{
    /// <summary>Presses the button, whatever covers it.</summary>
    public static void SimulateButtonPressSuccess(Button button) => button.Click();

    /// <summary>Taps the middle of the button. Anything that covers it gets the tap.</summary>
    public static void SimulateButtonPressAttempt(Button button)
    {
        var place = Elements.MiddleOf(button.Rect);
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
