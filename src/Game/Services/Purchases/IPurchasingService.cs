using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>A store that takes the player's money.</summary>
public interface IPurchasingService
{
    /// <summary>The store's place in <see cref="ProductInfo.StoreProductIds"/>. -1: it knows products by the ids of the game.</summary>
    int StoreProductIdIndex => -1;

    /// <summary>True for a store that doesn't mean to sell all products. Otherwise the log names those that are missing.</summary>
    bool LeavesProductsOut => false;

    /// <summary>
    /// Connects the store, which answers with <see cref="IPurchasingClient.Offer"/> or <see cref="IPurchasingClient.Refuse"/> when it
    /// can. It also delivers what was paid for in an earlier run and hasn't arrived.
    /// </summary>
    void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client);

    /// <summary>
    /// Takes the player's payment, delivers the product and then ends the purchase, at once or later. Nothing else can be bought
    /// until <see cref="IPurchasingClient.End"/> was called.
    /// </summary>
    void Buy(ProductInfo product);
}

/// <summary>A store that can deliver again what the player owns, for example on a new device.</summary>
public interface IRestoringService : IPurchasingService
{
    /// <summary>Delivers everything that the player owns, and then tells how that went.</summary>
    void Restore(Action<PurchaseResult> onEnd);
}

/// <summary>The game as its store sees it.</summary>
public interface IPurchasingClient
{
    /// <param name="products">The products that the store sells, with their prices.</param>
    void Offer(IEnumerable<ProductInfo> products);

    /// <summary>Tells why the store can't sell anything in this run.</summary>
    void Refuse(string reason);

    /// <summary>
    /// Gives the player what was bought. Products that the player owns for good may be delivered at each start, which changes
    /// nothing.
    /// </summary>
    /// <param name="storeProductId">What the store calls the product.</param>
    /// <param name="transactionId">
    /// The store's id of the payment. The store delivers each payment until it was accepted. The player gets it once, and it is
    /// saved by then. Null when the payment is saved together with the product. Without an id, what is used up, such as gems, is only given
    /// while the player buys it: nothing would tell whether it was given before.
    /// </param>
    /// <returns>True if the player has the product.</returns>
    bool Deliver(string storeProductId, string? transactionId = null);

    /// <param name="storeProductId">What the store calls the product that was to be bought.</param>
    void End(string storeProductId, PurchaseResult result);
}
