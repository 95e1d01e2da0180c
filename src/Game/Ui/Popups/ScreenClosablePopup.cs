using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>
/// A popup that its close button and the back button close. If it took the place of another popup, that one comes back.
/// </summary>
public abstract class ScreenClosablePopup<T> : ScreenBase<T>
    where T : ScreenClosablePopup<T>
{
    protected override Action BackAction => OnBackButton;

    public void OnBackButton()
    {
        if (IsManualShow)
            ExitScreen(isScreenTransition: false);
        else if (ScreenFlow?.PreviousScreen is not null)
            NavigateBack();
        else
            EndFlow();
    }
}
