/*
 * Sends the game's products to a store, sells them one at a time and records what the player has.
 * Connect names the products, and the store answers through the IPurchasingClient methods.
 * MakePurchase opens a purchase in _open, Deliver hands over the product, and End closes the
 * purchase with its result. Deliver also accepts products without an open purchase, and announces
 * them through Restored. Owned products and accepted transactions are kept in static saved lists
 * that the instances share.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>Buys products at a store, one at a time, and remembers what the player owns.</summary>
/// <param name="grant">Gives the player a product. False when that isn't possible at the moment.</param>
public sealed class ProductPurchases(IPurchasingService store, Func<string, bool> grant) : IPurchasingClient
{
    private const string LogTag = "[PurchaseFacade] ";
    private const string StoreLogTag = "[StoreIAPManager] ";
    internal const string ScramblingKey = "qhwmzrdkxavnfsbt";

    /// <summary>
    /// Static, so ownership can be asked without an instance and outlives a change of store. It
    /// holds the game's product ids, not the store's.
    /// </summary>
    private static readonly SavedList<string> _owned = SavedList.OfNames(Saved.ScrambledText("StoreIAPManager", ScramblingKey));
    private static readonly SavedList<string> _transactions = SavedList.OfNames("PURCHASE_TRANSACTIONS");

    private IReadOnlyList<ProductInfo> _asked = [];
    /// <summary>
    /// Set from before the store's Buy until a matching End. While it is set, another purchase gets
    /// FailBusy.
    /// </summary>
    private Purchase? _open;

    /// <summary>Raised with a product that the store has delivered without a purchase, once the player has it.</summary>
    public event Action<string>? Restored;

    /// <summary>Replaced whenever the store has news.</summary>
    public IReadOnlyList<ProductInfo> Products { get; private set; } = [];

    /// <summary>True when the store has told what it sells.</summary>
    public bool IsInitialised { get; private set; }

    /// <summary>True while the player pays. It is over before the product is handed over.</summary>
    public bool IsMakingPurchase { get; private set; }

    public static bool IsPurchased(string productId) => _owned.Contains(productId);

    /// <summary>Null for a product that the store doesn't sell.</summary>
    public ProductInfo? GetProductInfo(string productId) => Products.FirstOrDefault(product => product.ProductId == productId);

    /// <summary>Tells the store which products there are. It doesn't hear of those that have no id or no type.</summary>
    public void Connect()
    {
        _asked = [.. ProductData.Instance.Products.Where(CanBeSold)];
        store.Connect(_asked, this);
    }

    public void MakePurchase(string productId, Action<PurchaseResult> onResult)
    {
        if (_open is not null)
        {
            Log.Warning($"{LogTag}MakePurchase: Already making purchase");
            onResult(PurchaseResult.FailBusy);
        }
        else if (!Array.Exists(ProductData.Instance.Products, product => product.ProductId == productId))
        {
            Log.Warning($"{LogTag}MakePurchase: Failed to get product info: {productId}");
            onResult(PurchaseResult.FailInvalidProduct);
        }
        else if (!IsInitialised)
        {
            onResult(PurchaseResult.FailPurchasingUnavailable);
        }
        else if (IsPurchased(productId) || GetProductInfo(productId) is not { } product)
        {
            // Consumables never enter _owned, so having bought one doesn't stop the next purchase.
            onResult(PurchaseResult.FailInvalidProduct);
        }
        else
        {
            // This must precede Buy, because the store may call Deliver and End before Buy
            // returns. Without an open purchase, End would only log a warning, and onResult would
            // never be called.
            _open = new(StoreIdOf(product)!, onResult);
            SetPaying(true);
            store.Buy(product);
        }
    }

    void IPurchasingClient.Offer(IEnumerable<ProductInfo> products)
    {
        IsInitialised = true;
        Products = [.. products];
        // Only the counts are compared: with 12 products asked for and 10 of them offered, the ids
        // of the two missing ones are logged.
        if (store.LeavesProductsOut || Products.Count == _asked.Count)
            return;
        Log.Warning($"{StoreLogTag}The store has {Products.Count} products, and the game {_asked.Count}");
        foreach (var missing in _asked.ExceptBy(Products.Select(static product => product.ProductId), static product => product.ProductId))
            Log.Warning($"{StoreLogTag}Product not found: {StoreIdOf(missing)}");
    }

    void IPurchasingClient.Refuse(string reason)
    {
        Log.Warning($"{StoreLogTag}OnInitializeFailed: {reason}");
        Log.Warning($"{LogTag}Initialisation failed!");
    }

    bool IPurchasingClient.Deliver(string storeProductId, string? transactionId)
    {
        // The whole table is searched, not Products, so a payment can be delivered before the
        // store has made its offer.
        if (
            Array.Find(ProductData.Instance.Products, product => StoreIdOf(product) == storeProductId)
            is not { ProductId: var productId, PurchaseType: var type }
        )
        {
            Log.Error($"{LogTag}onPurchaseRestored: Unrecognised store product ID: {storeProductId}");
            return false;
        }
        // False without an open purchase, or when the store delivers another product than the one
        // being bought.
        bool isBought = storeProductId == _open?.StoreProductId;
        if (isBought)
        {
            // Input is freed before the grant, but _open stays set until End, so no second
            // purchase can begin in between.
            SetPaying(false);
        }
        else if (type == PurchaseType.CONSUMABLE && transactionId is null)
        {
            Log.Warning($"[ProjectPurchaseFacade] ProcessPurchase: Unexpected restore of consumable product: {productId}");
            return false;
        }
        // True without another grant tells the store that the payment is settled. If a payment
        // arrives twice with the same id, the player gets 1 product, not 2.
        if (IsPurchased(productId) || (transactionId is not null && _transactions.Contains(transactionId)))
            return true;
        // The purchase has to end, whatever goes wrong in that call.
        bool isGranted = false;
        // isGranted stays false if grant throws, and then nothing is recorded, so a later delivery
        // can try again.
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
            // Both saves come before the answer true, since the store stops delivering an accepted
            // payment. A crash after an unsaved grant would lose the product.
            _transactions.Add(transactionId);
            SaveData.Save();
            Preferences.SaveAndWait();
        }
        if (!isBought)
            Restored.Raise(productId);
        return true;
    }

    void IPurchasingClient.End(string storeProductId, PurchaseResult result)
    {
        if (result != PurchaseResult.Success)
            Log.Warning($"{StoreLogTag}OnPurchaseFailed: {result}");
        if (_open is not { } purchase)
        {
            Log.Warning($"{StoreLogTag}OnPurchaseFailed called when not purchasing!");
        }
        else if (storeProductId != purchase.StoreProductId)
        {
            Log.Warning(
                $"{StoreLogTag}OnPurchaseFailed product id '{storeProductId}' does not match the product id being purchased '{purchase.StoreProductId}'!"
            );
        }
        else
        {
            // Cleared before the callback, so that it can start the next purchase at once.
            _open = null;
            // Deliver frees the input only when the product arrives. A cancelled or declined
            // purchase is freed here.
            SetPaying(false);
            purchase.OnResult.Raise(result);
        }
    }

    /// <summary>Nothing can be pressed while the player pays.</summary>
    private void SetPaying(bool isPaying)
    {
        IsMakingPurchase = isPaying;
        // Both requests are made in the name of this object, so the same instance has to take them
        // back.
        UIInputBlocker.RequestInputBlocked(isPaying, this);
        AppOpenCloseEvents.RequestErrand(isPaying, this);
    }

    private string? StoreIdOf(ProductInfo product) => product.GetStoreProductId(store.StoreProductIdIndex);

    private bool CanBeSold(ProductInfo product)
    {
        if (string.IsNullOrEmpty(StoreIdOf(product)))
            Log.Error($"{StoreLogTag}No product id");
        else if (product.PurchaseType == PurchaseType.NULL)
            Log.Error($"{StoreLogTag}Unexpected purchase type: {product.PurchaseType}");
        else
            return true;
        return false;
    }

    /// <summary>A purchase that the store hasn't answered yet.</summary>
    private sealed record Purchase(string StoreProductId, Action<PurchaseResult> OnResult);
}
