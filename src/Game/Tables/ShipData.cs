using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

/// <summary>All ships from the first to the best. Ships of one class stand together.</summary>
public sealed class ShipData : DataAsset
{
    public Ship[] Ships { get; init; } = [];

    /// <summary>Allocates nothing, because it is called in every frame of a drag.</summary>
    public bool IsBestInClass(Ship? ship)
    {
        if (ship is null)
            return false;
        foreach (var other in Ships)
            if (other.Class == ship.Class && other.Number > ship.Number)
                return false;
        return true;
    }

    /// <summary>Allocates nothing, because it is called in every frame.</summary>
    public Ship? GetFirstShipInClass(ShipClass shipClass)
    {
        foreach (var ship in Ships)
            if (ship.Class == shipClass)
                return ship;
        return Missing(nameof(GetFirstShipInClass), shipClass);
    }

    /// <inheritdoc cref="GetFirstShipInClass"/>
    public Ship? GetLastShipInClass(ShipClass shipClass)
    {
        for (int i = Ships.Length - 1; i >= 0; i--)
            if (Ships[i].Class == shipClass)
                return Ships[i];
        return Missing(nameof(GetLastShipInClass), shipClass);
    }

    /// <summary>No values of ships can be changed remotely yet, so this only reports entries without the number of a ship.</summary>
    /// <param name="shipLevelKey">Names the ship within an entry. Empty: each entry stands for the ship at its place.</param>
    public void Configure(JsonNode? configData, string shipLevelKey)
    {
        if (shipLevelKey.Length == 0 || configData is not JsonArray entries)
            return;
        foreach (var entry in entries)
            if (!entry.TryGet(shipLevelKey).TryGetIntValue(out _))
                Log.Error($"[ShipData:Configure] Failed to find integer shipLevelKey: {shipLevelKey}");
    }

    private static Ship? Missing(string asker, ShipClass shipClass)
    {
        Log.Error($"ShipData.{asker}() - couldn't find a ship of class {shipClass}");
        return null;
    }
}
