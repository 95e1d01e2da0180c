/*
 * Plays a store on the device: a dialog stands in for the payment, and the button pressed decides
 * the result. Connect has to come first, since it keeps the client that Buy and Restore answer.
 * Buy delivers the product before it ends the purchase, and Deliver writes accepted sales other
 * than consumables to _sales. Restore reads them from there and delivers them again with their old
 * transaction ids.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Testing;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>For developers: a store with prices in money that takes none. It asks what shall become of each purchase.</summary>
/// <param name="isClosed">It sells nothing, as if it couldn't be reached.</param>
public sealed class TestStore(bool isClosed = false) : IRestoringService
{
    private static readonly Saved<string> _sales = Saved.Text("TEST_STORE_SALES", ofDevice: true);
    private static readonly SimpleDataSerializer SalesText = new();

    private IPurchasingClient _client = null!;

    public bool IsClosed => isClosed;

    public int StoreProductIdIndex => 0;

    public void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client)
    {
        _client = client;
        if (isClosed)
            client.Refuse("The test shop is closed");
        else
            client.Offer(products.Select(Describe));
    }

    /// <summary>
    /// BUY has to deliver before it calls End. Afterwards the purchase is closed, and the client
    /// would take the product for a restored one.
    /// </summary>
    public void Buy(ProductInfo product) =>
        ScreenTestDialog.Instance!.Ask(
            "TEST SHOP",
            string.Join(
                '\n',
                ((string[])[product.Title, product.Description, IdOf(product), product.PriceString]).Where(static line => line.Length > 0)
            ) + "\n\nNo money is taken, whatever you press.",
            new("BUY", () => _client.End(IdOf(product), Deliver(product) ? PurchaseResult.Success : PurchaseResult.FailGeneral)),
            new("CANCEL", () => _client.End(IdOf(product), PurchaseResult.FailCancelled)),
            new("DECLINE", () => _client.End(IdOf(product), PurchaseResult.FailDeclined))
        );

    public void Restore(Action<PurchaseResult> onEnd)
    {
        // A closed store fails without a delivery, and an open one without sales succeeds.
        bool areAllDelivered = !isClosed;
        // The operator &= evaluates its right side even after a failure, so one rejected sale
        // doesn't keep the others from the player.
        foreach (var sale in isClosed ? [] : SalesText.DeserializeList<Sale>(_sales.Value))
            areAllDelivered &= _client.Deliver(sale.ProductId, sale.TransactionId);
        onEnd(areAllDelivered ? PurchaseResult.Success : PurchaseResult.FailGeneral);
    }

    /// <summary>Adds the price in the player's country, and the texts of the game in place of a store's own.</summary>
    private static ProductInfo Describe(ProductInfo product)
    {
        var texts = LocalisedTexts.Instance;
        // Without an item both texts become empty, and Buy then leaves their lines out.
        var item = GameData.Instance.PremiumStoreData.FindItemByProductId(product.ProductId);
        return ProductData.Instance.UseStaticLocale(product, texts.Language) with
        {
            Title = TextOf(item?.TitleNode),
            Description = TextOf(item?.DescriptionNode),
        };

        string TextOf(string? key) => key is null ? "" : texts.GetString(key);
    }

    private string IdOf(ProductInfo product) => product.GetStoreProductId(StoreProductIdIndex)!;

    private bool Deliver(ProductInfo product)
    {
        // Each sale gets a fresh id. With a repeated one, the client would take the second
        // purchase of a consumable for one already delivered and give nothing.
        var sale = new Sale { ProductId = IdOf(product), TransactionId = $"{Guid.NewGuid()}" };
        if (!_client.Deliver(sale.ProductId, sale.TransactionId))
            return false;
        // Consumables are used up, so Restore must not bring them back. The list is read, extended
        // and written as a whole.
        if (product.PurchaseType != PurchaseType.CONSUMABLE)
            _sales.Value = SalesText.SerializeList([.. SalesText.DeserializeList<Sale>(_sales.Value), sale]);
        return true;
    }

    /// <summary>A purchase that the store remembers, to restore it under the same number.</summary>
    private sealed class Sale : SimpleDataSerializer.ISerializable
    {
        public string ProductId = "";
        public string TransactionId = "";

        public IReadOnlyList<SimpleDataSerializer.SerializableProperty> SerializableProperties =>
            [
                new("product", () => ProductId, text => ProductId = text!),
                new("transaction", () => TransactionId, text => TransactionId = text!),
            ];
    }
}
