using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>An outside store that knows who has paid, even if the game has ended meanwhile.</summary>
internal sealed class ScriptedStore : IRestoringService
{
    private readonly List<(string ProductId, string TransactionId)> _undelivered = [];
    private IReadOnlyList<ProductInfo> _products = [];
    private IPurchasingClient _client = null!;
    private ProductInfo? _asked;

    /// <summary>The game's confirmations don't reach the store, which then delivers again.</summary>
    public bool LosesConfirmations { get; set; }

    /// <summary>A product that is delivered at each start under a new payment, before there are prices.</summary>
    public string? Restores { get; set; }

    /// <summary>The store doesn't tell yet what it sells.</summary>
    public bool IsSilent { get; set; }

    public void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client)
    {
        (_products, _client) = (products, client);
        if (Restores is { } product)
            client.Deliver(product, $"T{Guid.NewGuid()}");
        if (!IsSilent)
            Offer();
        Deliver();
    }

    public void Offer() =>
        _client.Offer(_products.Select(static product => product with { Price = 4.99m, CurrencyCode = "EUR", PriceString = "4,99 €" }));

    public void Buy(ProductInfo product) => _asked = product;

    /// <summary>Takes the player's payment without delivering anything yet.</summary>
    public void TakeMoney() => _undelivered.Add((_asked!.ProductId, $"T{Guid.NewGuid()}"));

    public void Deliver() =>
        _undelivered.RemoveAll(payment => _client.Deliver(payment.ProductId, payment.TransactionId) && !LosesConfirmations);

    /// <summary>Delivers a product without naming a payment.</summary>
    public bool DeliverUnpaid(string productId) => _client.Deliver(productId);

    /// <summary>Fails, because nobody owns anything.</summary>
    public void Restore(Action<PurchaseResult> onEnd) => onEnd(PurchaseResult.FailGeneral);

    public void Answer(PurchaseResult result, string? productId = null) => _client.End(productId ?? _asked!.ProductId, result);
}
