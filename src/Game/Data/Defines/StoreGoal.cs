namespace Quennarvolt.Game.Data.Defines;

/// <summary>What the player can be led to in the shop.</summary>
public enum StoreGoal
{
    Gems,

    /// <summary>The free thing among the daily deals.</summary>
    Gift,
    SeasonPass,
    NoAds,
}
