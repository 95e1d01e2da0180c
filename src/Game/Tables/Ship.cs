using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tables;

/// <summary>One of the sixty ships: what it earns, costs and can do. The player's progress on it is kept elsewhere.</summary>
public sealed class Ship : MergeableObject
{
    /// <summary>Coins per second in play, before all upgrades and bonuses.</summary>
    public double GoldPerSecond { get; init; }

    /// <summary>In coins; every purchase raises it.</summary>
    public double BaseCost { get; init; }

    public double BaseGemCost { get; init; }

    /// <summary>The ship level of a quick buy while this is the best one unlocked in its class.</summary>
    public int LevelQuickBuy { get; init; }

    /// <summary>The ship level of free crates while this is the best one unlocked in its class.</summary>
    public int LevelFreeGift { get; init; }

    public int StatSpeed { get; init; }

    public int StatThrust { get; init; }

    public int StatShield { get; init; }

    public int StatHandling { get; init; }

    public Team Team { get; init; }

    public ShipClass Class { get; init; }

    public Color ColourPanelMain { get; init; } = Color.Hex(0x1E8EB4);

    public Color ColourPanelEdge { get; init; } = Color.Hex(0x8FF0FC);

    public Color ColourPanelLevelMain { get; init; } = Color.Hex(0x006690);

    public Color ColourPanelLevelEdge { get; init; } = Color.Hex(0x029BC1);

    /// <summary>The large picture.</summary>
    public Sprite? ShipRender => AssetLibrary.Find<Sprite>($"{ItemId} LARGE");

    public string TeamAndModel => $"{Team.ToStringPretty()} {DisplayName}";

    /// <summary>For somebody who has to find it on the grid, where ships have only numbers.</summary>
    public string NameAndLevel => $"{TeamAndModel}\u00A0({ItemLevel})";

    public bool IsMaxLevelInClass => GameData.Instance.ShipData.IsMaxLevelInClass(this);

    /// <summary>At that upgrade level, with the lower rate for the time away.</summary>
    public double GetGoldPerSecond(int shipLevel, bool isOfflineEarnings)
    {
        double rate = GoldPerSecond * GameData.Instance.GetShipLevelStatMultiplier(Class, shipLevel);
        return isOfflineEarnings ? rate * GameData.Instance.OfflineEarningsMultiplier : rate;
    }

    /// <summary>At that upgrade level.</summary>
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
