using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>One of the sixty ships: its income, price and stats. The player's upgrades of it are saved elsewhere.</summary>
public sealed class Ship : MergeableObject
{
    public override MergeableType Type => MergeableType.SHIP;

    /// <summary>Coins per second on the track, without upgrades and bonuses.</summary>
    public double GoldPerSecond { get; init; }

    /// <summary>The first price in coins. Every purchase raises it.</summary>
    public double BaseCost { get; init; }

    public double BaseGemCost { get; init; }

    /// <summary>Number of the ship that the quick buy button sells while this ship is the best one unlocked in its class.</summary>
    [JsonPropertyName("_levelQuickBuy")]
    public int QuickBuyNumber { get; init; }

    /// <summary>Number of the ships in free crates while this ship is the best one unlocked in its class.</summary>
    [JsonPropertyName("_levelFreeGift")]
    public int FreeGiftNumber { get; init; }

    public int StatSpeed { get; init; }

    public int StatThrust { get; init; }

    public int StatShield { get; init; }

    public int StatHandling { get; init; }

    public Team Team { get; init; }

    public ShipClass Class { get; init; }

    public Color ColorPanelMain { get; init; } = Color.Hex(0x1E8EB4);

    public Color ColorPanelEdge { get; init; } = Color.Hex(0x8FF0FC);

    [JsonPropertyName("_colorPanelLevelMain")]
    public Color ColorPanelNumberMain { get; init; } = Color.Hex(0x006690);

    [JsonPropertyName("_colorPanelLevelEdge")]
    public Color ColorPanelNumberEdge { get; init; } = Color.Hex(0x029BC1);

    /// <summary>The ship's large picture.</summary>
    public Sprite? ShipRender => AssetLibrary.Find<Sprite>($"{ItemId} LARGE");

    public string TeamAndModel => $"{Team.ToStringPretty()} {DisplayName}";

    /// <summary>Names the ship for players who have to find it on the grid, where ships have only numbers.</summary>
    public string NameAndNumber => $"{TeamAndModel}\u00A0({Number})";

    public bool IsBestInClass => GameData.Instance.ShipData.IsBestInClass(this);

    /// <summary>Income at that upgrade level, or the lower one for the time that the player is away.</summary>
    public double GetGoldPerSecond(int shipLevel, bool isOfflineEarnings)
    {
        double rate = GoldPerSecond * GameData.Instance.GetShipLevelStatMultiplier(Class, shipLevel);
        return isOfflineEarnings ? rate * GameData.Instance.OfflineEarningsMultiplier : rate;
    }

    /// <summary>The value at that upgrade level.</summary>
    public int GetStat(ShipStat statType, int shipLevel) => GetStatData(statType, shipLevel).FinalValue;

    /// <inheritdoc cref="GetStat"/>
    public StatData GetStatData(ShipStat statType, int shipLevel)
    {
        int baseValue = GetStatBaseValue(statType);
        return new(baseValue, (int)MathF.Round(baseValue * GameData.Instance.GetShipLevelStatMultiplier(Class, Math.Max(1, shipLevel))));
    }

    public int GetStatBaseValue(ShipStat statType)
    {
        switch (statType)
        {
            case ShipStat.SPEED:
                return StatSpeed;
            case ShipStat.THRUST:
                return StatThrust;
            case ShipStat.SHIELDS:
                return StatShield;
            case ShipStat.HANDLING:
                return StatHandling;
            default:
                Log.Error($"Ship.GetStat() - unhandled case: {statType}");
                return 0;
        }
    }
}
