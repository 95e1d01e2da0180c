using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>Shows a thing alone. If the player has come from a choice that needs one, a button takes it there.</summary>
public abstract class ScreenThingPopup<T> : ScreenClosablePopup<T>
    where T : ScreenThingPopup<T>
{
    public Button TakeButton = null!;

    private Action? _take;

    public void OnTakeButton()
    {
        if (IsShowing && !IsLeaving)
            EndFlow(_take);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (TakeButton.Object.IsActive)
            Focus.Offer(TakeButton);
    }

    /// <summary>To be called before the popup opens.</summary>
    /// <param name="take">Takes the thing, once the popup has closed; null where nobody needs it.</param>
    protected void OfferToTake(Action? take)
    {
        _take = take;
        TakeButton.Object.SetActive(take is not null);
    }
}
