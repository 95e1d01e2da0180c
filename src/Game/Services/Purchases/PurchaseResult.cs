namespace Quennarvolt.Game.Services.Purchases;

/// <summary>The one answer to every purchase. If a restoration fails, the player is told its number.</summary>
public enum PurchaseResult
{
    Success = 1,
    FailGeneral = 2,

    /// <summary>The store doesn't answer.</summary>
    FailPurchasingUnavailable = 3,

    /// <summary>Another purchase is still open.</summary>
    FailBusy = 4,

    /// <summary>The store doesn't sell the product, or the player owns it already.</summary>
    FailInvalidProduct = 5,
    FailCancelled = 6,

    /// <summary>The player can't pay.</summary>
    FailDeclined = 7,
}
