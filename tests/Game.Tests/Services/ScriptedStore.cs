using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>An outside store that knows who has paid, also when the game has ended meanwhile.</summary>
internal sealed class ScriptedStore : IPurchasingService
{
    private readonly List<(string ProductId, string TransactionId)> _undelivered = [];
    private IPurchasingClient _client = null!;
    private ProductInfo? _asked;

    /// <summary>The answer doesn't reach the store, which then delivers again.</summary>
    public bool LosesConfirmations { get; set; }

    public void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client)
    {
        _client = client;
        client.Offer(products.Select(product => product with { Price = 4.99m, CurrencyCode = "EUR", PriceString = "4,99 €" }));
        Deliver();
    }

    public void Buy(ProductInfo product) => _asked = product;

    /// <summary>The player pays. Nothing has arrived yet.</summary>
    public void TakeMoney() => _undelivered.Add((_asked!.ProductId, $"T{Guid.NewGuid()}"));

    public void Deliver() => _undelivered.RemoveAll(payment => _client.Deliver(payment.ProductId, payment.TransactionId) && !LosesConfirmations);

    public void Answer(PurchaseResult result) => _client.End(result);
}
