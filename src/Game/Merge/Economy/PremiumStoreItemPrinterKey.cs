/*
 * Makes one printer key of a set rarity obtainable, credited through the inherited Give.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Money;

namespace Quennarvolt.Game.Merge.Economy;

public sealed class PremiumStoreItemPrinterKey : RewardItem
{
    public Rarity Rarity { get; init; }

    public override bool IsAvailableAsReward => true;

    /// <summary>
    /// The index fits only while Rarity values run from 0 without gaps.
    /// </summary>
    public override RewardAmount? Reward => new(RewardKind.PrinterKeys[(int)Rarity], 1);
}
