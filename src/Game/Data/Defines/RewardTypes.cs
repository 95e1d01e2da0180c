namespace Quennarvolt.Game.Data.Defines;

/// <summary>What a golden ship drops, as it is saved and stands in tables. The game itself goes by kinds of rewards.</summary>
public enum RewardType
{
    NULL,
    CREDITS,
    GEMS,
    CRATES,
    WEAPON,
}

public enum RewardSource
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
    PREMIUM_STORE,
    PREMIUM_STORE_AD,
}

/// <summary>A single coin or gem, or a heap of them.</summary>
public enum RewardIconSize
{
    SMALL,
    LARGE,
}

public enum CurrencyUnit
{
    CREDIT,
    GEM,
    SHARD,
}

/// <summary>Boosts that raise all earnings for a while.</summary>
public enum TimedEarningBoostTier
{
    Tier1,
    Tier2,
    Tier3,
}

public enum Rarity
{
    COMMON,
    UNCOMMON,
    RARE,
    EPIC,
    LEGENDARY,
}

public enum PrinterPhase
{
    Locked,
    AwaitingKey,
    Printing,
    PrintComplete,
}
