using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Purchases;

/// <summary>
/// Sells the shop's items that are products of a store. The player has an item before anybody is told of the purchase, even if
/// the payment arrives only after the next start.
/// </summary>
public static class ShopPurchases
{
    private const string LogTag = "[ProjectPurchaseFacade] ";

    private static ProductPurchases? _products;

    static ShopPurchases() =>
        StaticState.OnReset(() =>
        {
            _products = null;
            Store = null;
        });

    /// <summary>Gets the product and what has become of the purchase.</summary>
    public static event Action<string, PurchaseResult>? PurchaseEnded;

    /// <summary>Gets a product of an earlier purchase that the store has delivered now.</summary>
    public static event Action<string>? PurchaseRestored;

    /// <summary>The store behind the shop. A new store is asked for its prices at once.</summary>
    public static IPurchasingService? Store
    {
        get;
        set
        {
            field = value;
            _products = null;
        }
    }

    /// <summary>
    /// Gives the player an item for good, before any animation. False when that isn't possible, because there is no room or the
    /// player owns it. It costs nothing then.
    /// </summary>
    public static readonly Hook<Func<PremiumStoreItem, bool>> Claim = new("ShopPurchases.Claim");

    public static bool CanRestore => Store is IRestoringService;

    /// <summary>True when the store has told what it sells.</summary>
    public static bool IsInitialised
    {
        get
        {
            Connect();
            return _products?.IsInitialised == true;
        }
    }

    public static bool IsMakingPurchase => _products?.IsMakingPurchase == true;

    /// <summary>The products that the store sells. The list is replaced whenever the store has news.</summary>
    public static IReadOnlyList<ProductInfo> Products => _products?.Products ?? [];

    /// <summary>Connects the store from the start, so that purchases of an earlier run can arrive.</summary>
    public static void Watch() => Connect();

    /// <summary>The currency of the prices. Only to be asked for when the store <see cref="IsInitialised"/>.</summary>
    public static string? FindCurrencyCode()
    {
        if (!IsInitialised)
            Log.Error("[PurchaseFacade] FindCurrencyCode: Must initialise system first");
        return Products.FirstOrDefault(static product => product.CurrencyCode.Length > 0)?.CurrencyCode;
    }

    /// <summary>
    /// Null for gems, for currencies without a rate, and with an error in the log as long as the store isn't <see cref="IsInitialised"/>.
    /// </summary>
    public static decimal? TryConvert(decimal value, string fromCurrency, string toCurrency)
    {
        if (IsInitialised)
            return ProductData.Instance.TryConvert(value, fromCurrency, toCurrency);
        Log.Error("[PurchaseFacade] TryCurrencyConversion: Must initialise system first");
        return null;
    }

    /// <summary>The product with its price, or null for an item that the store doesn't sell.</summary>
    public static ProductInfo? GetProductInfo(PremiumStoreItem item) => item.ProductId is { } id ? GetProductInfo(id) : null;

    public static ProductInfo? GetProductInfo(string productId)
    {
        Connect();
        return _products?.GetProductInfo(productId);
    }

    /// <summary>To be asked only for items that are products. False until the store <see cref="IsInitialised"/>.</summary>
    public static bool IsPurchased(PremiumStoreItem item)
    {
        if (!IsInitialised)
            return false;
        if (item.ProductId is { } id)
            return IsPurchased(id);
        Log.Warning($"{LogTag}IsPurchased: No product ID for item: {item.Name}");
        return false;
    }

    /// <summary>Only to be asked for when the store <see cref="IsInitialised"/>.</summary>
    public static bool IsPurchased(string productId)
    {
        if (!IsInitialised)
        {
            Log.Warning($"{LogTag}IsPurchased: PurchaseFacade not initialised");
            return false;
        }
        if (productId.Length == 0)
            Log.Warning($"{LogTag}IsPurchased: No product ID for item: {productId}");
        return ProductPurchases.IsPurchased(productId);
    }

    /// <summary>False for an item that the player has bought already, alone or with one of those that it is linked to.</summary>
    /// <param name="parentBundle">The bundle that contains the item. Having bought it doesn't take the item out of it.</param>
    public static bool IsItemAvailable(PremiumStoreItem item, PremiumStoreItem? parentBundle = null) =>
        item.ProductId is null || (!IsPurchased(item) && !item.LinkedItems.Any(linked => linked != parentBundle && IsPurchased(linked)));

    /// <param name="onComplete">Gets whether the player has the item.</param>
    public static void MakePurchase(PremiumStoreItem item, Action<bool> onComplete)
    {
        Connect();
        if (_products is null)
            Refuse("No PurchaseFacade instance");
        else if (!_products.IsInitialised)
            Refuse("PurchaseFacade not initialised");
        else if (item.ProductId is not { } productId)
            Refuse($"No product ID for item: {item.Name}");
        else
            _products.MakePurchase(
                productId,
                result =>
                {
                    PurchaseEnded.Raise(productId, result);
                    onComplete(result == PurchaseResult.Success);
                }
            );

        void Refuse(string reason)
        {
            Log.Warning($"{LogTag}MakePurchase: {reason}");
            onComplete(false);
        }
    }

    /// <summary>
    /// Delivers the player's purchases again, and tells the player how that went. Works only if <see cref="CanRestore"/> is true.
    /// </summary>
    /// <param name="onAnswer">Called before the player is told.</param>
    public static void Restore(Action? onAnswer = null)
    {
        Connect();
        var store = (IRestoringService)Store!;
        UIInputBlocker.RequestInputBlocked(true, store);
        store.Restore(result =>
        {
            Log.Info($"{LogTag}Purchase Restore Result: {result}");
            UIInputBlocker.RequestInputBlocked(false, store);
            onAnswer?.Invoke();
            string answer = LocalisedTexts.Of(result == PurchaseResult.Success ? "POPUP_RESTORE_SUCCESS" : "POPUP_RESTORE_FAILED");
            ScreenMessagePopup.ShowPopup(string.Format(answer, (int)result));
        });
    }

    /// <summary>Whoever asks for a price connects the store, too.</summary>
    private static void Connect()
    {
        if (_products is not null || Store is null)
            return;
        _products = new ProductPurchases(Store, Grant);
        _products.Restored += static productId => PurchaseRestored.Raise(productId);
        _products.Connect();
    }

    private static bool Grant(string productId)
    {
        if (GameData.Instance.PremiumStoreData.FindItemByProductId(productId) is { } item)
            return Claim.Call(item);
        Log.Error($"{LogTag}ProcessPurchase: Failed to find premium store item: {productId}");
        return false;
    }
}
