using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>A store that takes the player's money.</summary>
public interface IPurchasingService
{
    /// <summary>
    /// Answers with <see cref="IPurchasingClient.Offer"/>, whenever it can, and delivers what was paid for in an earlier run
    /// and hasn't arrived.
    /// </summary>
    void Connect(IReadOnlyList<ProductInfo> products, IPurchasingClient client);

    /// <summary>
    /// Lets the player pay, delivers and then ends the purchase, at once or later. Nothing else can be bought until
    /// <see cref="IPurchasingClient.End"/>.
    /// </summary>
    void Buy(ProductInfo product);
}

/// <summary>A store that the player can ask for what he owns already, such as on a new device.</summary>
public interface IRestoringService : IPurchasingService
{
    /// <summary>Delivers all of it once more, and then says how that went.</summary>
    void Restore(Action<PurchaseResult> onEnd);
}

/// <summary>The game, as its store sees it.</summary>
public interface IPurchasingClient
{
    /// <param name="products">Those that the store sells, with their prices.</param>
    void Offer(IEnumerable<ProductInfo> products);

    /// <summary>Gives the player what was bought. What he owns for good may be delivered at each start, and changes nothing.</summary>
    /// <param name="transactionId">
    /// An outside store's name for the payment. It delivers each until it was accepted once; the player gets it once, and has
    /// it on the disk by then. None when the payment is saved together with the goods.
    /// </param>
    /// <returns>Whether the player has it now.</returns>
    bool Deliver(string productId, string? transactionId = null);

    void End(PurchaseResult result);
}
