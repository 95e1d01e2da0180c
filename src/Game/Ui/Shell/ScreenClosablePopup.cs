using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>A popup that its close button and the back button take away.</summary>
public abstract class ScreenClosablePopup<T> : ScreenBaseProject<T>
    where T : ScreenClosablePopup<T>
{
    public virtual void OnBtnBack()
    {
        if (_pIsShowing && !_pIsTweening)
            EndFlow();
    }

    protected override void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        isHandled = true;
        OnBtnBack();
    }
}
