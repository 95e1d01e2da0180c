/*
 * Holds an offer with a callback, and passes a press of the purchase button to Till.Sell. Prepare
 * has to run before the popup is drawn or pressed; Show does both in that order. Till calls back
 * only after a completed sale, which then closes the popup.
 */
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Store.Page;

/// <summary>Describes something that is for sale, and sells it.</summary>
public abstract class ScreenStorePopup<T> : ScreenClosablePopup<T>
    where T : ScreenStorePopup<T>
{
    public DrawnElement Content = null!;

    private Action? _onBought;

    public StoreOffer Offer { get; private set; } = null!;

    /// <param name="onBought">Lets a popup that opened this one react to the purchase.</param>
    public void Show(StoreOffer offer, Action? onBought = null)
    {
        Prepare(offer, onBought);
        ShowPopupOverlay(this);
    }

    public void Prepare(StoreOffer offer, Action? onBought = null) => (Offer, _onBought) = (offer, onBought);

    public void OnPurchasePressed(InterfaceRect button)
    {
        if (!IsInputBlocked)
            Till.Sell(Offer, button, OnBought);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Content.Redraw();
    }

    private void OnBought()
    {
        // Ends this popup first; the callback of whoever opened it runs afterwards.
        EndFlow();
        _onBought?.Invoke();
    }
}
