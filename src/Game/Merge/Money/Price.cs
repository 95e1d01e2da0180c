using Quennarvolt.Game.Data.Defines;
using CurrencySpendReason = Quennarvolt.Game.Merge.Money.Wallet.CurrencySpendReason;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>
/// What something costs, and the way to buy it. Paying and getting the goods are one call, and one frame's changes are saved
/// together, so whenever the game ends, the player has either the money or the goods.
/// </summary>
public readonly record struct Price(double Amount, CurrencyUnit Currency, CurrencySpendReason Reason)
{
    public bool IsAffordable => Wallet.CurrencyCanAfford(Amount, Currency);

    /// <param name="give">
    /// Gives the player the goods for good, before any animation. It returns false if they can't be had, such as without room for
    /// them, and then nothing is paid.
    /// </param>
    /// <returns>Whether the player has bought it.</returns>
    public bool Pay(Func<bool> give)
    {
        if (!IsAffordable || !give())
            return false;
        Wallet.CurrencyRemove(Amount, Currency, Reason);
        return true;
    }
}
