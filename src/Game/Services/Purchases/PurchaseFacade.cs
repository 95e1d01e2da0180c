/*
 * Passes the game's products to a store, lets the player buy one at a time and records what was
 * delivered. The waiting callback in _ended is what marks a purchase as open: MakePurchase adds it
 * before it calls the store, and End raises it with the result. Deliver can come with or without
 * an open purchase. It grants the product and keeps product and transaction ids in static saved
 * lists.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>Buys products at a store, one at a time, and remembers what the player owns.</summary>
/// <param name="grant">Gives the player a product. False when that isn't possible at the moment.</param>
public sealed class PurchaseFacade(IPurchasingService store, Func<string, bool> grant) : IPurchasingClient
{
    private const string LogTag = "[PurchaseFacade] ";
    internal const string ScramblingKey = "qhwmzrdkxavnfsbt";

    private static readonly SavedList<string> _owned = new(Saved.ScrambledText("StoreIAPManager", ScramblingKey), IsId);
    private static readonly SavedList<string> _transactions = new("PURCHASE_TRANSACTIONS", IsId);

    private readonly AutoEvent<PurchaseResult> _ended = new();

    /// <summary>Replaced whenever the store has news.</summary>
    public IReadOnlyList<ProductInfo> Products { get; private set; } = [];

    /// <summary>True when the store has told what it sells.</summary>
    public bool IsInitialised => Products.Count > 0;

    public bool IsMakingPurchase => _ended.IsAwaited;

    public static bool IsPurchased(string productId) => _owned.Contains(productId);

    /// <summary>Null for a product that the store doesn't sell.</summary>
    public ProductInfo? GetProductInfo(string productId) => Products.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>Tells the store which products there are. It doesn't hear of those that have no id or no type.</summary>
    public void Connect() => store.Connect([.. ProductData.Instance.Products.Where(CanBeSold)], this);

    public void MakePurchase(string productId, Action<PurchaseResult> onResult)
    {
        if (IsMakingPurchase)
        {
            Log.Warning($"{LogTag}MakePurchase: Already making purchase");
            onResult(PurchaseResult.FailBusy);
            return;
        }
        if (!IsInitialised)
        {
            onResult(PurchaseResult.FailPurchasingUnavailable);
            return;
        }
        // Products holds only what the store offered, so a product of the game that the store left
        // out ends here, too.
        if (GetProductInfo(productId) is not { } product)
        {
            Log.Warning($"{LogTag}MakePurchase: Failed to get product info: {productId}");
            onResult(PurchaseResult.FailInvalidProduct);
            return;
        }
        // Only subscriptions and non-consumables get into _owned, so a consumable passes here each
        // time.
        if (IsPurchased(productId))
        {
            onResult(PurchaseResult.FailInvalidProduct);
            return;
        }
        // The callback and the input block come before Buy, because the store may answer within
        // that call. End would otherwise find nobody waiting and drop the result.
        _ended.AddNext(onResult);
        UIInputBlocker.RequestInputBlocked(true, this);
        store.Buy(product);
    }

    void IPurchasingClient.Offer(IEnumerable<ProductInfo> products) => Products = [.. products];

    bool IPurchasingClient.Deliver(string storeProductId, string? transactionId)
    {
        // Searches the game's table and not Products, so that a payment from an earlier run can be
        // delivered before the store's offer.
        if (Array.Find(ProductData.Instance.Products, product => StoreIdOf(product) == storeProductId) is not { ProductId: var productId, PurchaseType: var type })
        {
            Log.Error($"{LogTag}onPurchaseRestored: Unrecognised store product ID: {storeProductId}");
            return false;
        }
        // A repeated delivery gets true without a grant. With a transaction id this also holds for
        // consumables: the same id twice gives one product.
        if (IsPurchased(productId) || (transactionId is not null && _transactions.Contains(transactionId)))
            return true;
        // The purchase has to end, whatever goes wrong in that call.
        bool isGranted = false;
        // A grant that throws leaves isGranted false, and neither product nor transaction is
        // recorded, so a later delivery can try again.
        Events.Raise(() => isGranted = grant(productId));
        if (!isGranted)
        {
            Log.Warning($"{LogTag}{productId} can't be delivered now");
            return false;
        }
        if (type is PurchaseType.NON_CONSUMABLE or PurchaseType.SUBSCRIPTION)
            _owned.Add(productId);
        if (transactionId is not null)
        {
            // Recorded only after the grant, and saved before true tells the store that the
            // payment is settled.
            _transactions.Add(transactionId);
            SaveDataFacade.Save();
            Preferences.SaveAndWait();
        }
        return true;
    }

    void IPurchasingClient.End(PurchaseResult result)
    {
        if (!IsMakingPurchase)
        {
            Log.Warning($"{LogTag}OnPurchaseFailed called when not purchasing!");
            return;
        }
        if (result != PurchaseResult.Success)
            Log.Warning($"{LogTag}OnPurchaseFailed: {result}");
        // Input is freed first, so that the callback finds no block left by this purchase.
        UIInputBlocker.RequestInputBlocked(false, this);
        _ended.Raise(result);
    }

    private string? StoreIdOf(ProductInfo product) => product.GetStoreProductId(store.StoreProductIdIndex);

    private bool CanBeSold(ProductInfo product)
    {
        if (string.IsNullOrEmpty(StoreIdOf(product)))
            Log.Error("[StoreIAPManager] No product id");
        else if (product.PurchaseType == PurchaseType.NULL)
            Log.Error($"[StoreIAPManager] Unexpected purchase type: {product.PurchaseType}");
        else
            return true;
        return false;
    }

    /// <summary>
    /// Both lists check their entries with this: the text itself is the id, and an empty one is
    /// rejected.
    /// </summary>
    private static bool IsId(string text, out string id) => (id = text).Length > 0;
}
