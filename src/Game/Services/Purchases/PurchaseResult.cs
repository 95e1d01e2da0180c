namespace Quennarvolt.Game.Services.Purchases;

/// <summary>The one answer to every purchase. Players who can't restore theirs are told its number.</summary>
public enum PurchaseResult
{
    Success = 1,
    FailGeneral = 2,

    /// <summary>The store doesn't answer.</summary>
    FailPurchasingUnavailable = 3,

    /// <summary>Another purchase is open.</summary>
    FailBusy = 4,

    /// <summary>Nobody sells it, or the player has it already.</summary>
    FailInvalidProduct = 5,
    FailCancelled = 6,

    /// <summary>The player can't pay it.</summary>
    FailDeclined = 7,
}
