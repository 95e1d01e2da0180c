/*
 * Labels each change of a currency with its reason, and translates the source of a reward into the
 * source under which the currency is booked. The add and remove methods of the wallet hand these
 * labels on to the listeners of Gained and Spent; the amounts don't depend on them. The
 * translation keeps no state, so it can be called at any time.
 */
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>Why a currency was gained or spent.</summary>
public static partial class Wallet
{
    /// <summary>
    /// DEBUG and FTUE come from no reward source, so only a direct caller can pass them.
    /// </summary>
    public enum CurrencySource
    {
        NULL,
        IDLE_INCOME,
        OFFLINE_EARNINGS,
        SPY_SHIP,
        QUICK_TIME,
        REWARD_BOARD,
        DEBUG,
        FTUE,
        PRINTER,
        EVENT,
        CARD,
        PLAYER_RANK,
        ACHIEVEMENT,
        PREMIUM_STORE,
        TROPHY_ROAD,
        NEW_TRACK_BONUS,
        PREMIUM_STORE_AD,
        DAILY_LOGIN_REWARD,
    }

    /// <summary>
    /// Numbered by position from NULL = 0: a reason put in the middle shifts the numbers of those
    /// after it.
    /// </summary>
    public enum CurrencySpendReason
    {
        NULL,
        DEBUG,
        PRINTER_UNLOCK,
        PRINTER_REDUCE_TIME,
        PRINTER_INSTANT_PRINT,
        PREMIUM_STORE_PURCHASE,
        PURCHASE_SHIP,
        EVENT_TICKET,
        FREE_SHIP_UPGRADE,
        SPY_SHIP_CLAIM,
        QUICK_BUY_SHIP,
        UPGRADE_SHIP,
        OFFLINE_EARNING_MULTIPLIER,
        FUSE_WEAPONS,
    }

    /// <summary>Finds the source under which a reward is booked. False for sources that pay no currency.</summary>
    public static bool TryGetCurrencySourceFromRewardSource(RewardSource rewardSource, out CurrencySource currencySource)
    {
        // MERGE gives null, hence NULL and false; QTE gives QUICK_TIME and true.
        var found = SourceOf(rewardSource);
        currencySource = found ?? CurrencySource.NULL;
        return found is not null;
    }

    /// <summary>
    /// Null means that no currency is booked. There is no default arm, so a value without its own
    /// arm throws: a new RewardSource needs one here.
    /// </summary>
    private static CurrencySource? SourceOf(RewardSource reward) =>
        reward switch
        {
            RewardSource.MERGE => null,
            RewardSource.IDLE_LAP => CurrencySource.IDLE_INCOME,
            RewardSource.QTE => CurrencySource.QUICK_TIME,
            RewardSource.CARD => CurrencySource.CARD,
            RewardSource.SPY_SHIP => CurrencySource.SPY_SHIP,
            RewardSource.OFFLINE_EARNINGS => CurrencySource.OFFLINE_EARNINGS,
            RewardSource.PLAYER_RANK => CurrencySource.PLAYER_RANK,
            RewardSource.PRINTER => CurrencySource.PRINTER,
            RewardSource.EVENT => CurrencySource.EVENT,
            RewardSource.REWARD_BOARD => CurrencySource.REWARD_BOARD,
            RewardSource.ACHIEVEMENT => CurrencySource.ACHIEVEMENT,
            RewardSource.TROPHY_ROAD => CurrencySource.TROPHY_ROAD,
            RewardSource.NEW_TRACK_BONUS => CurrencySource.NEW_TRACK_BONUS,
            RewardSource.DAILY_LOGIN_REWARD => CurrencySource.DAILY_LOGIN_REWARD,
            RewardSource.PREMIUM_STORE => CurrencySource.PREMIUM_STORE,
            RewardSource.PREMIUM_STORE_AD => CurrencySource.PREMIUM_STORE_AD,
        };
}
