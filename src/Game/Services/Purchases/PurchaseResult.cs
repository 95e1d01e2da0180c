namespace Quennarvolt.Game.Services.Purchases;

/// <summary>The one answer to every purchase.</summary>
public enum PurchaseResult
{
    Success,
    FailGeneral,

    /// <summary>Another purchase is open.</summary>
    FailBusy,

    /// <summary>Nobody sells it, or the player has it already.</summary>
    FailInvalidProduct,
    FailCancelled,

    /// <summary>The player can't pay it.</summary>
    FailDeclined,
}
