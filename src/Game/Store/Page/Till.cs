using Quennarvolt.Game.Store.Items;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Store.Page;

/// <summary>Where the player pays for what the shop and its popups offer.</summary>
public static class Till
{
    /// <summary>The player has the purchase. Tells the button or picture that was pressed for it, too.</summary>
    public static event Action<Delivery, InterfaceRect>? Sold;

    /// <summary>The player keeps the money, because there is no room for the weapons.</summary>
    public static event Action? NoRoomFound;

    /// <param name="pressed">The button or picture of the offer, from which the celebration goes out.</param>
    public static void Sell(StoreOffer offer, InterfaceRect pressed, Action? onBought = null)
    {
        if (!offer.IsStillThere() || !offer.IsAffordable)
            return;
        offer.Buy(isBought =>
        {
            if (isBought)
            {
                Sold.Raise(StoreItems.Latest!, pressed);
                onBought?.Invoke();
            }
            else if (offer.Currency is not null)
            {
                NoRoomFound.Raise();
            }
        });
    }
}
