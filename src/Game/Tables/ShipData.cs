using System.Text.Json.Nodes;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Ships;

/// <summary>All ships, from the first to the best; those of a class stand together.</summary>
public sealed class ShipData : DataAsset
{
    public Ship[] _pShips { get; init; } = [];

    /// <summary>Asked in every frame of a drag, so it takes no memory.</summary>
    public bool IsMaxLevelInClass(Ship? ship)
    {
        if (ship is null)
            return false;
        foreach (var other in _pShips)
            if (other._pClass == ship._pClass && other._pItemLevel > ship._pItemLevel)
                return false;
        return true;
    }

    public bool IsMaxLevelInClass(int shipLevel) => IsMaxLevelInClass(GameData._pInstance.GetShipData(shipLevel));

    /// <summary>Asked in every frame, so it takes no memory.</summary>
    public Ship? GetFirstShipInClass(eShipClass shipClass)
    {
        foreach (var ship in _pShips)
            if (ship._pClass == shipClass)
                return ship;
        return Missing(nameof(GetFirstShipInClass), shipClass);
    }

    public Ship? GetLastShipInClass(eShipClass shipClass) =>
        Array.FindLast(_pShips, ship => ship._pClass == shipClass) ?? Missing(nameof(GetLastShipInClass), shipClass);

    public int GetLowestShipLevelInClass(eShipClass shipClass) => GetFirstShipInClass(shipClass)?._pItemLevel ?? 0;

    public int GetHighestShipLevelInClass(eShipClass shipClass) => GetLastShipInClass(shipClass)?._pItemLevel ?? 0;

    /// <summary>Remote values for ships: none can be changed so far, so this only reports entries that name no ship.</summary>
    public void Configure(JsonNode? configData, string shipLevelKey)
    {
        if (configData is not JsonArray entries)
            return;
        foreach (var entry in entries)
            if (!entry.TryGetIntChildValue(shipLevelKey, out _))
                Log.Error($"[ShipData:Configure] Failed to find integer shipLevelKey: {shipLevelKey}");
    }

    private static Ship? Missing(string asker, eShipClass shipClass)
    {
        Log.Error($"ShipData.{asker}() - couldn't find a ship of class {shipClass}");
        return null;
    }
}
