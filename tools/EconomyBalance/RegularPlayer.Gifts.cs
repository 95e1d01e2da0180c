/*
 * Takes what has gathered since the last sitting, and spends spare gems at its end. Play calls
 * TakeGifts before the printers and upgrades, so that these can use what the gifts bring, and
 * BuyDeals last. Results of events gather as texts in a list until ReadPrizes hands them to the
 * diary.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Tables.Achievements;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.EconomyBalance;

/// <summary>Gifts that wait for players who come back.</summary>
internal sealed partial class RegularPlayer
{
    private const double LookAtGift = 5;

    private readonly List<string> _prizes = [];

    /// <summary>Takes the prizes of events that have ended since the last time.</summary>
    public string[] ReadPrizes()
    {
        // Copied before the list is cleared, so each prize is told in one visit only.
        string[] prizes = [.. _prizes];
        _prizes.Clear();
        return prizes;
    }

    private void TakeGifts()
    {
        // Time passes only if a gift was waiting and was really collected.
        if (DailyGifts.IsGiftWaiting && DailyGifts.Collect(DailyGifts.Offer(), place: default))
            Pass(LookAtGift);
        if (PilotProgress.IsFeatureUnlocked(Feature.PREMIUM_STORE))
            VisitStore();
        foreach (var goal in DailyGoals.ActiveDailyGoals.Where(static goal => goal.IsReady))
            DailyGoals.Claim(goal, place: null);
        if (PilotProgress.IsFeatureUnlocked(Feature.ACHIEVEMENTS))
            TakeCards();
        // Goes through all notches up to the current one at each sitting, as several may have been
        // reached since: index 3 means four claims, earlier ones included.
        if (PilotCareer.Road is { } road)
            for (int notch = 0; notch <= road.NotchIndex; notch++)
                road.Claim(TrophyRoadSide.Free, notch);
        if (PilotProgress.IsFeatureUnlocked(Feature.EVENTS))
            foreach (var competition in RaceEvents.All)
                TakeResult(competition);
    }

    private void TakeResult(RaceEvent competition)
    {
        // Renewed first, so that the check for a result sees the event's present state.
        competition.Renew();
        if (!competition.HasResult)
            return;
        // Read before the result is taken, so that the text tells of the event that ended,
        // whatever taking it changes.
        var (info, place) = (competition.Info, competition.Table.PlayersPlace);
        bool hasWon = competition.TakeResult().Count > 0;
        // The player counts too: with 9 rivals, third place reads "place 3 of 10". The box is
        // named only if the result held something.
        _prizes.Add($"event {info.Id}: place {place} of {info.Rivals + 1}{(hasWon ? $", {info.Reward} box" : "")}");
    }

    private void VisitStore()
    {
        PlayerDeeds.Count<AchievementVisitTheStore>();
        // Has to come before the deals are looked at, so that they are those of the present day.
        DailyDeals.CheckDay();
        if (DailyDeals.IsGiftWaiting)
            DailyDeals
                .Deals[0]
                .Offer.Buy(hasGift =>
                {
                    if (hasGift)
                        Pass(LookAtGift);
                });
        FreeGems.Take(place: default, onOver: () => Pass(LookAtGift));
    }

    /// <summary>Buys the day's deals with the gems that the garage has left.</summary>
    private static void BuyDeals()
    {
        // A deal for 30 gems needs 50 in the wallet. Gems are read anew for each deal, so earlier
        // purchases count and the reserve outlasts them all.
        foreach (var deal in DailyDeals.Deals)
            if (deal is { IsSold: false, Offer: { Currency: CurrencyUnit.GEM } offer } && offer.Amount + GemsInReserve <= Gems)
                offer.Buy(static _ => { });
    }

    /// <summary>Takes new cards. Nearly all achievements pay with them, and each one that is looked at counts.</summary>
    private static void TakeCards()
    {
        // Achievements are claimed before the cards are viewed, so cards they pay bring their gem
        // in the same sitting. NUM_TRACKS is only the end of the range.
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
            foreach (var achievement in AllAchievements.Of(track).All.Where(static achievement => achievement.IsReady))
                AllAchievements.Claim(achievement, place: default);
        foreach (var card in Enum.GetValues<CardId>())
            if (CollectedCards.ViewCard(card))
                GemsAdd(1, CurrencySource.CARD);
    }
}
