using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>One of the sixty ships: what it earns, costs and can do. The player's progress on it is kept elsewhere.</summary>
public sealed class Ship : MergableObject
{
    /// <summary>Coins per second in play, before all upgrades and bonuses.</summary>
    public double _pGoldPerSecond { get; init; }

    /// <summary>In coins; every purchase raises it.</summary>
    public double _pBaseCost { get; init; }

    public double _pBaseGemCost { get; init; }

    /// <summary>The ship level of a quick buy while this is the best one unlocked in its class.</summary>
    public int _pLevelQuickBuy { get; init; }

    /// <summary>The ship level of free crates while this is the best one unlocked in its class.</summary>
    public int _pLevelFreeGift { get; init; }

    public int _pStatSpeed { get; init; }

    public int _pStatThrust { get; init; }

    public int _pStatShield { get; init; }

    public int _pStatHandling { get; init; }

    public eTeam _pTeam { get; init; }

    public eShipClass _pClass { get; init; }

    public Color _pColourPanelMain { get; init; } = Color.Hex(0x1E8EB4);

    public Color _pColourPanelEdge { get; init; } = Color.Hex(0x8FF0FC);

    public Color _pColourPanelLevelMain { get; init; } = Color.Hex(0x006690);

    public Color _pColourPanelLevelEdge { get; init; } = Color.Hex(0x029BC1);

    /// <summary>The large picture.</summary>
    public Sprite? _pShipRender => AssetLibrary.Find<Sprite>($"{_pItemID} LARGE");

    public string _pTeamAndModel => $"{_pTeam.ToStringPretty()} {_pDisplayName}";

    public bool _pIsMaxLevelInClass => GameData._pInstance._pShipData.IsMaxLevelInClass(this);

    /// <summary>With the multiplier of the ship's upgrade level, and the lower rate for the time away.</summary>
    public double GetGoldPerSecond(bool includeShipLevelUpgrade, bool isOfflineEarnings, int? shipLevelOverride = null)
    {
        double rate = _pGoldPerSecond;
        if (includeShipLevelUpgrade)
            rate *= GameData._pInstance.GetShipLevelStatMultiplier(
                _pClass,
                shipLevelOverride ?? ControllerShipUpgrades.GetShipLevel(_pItemID)
            );
        return isOfflineEarnings ? rate * GameData._pInstance._pOfflineEarningsMultiplier : rate;
    }

    /// <summary>At that upgrade level.</summary>
    public StatData GetStat(eShipStat statType, int shipLevel)
    {
        int baseValue = GetStatBaseValue(statType);
        float multiplier = GameData._pInstance.GetShipLevelStatMultiplier(_pClass, Math.Max(1, shipLevel));
        return new StatData((int)MathF.Round(baseValue * multiplier), baseValue);
    }

    public int GetStatBaseValue(eShipStat statType)
    {
        switch (statType)
        {
            case eShipStat.SPEED:
                return _pStatSpeed;
            case eShipStat.THRUST:
                return _pStatThrust;
            case eShipStat.SHIELDS:
                return _pStatShield;
            case eShipStat.HANDLING:
                return _pStatHandling;
            default:
                Log.Error($"Ship.GetStat() - unhandled case: {statType}");
                return 0;
        }
    }

    /// <summary>A stat as it is shown, and the share that upgrades have in it.</summary>
    public readonly record struct StatData(int _finalValue, int _baseValue)
    {
        public int _valueAddedByUpgrades => _finalValue - _baseValue;
    }
}
