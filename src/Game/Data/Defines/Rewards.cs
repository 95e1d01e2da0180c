/*
 * Numbers reward types and sources, currency units, rarities and printer phases by position from
 * 0, so inserting or reordering a member shifts the numbers of those after it.
 */
namespace GameDefines;

public enum eRewardType
{
    NULL,
    CREDITS,
    GEMS,
    CRATES,
    WEAPON,
}

public enum eRewardSource
{
    MERGE,
    IDLE_LAP,
    QTE,
    CARD,
    SPY_SHIP,
    OFFLINE_EARNINGS,
    PLAYER_RANK,
    PRINTER,
    EVENT,
    REWARD_BOARD,
    ACHIEVEMENT,
    TROPHY_ROAD,
    NEW_TRACK_BONUS,
    DAILY_LOGIN_REWARD,
}

public enum eCurrencyUnit
{
    CREDIT,
    GEM,
    SHARD,
}

public enum eRarity
{
    COMMON,
    UNCOMMON,
    RARE,
    EPIC,
    LEGENDARY,
}

public enum ePrinterPhase
{
    LOCKED,
    AWAITING_KEY,
    PRINTING,
    PRINT_COMPLETE,
}
