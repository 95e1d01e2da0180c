using Quennarvolt.Game.Data.Defines;
using CurrencySpendReason = Quennarvolt.Game.Merge.Economy.ControllerCurrency.CurrencySpendReason;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// What something costs, and the way to buy it. The money goes and the goods come in one call, and what one frame changes is
/// saved together: whenever the game ends, the player has either.
/// </summary>
public readonly record struct Price(double Amount, CurrencyUnit Currency, CurrencySpendReason Reason)
{
    public bool IsAffordable => ControllerCurrency.CurrencyCanAfford(Amount, Currency);

    /// <param name="give">
    /// Gives the player the goods for good, before any animation. False when they can't be had: there is no room, or the
    /// player has them already. That costs nothing.
    /// </param>
    /// <returns>Whether the player has bought it.</returns>
    public bool Pay(Func<bool> give)
    {
        if (!IsAffordable || !give())
            return false;
        ControllerCurrency.CurrencyRemove(Amount, Currency, Reason);
        return true;
    }
}
