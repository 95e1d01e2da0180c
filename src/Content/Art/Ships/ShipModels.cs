using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>The models of all ships.</summary>
public static class ShipModels
{
    private static readonly SharedModels<(Team Team, int Class, int Number), ShipModel> Shared = new(static ship => ship.Mesh);

    public static ShipModel Of(ItemId ship) => Of(DesignOf(ship));

    public static ShipModel Of(ShipDesign design) => Shared.Get((design.Team, design.Class, design.Number), () => new ShipModel(design));

    /// <summary>The design of a ship. The teams take turns, and each turn is a class.</summary>
    public static ShipDesign DesignOf(ItemId ship)
    {
        int teams = TeamShips.All.Count;
        return TeamShips.All[(int)ship % teams].OfClass((int)ship / teams + 1);
    }
}
