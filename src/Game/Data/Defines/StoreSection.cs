namespace Quennarvolt.Game.Data.Defines;

/// <summary>Where the player can be led in the shop: to the parts of its page, from top to bottom, and to single things on it.</summary>
public enum StoreSection
{
    Limited,
    Daily,
    DailyBundle,
    Packs,

    /// <summary>Things that are bought once, for good.</summary>
    Permanent,
    Boxes,
    Coins,
    Gems,

    /// <summary>The free thing among the daily deals.</summary>
    Gift,
    SeasonPass,
    NoAds,
}
