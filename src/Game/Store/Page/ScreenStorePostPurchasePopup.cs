using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Store.Page;

/// <summary>
/// Sells what the player taps in the shop and its popups, then thanks the player and shows the purchase, which is given already.
/// Afterwards a box opens, or a time warp plays.
/// </summary>
public sealed class ScreenStorePostPurchasePopup : ScreenBaseProject<ScreenStorePostPurchasePopup>, IRewardingPopup
{
    private const float PopScale = 1.12f;

    public DrawnElement Content = null!;

    public Delivery Delivery { get; private set; } = null!;

    protected override Action BackAction => OnBtnTapToContinue;

    public void Prepare(Delivery delivery) => Delivery = delivery;

    /// <param name="from">The button or picture that jumps, and from which money flies to its counter.</param>
    public void Sell(StoreOffer offer, InterfaceRect from, Action? onBought = null)
    {
        if (!offer.IsStillThere() || !offer.IsAffordable)
            return;
        StoreItems.Place = offer.Item is PremiumStoreItemConsumableBundle ? null : Elements.MiddleOf(from);
        offer.Buy(isBought =>
        {
            if (isBought)
                Celebrate(from, onBought);
            else if (offer.Currency is not null)
                ScreenMessagePopup.ShowPopup(Localise("UI.SHOP.NO_ROOM"));
        });
        StoreItems.Place = null;
    }

    public void OnBtnTapToContinue()
    {
        if (!IsInputBlocked)
            EndFlow(ShowMore);
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Content.Redraw();
    }

    private void Celebrate(InterfaceRect from, Action? onBought)
    {
        var delivery = StoreItems.Latest!;
        if (from)
            ScalePopper.Pop(from.Object, PopScale);
        // The bundle of the day is only ticked off on the page. A box in it opens at once.
        if (delivery.Item is PremiumStoreItemConsumableBundle)
        {
            onBought?.Invoke();
            Prepare(delivery);
            ShowMore();
            return;
        }
        Sounds.DipVolume(SoundFacade.Group.MusicMaster, volumeMulti: 0, attack: 0.1f, hold: 1.5f, release: 0.5f);
        Sounds.Play(GlobalDefines.AudioGroupGuiItemUnlocked);
        onBought?.Invoke();
        Prepare(delivery);
        ShowPopupOverlay(this);
    }

    private void ShowMore()
    {
        if (Delivery.Box is { } box)
            PremiumStoreItemLootBox.Reveal.Call(box.Things, box.Rarity);
        else if (Delivery.Warp is { } warp)
            ScreenTimeWarp.Show(warp);
    }
}
