using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Game.Statistics;

/// <summary>The money from one source within a moment. For laps the income is sent with it, in coins per second.</summary>
internal sealed record MoneyGained(string Placement, double MoneyAmount, string Type, double IdleIncome, string CurrentTrack) : GameEvent;

/// <summary>The player has bought something.</summary>
internal sealed record MoneySpent(string Placement, double MoneyAmount, string Type, string CurrentTrack) : GameEvent;

/// <summary>The player has upgraded a ship.</summary>
internal sealed record UpgradePurchased(int TotalUpgrades, string UpgradeName, double UpgradeCost, string UpgradeCurrency, int UpgradeLevel)
    : GameEvent;

/// <summary>The player has fused weapons into a better one. Times are seconds of play.</summary>
internal sealed record WeaponFusion(
    WeaponType WeaponGained,
    Rarity TierGained,
    double Cost,
    string CostType,
    int TotalTimesFusedThisWeapon,
    int TotalTimesFusedEver,
    float? GameplayTimeSinceLastFusion
) : GameEvent;

/// <summary>The player has enough weapons of a kind for a better one. Times are seconds of play.</summary>
internal sealed record WeaponFusionDetected(WeaponType WeaponGained, Rarity TierGained, float? GameplayTimeSinceLastAvailableFusion)
    : GameEvent;

/// <summary>The player has put a key into a printer.</summary>
internal sealed record PrintingRoomCardAssigned(Rarity CardType) : GameEvent;

/// <summary>The player has opened the box that a key has become.</summary>
internal sealed record PrintingRoomCardOpened(Rarity CardType) : GameEvent;

/// <summary>The player has got a key for the printers.</summary>
internal sealed record PrinterRoomCardObtained(Rarity CardType) : GameEvent;

/// <summary>The player tries another colour on a ship.</summary>
internal sealed record ShipColourSliderMoved(string ShipName) : GameEvent;

/// <summary>The player has given a ship another colour.</summary>
internal sealed record ShipColourSaved(string ShipName, float Hue) : GameEvent;
