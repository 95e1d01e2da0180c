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

    public bool IsMaxLevelInClass(Ship? ship) =>
        ship is not null && !Array.Exists(_pShips, other => other._pClass == ship._pClass && other._pItemLevel > ship._pItemLevel);

    public bool IsMaxLevelInClass(int shipLevel) => IsMaxLevelInClass(GameData._pInstance.GetShipData(shipLevel));

    /// <summary>Asked in every frame, so it takes no memory.</summary>
    public Ship? GetFirstShipInClass(eShipClass shipClass)
    {
        foreach (var ship in _pShips)
            if (ship._pClass == shipClass)
                return ship;
        return Found(null, shipClass);
    }

    public Ship? GetLastShipInClass(eShipClass shipClass) => Found(Array.FindLast(_pShips, ship => ship._pClass == shipClass), shipClass);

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

    private static Ship? Found(Ship? ship, eShipClass shipClass)
    {
        if (ship is null)
            Log.Error($"There is no ship of class {shipClass}");
        return ship;
    }
}
