/*
 * Names the causes that travel with each currency change: an ECurrencySource goes through
 * CurrencyAdd to the listeners of _OnGained, an ECurrencySpendReason through CurrencyRemove to
 * those of _OnSpent. Neither alters the amount. An eRewardSource has to be turned into an
 * ECurrencySource through the map before it can be passed to CurrencyAdd.
 */
using GameDefines;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Why a currency was gained or spent.</summary>
public static partial class ControllerCurrency
{
    /// <summary>
    /// The lookup fails for a source without an entry, so a new reward that pays currency needs one
    /// here. Names can differ between the sides: IDLE_LAP becomes IDLE_INCOME.
    /// </summary>
    private static readonly Dictionary<eRewardSource, ECurrencySource> REWARD_SOURCE_TO_CURRENCY_SOURCE_MAP = new()
    {
        [eRewardSource.IDLE_LAP] = ECurrencySource.IDLE_INCOME,
        [eRewardSource.QTE] = ECurrencySource.QUICK_TIME,
        [eRewardSource.CARD] = ECurrencySource.CARD,
        [eRewardSource.SPY_SHIP] = ECurrencySource.SPY_SHIP,
        [eRewardSource.OFFLINE_EARNINGS] = ECurrencySource.OFFLINE_EARNINGS,
        [eRewardSource.PLAYER_RANK] = ECurrencySource.PLAYER_RANK,
        [eRewardSource.PRINTER] = ECurrencySource.PRINTER,
        [eRewardSource.EVENT] = ECurrencySource.EVENT,
        [eRewardSource.REWARD_BOARD] = ECurrencySource.REWARD_BOARD,
        [eRewardSource.ACHIEVEMENT] = ECurrencySource.ACHIEVEMENT,
        [eRewardSource.TROPHY_ROAD] = ECurrencySource.TROPHY_ROAD,
        [eRewardSource.NEW_TRACK_BONUS] = ECurrencySource.NEW_TRACK_BONUS,
        [eRewardSource.DAILY_LOGIN_REWARD] = ECurrencySource.DAILY_LOGIN_REWARD,
    };

    /// <summary>
    /// DEBUG, FTUE and PREMIUM_STORE, among others, are not in the map; callers name them directly.
    /// </summary>
    public enum ECurrencySource
    {
        /// <summary>
        /// As the value 0 it is also what a failed lookup leaves in the out parameter.
        /// </summary>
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

    public enum ECurrencySpendReason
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

    /// <summary>False for sources that pay no currency.</summary>
    public static bool TryGetCurrencySourceFromRewardSource(eRewardSource rewardSource, out ECurrencySource currencySource) =>
        REWARD_SOURCE_TO_CURRENCY_SOURCE_MAP.TryGetValue(rewardSource, out currencySource);
}
