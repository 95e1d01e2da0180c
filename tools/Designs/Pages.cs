/*
 * Makes a named canvas with one element that fills it, and finds ships by level.
 */
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Designs;

/// <summary>Pages to build layouts on.</summary>
internal static class Pages
{
    public static InterfaceRect New(string name) => ((InterfaceRect)Building.NewCanvas(name).Transform).Element("Page", Place.Fill());

    /// <summary>
    /// The level must have a ship: nothing is checked here.
    /// </summary>
    public static Ship ShipOf(int level) => GameData.Instance.GetShipData(level)!;
}
