using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>The models of all ships. Each is made when it is wanted, and shared while anything shows it.</summary>
public static class ShipModels
{
    private static readonly ConcurrentDictionary<(string Team, int Class, int Number), WeakReference<ShipModel>> Made = new();

    /// <summary>Keeps a model for as long as its mesh is in use.</summary>
    private static readonly ConditionalWeakTable<Mesh, ShipModel> InUse = [];

    public static ShipModel Of(ItemId ship) => Of(DesignOf(ship));

    public static ShipModel Of(ShipDesign design)
    {
        var known = Made.GetOrAdd((design.Team, design.Class, design.Number), _ => new WeakReference<ShipModel>(null!));
        lock (known)
        {
            if (known.TryGetTarget(out var model))
                return model;
            model = new ShipModel(design);
            known.SetTarget(model);
            InUse.Add(model.Mesh, model);
            return model;
        }
    }

    /// <summary>The teams take turns; each turn is a class.</summary>
    public static ShipDesign DesignOf(ItemId ship)
    {
        int teams = TeamShips.All.Count;
        return TeamShips.All[(int)ship % teams].OfClass((int)ship / teams + 1);
    }
}
