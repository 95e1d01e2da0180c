/*
 * Carries a purchase from the press of a button to the thanks. Buy turns away a player who can't
 * pay, lets the offer do the buying and acts on its answer. After a success Celebrate plays the
 * effects, blocks input for a moment and then opens the popup that shows the delivery.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Page;

/// <summary>What the player sees and hears of a purchase, wherever he buys. By then he has it already.</summary>
public static class Checkout
{
    private const string SoundOfPurchase = "GUI_ITEM_UNLOCKED";
    private const float PopScale = 1.12f;

    /// <summary>Until what was bought has landed.</summary>
    private const float SecondsUntilThanks = 0.7f;

    /// <param name="from">What jumps, and from where money flies to its counter.</param>
    public static void Buy(StoreOffer offer, InterfaceRect from, Action? onBought = null)
    {
        if (!offer.IsAffordable)
        {
            ScreenBaseProject.PlayGuiSound(GuiSounds.GUI_DECLINE);
            return;
        }
        // Set only while the call of Buy runs. If the offer answers later, the place is already
        // null again.
        StoreItems.Place = Elements.MiddleOf(from);
        offer.Buy(isBought =>
        {
            // A failed purchase is explained only if the offer has a currency. Without one it ends
            // silently.
            if (isBought)
                Celebrate(from, onBought);
            else if (offer.Currency is not null)
                ScreenMessagePopup.ShowPopup(ScreenBase.Localise("UI.SHOP.NO_ROOM"));
        });
        StoreItems.Place = null;
    }

    private static void Celebrate(InterfaceRect from, Action? onBought)
    {
        // Kept in a local because Latest may be another delivery by the time the delayed part
        // runs. The same object also has to release the input block that it requested. The
        // purchase must be recorded in Latest before the offer answers.
        var delivery = StoreItems.Latest!;
        if (from)
            ScalePopper.Pop(from.Object, PopScale);
        SoundFacade.Instance.OrNone()?.DipVolume(SoundFacade.Group.MusicMaster, volumeMulti: 0, attack: 0.1f, hold: 1.5f, release: 0.5f);
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(SoundOfPurchase);
        // Runs before input is blocked and before the thanks appear.
        onBought?.Invoke();
        UIInputBlocker.RequestInputBlocked(true, delivery);
        CoroutineManager.Instance.DoWithDelay(
            () =>
            {
                // Released before the popup is looked up, so that input comes back even when there
                // is no popup to show.
                UIInputBlocker.RequestInputBlocked(false, delivery);
                if (ScreenStorePostPurchasePopup.Instance is not { } thanks)
                    return;
                thanks.Prepare(delivery);
                Facades<ScreenFacade>.Instance.ShowPopupOverlay(thanks);
            },
            SecondsUntilThanks
        );
    }
}
