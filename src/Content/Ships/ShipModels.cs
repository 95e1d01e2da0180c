using System.Collections.Concurrent;
using GameDefines;

namespace Quennarvolt.Content.Ships;

/// <summary>The models of all ships. Each is made when it is first wanted and kept for the run.</summary>
public static class ShipModels
{
    private static readonly ConcurrentDictionary<(string Team, int Class, int Number), Lazy<ShipModel>> Made = new();

    public static ShipModel Of(eItemID ship) => Of(DesignOf(ship));

    public static ShipModel Of(ShipDesign design) =>
        Made.GetOrAdd((design.Team, design.Class, design.Number), _ => new Lazy<ShipModel>(() => new ShipModel(design))).Value;

    /// <summary>Makes a ship on another thread, so that <see cref="Of"/> has it ready.</summary>
    public static Task Prepare(eItemID ship) => Task.Run(() => Of(ship));

    /// <summary>The teams take turns; each turn is a class.</summary>
    public static ShipDesign DesignOf(eItemID ship)
    {
        int teams = TeamShips.All.Count;
        return TeamShips.All[(int)ship % teams].OfClass((int)ship / teams + 1);
    }
}
