namespace Quennarvolt.Game.Store.Page;

/// <summary>The parts of the shop's page, from top to bottom.</summary>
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
}
