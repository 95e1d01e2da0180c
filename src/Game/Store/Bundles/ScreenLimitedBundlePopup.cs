/*
 * Shows a limited bundle with its current offer, and leads on to a popup that describes its
 * contents.
 */
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;

namespace Quennarvolt.Game.Store.Bundles;

/// <summary>An offer that ends soon.</summary>
public sealed class ScreenLimitedBundlePopup : ScreenStorePopup<ScreenLimitedBundlePopup>
{
    public LimitedBundle Bundle { get; private set; } = null!;

    public void Show(LimitedBundle bundle)
    {
        // A bundle that isn't running has no offer, so nothing opens.
        if (bundle.Offer is not { } offer)
            return;
        Prepare(bundle, offer);
        ShowPopupOverlay(this);
    }

    public void Prepare(LimitedBundle bundle, StoreOffer offer)
    {
        Bundle = bundle;
        Prepare(offer);
    }

    /// <summary>
    /// Buying in the details popup ends this one too.
    /// </summary>
    public void OnInfoPressedButton() => ScreenDynamicBundlePopup.Instance!.Show(Offer, onBought: () => EndFlow());
}
