using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>For developers: a shop with prices in money that takes none. It asks what shall become of each purchase.</summary>
public sealed class TestStore : IRestoringService
{
    private static readonly SavedList<string> _sold = new(Saved.Text("TEST_STORE_SOLD", ofDevice: true), IsId);

    private IReadOnlyList<ProductInfo> _products = [];
    private IPurchasingClient _client = null!;

    public void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client)
    {
        (_products, _client) = (products, client);
        client.Offer(products.Select(static product => ProductData.Instance.UseStaticLocale(product, LocalisationFacade.Instance.Language)));
    }

    public void Buy(ProductInfo product) =>
        ScreenTestDialog.Instance!.Ask(
            "TEST SHOP",
            $"{product.ProductId}\n{product.PriceString}\n\nNo money is taken, whatever you press.",
            new("BUY", () => _client.End(Deliver(product) ? PurchaseResult.Success : PurchaseResult.FailGeneral)),
            new("CANCEL", () => _client.End(PurchaseResult.FailCancelled)),
            new("DECLINE", () => _client.End(PurchaseResult.FailDeclined))
        );

    public void Restore(Action<PurchaseResult> onEnd)
    {
        bool areDelivered = _products.Where(static product => _sold.Contains(product.ProductId)).All(Deliver);
        onEnd(areDelivered ? PurchaseResult.Success : PurchaseResult.FailGeneral);
    }

    private bool Deliver(ProductInfo product)
    {
        if (!_client.Deliver(product.ProductId, $"{Guid.NewGuid()}"))
            return false;
        if (product.PurchaseType != PurchaseType.CONSUMABLE)
            _sold.Add(product.ProductId);
        return true;
    }

    private static bool IsId(string text, out string id) => (id = text).Length > 0;
}
