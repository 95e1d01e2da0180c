using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store;

/// <summary>
/// Sells for gems what is sold for money elsewhere. It sells no gems: its bundles come without them, and are cheaper for it.
/// </summary>
public sealed class GemStore : IPurchasingService
{
    private IReadOnlyList<ProductInfo> _products = [];
    private IPurchasingClient _client = null!;

    public bool LeavesProductsOut => true;

    public void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client)
    {
        (_products, _client) = (products, client);
        DailyDeals.Rolled += Offer;
        Offer();
    }

    public void Buy(ProductInfo product)
    {
        var price = new Price((double)product.Price, CurrencyUnit.GEM, Wallet.CurrencySpendReason.PREMIUM_STORE_PURCHASE);
        _client.End(
            product.ProductId,
            !price.IsAffordable ? PurchaseResult.FailDeclined
                : price.Pay(() => Deliver(product)) ? PurchaseResult.Success
                : PurchaseResult.FailGeneral
        );
    }

    private void Offer() => _client.Offer(_products.Select(WithPrice).OfType<ProductInfo>());

    /// <summary>Hands over the product and makes new prices, because bundles that contain it become cheaper.</summary>
    private bool Deliver(ProductInfo product)
    {
        if (!_client.Deliver(product.ProductId))
            return false;
        Offer();
        return true;
    }

    private static ProductInfo? WithPrice(ProductInfo product) =>
        PriceOf(GameData.Instance.PremiumStoreData.FindItemByProductId(product.ProductId)) is { } gems
            ? product with
            {
                Price = gems,
                CurrencyCode = ProductInfo.Gems,
                PriceString = gems.ToString(CultureInfo.InvariantCulture),
            }
            : null;

    private static int? PriceOf(PremiumStoreItem? item) =>
        item is not { HasPriceInGems: true } ? null
        : item is BundleItem bundle ? PriceOfBundle(bundle)
        : item.HCCost;

    /// <summary>Makes the bundle as good a bargain as the game says when it names its value.</summary>
    private static int PriceOfBundle(BundleItem bundle) =>
        (int)Math.Ceiling((double)bundle.Contents.Items.Sum(static part => part.HCCost) / bundle.ValueMultiplier);
}
