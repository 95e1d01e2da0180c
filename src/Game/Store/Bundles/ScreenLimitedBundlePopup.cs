using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Store.Bundles;

/// <summary>An offer that ends soon.</summary>
public sealed class ScreenLimitedBundlePopup : ScreenStorePopup<ScreenLimitedBundlePopup>
{
    /// <summary>Of the offer that is shown.</summary>
    public Button? PurchaseButton;

    public LimitedBundle Bundle { get; private set; } = null!;

    public void Show(LimitedBundle bundle)
    {
        if (StoreOffer.Of(bundle.Item) is not { } offer)
            return;
        Prepare(bundle, offer);
        ShowPopupOverlay(this);
    }

    public void Prepare(LimitedBundle bundle, StoreOffer offer)
    {
        Bundle = bundle;
        Prepare(offer);
    }

    public void OnBtnInfoPressed() => ScreenDynamicBundlePopup.Instance!.Show(Offer, onBought: () => EndFlow());

    protected override void OnUpdate()
    {
        base.OnUpdate();
        PurchaseButton!.IsInteractable = Bundle.IsRunning;
    }
}
