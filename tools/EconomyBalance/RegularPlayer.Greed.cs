using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;

namespace Quennarvolt.EconomyBalance;

/// <summary>What a player does who wants everything that costs little or nothing, as often as the game gives it.</summary>
internal sealed partial class RegularPlayer
{
    private const double PressButton = 1;

    /// <summary>Whether the player looks for such things before merging on.</summary>
    public bool IsGreedy { get; init; }

    /// <summary>Goals that ask for ships from the garage: no others are done as quickly.</summary>
    private static bool HasEasyGoal =>
        DailyGoals.ActiveDailyGoals.Any(static goal => goal is { IsComplete: false, Achievement: AchievementBuyShipsFromGarage });

    /// <summary>Tries everything that pays. False when there is nothing left for now.</summary>
    private bool Grab() =>
        PilotProgress.IsFeatureUnlocked(Feature.PREMIUM_STORE) && (CollectGoal() | DoEasyGoal() | SwapGoals() | BuyBargain() | TurnDeals());

    private bool CollectGoal()
    {
        if (DailyGoals.ActiveDailyGoals.FirstOrDefault(static goal => goal.IsReady) is not { } goal)
            return false;
        DailyGoals.Claim(goal, place: null);
        Pass(PressButton);
        return true;
    }

    private bool DoEasyGoal()
    {
        if (!HasEasyGoal)
            return false;
        if (!Board.IsThereFreeMergeSlot())
            return ThrowAway();
        var cheapest = GameData
            .Instance.ShipData.Ships.Where(static ship => GarageSlot.FindState(ship) == PurchasableState.CoinPurchase)
            .MinBy(static ship => KnownShips.GetShipPurchaseCost(ship));
        if (cheapest is null || !Buy(cheapest, CurrencyUnit.CREDIT))
            return false;
        PlayerDeeds.Count<AchievementBuyShipsFromGarage>();
        return true;
    }

    private bool SwapGoals()
    {
        if (HasEasyGoal || !DailyGoals.CanExchange)
            return false;
        DailyGoals.Exchange();
        Pass(PressButton);
        return true;
    }

    /// <summary>Buys a thing or the bundle of the day if it costs less than usual.</summary>
    private bool BuyBargain()
    {
        bool isBought = false;
        var offers = DailyDeals.Deals.Where(static deal => !deal.IsSold).Select(static deal => (deal.Offer, deal.Item.HCCost));
        if (StoreOffer.Of(DailyDeals.Bundle) is { } bundle)
            offers = offers.Append((bundle, DailyDeals.GetBundleItem(DailyDeals.Bundle).HCCost));
        if (offers.FirstOrDefault(static offer => offer.Offer.IsAffordable && IsCheap(offer.Offer, offer.HCCost)).Offer is { } bargain)
            bargain.Buy(hasIt => isBought = hasIt);
        if (isBought)
            Pass(PressButton);
        return isBought;
    }

    private static bool IsCheap(StoreOffer offer, int usualPrice) =>
        offer.Currency is { } currency && offer.Amount * Takings.PriceOf(currency) < usualPrice;

    /// <summary>
    /// Exchanges the deals. If that is possible again and again, it is worth all ships: deals cost what the ships earn in some time, and whoever
    /// has none pays nothing.
    /// </summary>
    private bool TurnDeals()
    {
        if (!DailyDeals.CanRefresh)
            return false;
        DailyDeals.Refresh(static () => { });
        Pass(PressButton);
        if (DailyDeals.CanRefresh)
            Array.ForEach(Board.MergeSlots, static slot => slot.ResetToEmpty());
        return true;
    }
}
