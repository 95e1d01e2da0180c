/*
 * Pairs the name and portrait that ShipMarker puts on its plate, taken from an opponent's entry.
 */
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Name and portrait of a pilot.</summary>
public sealed record PilotCard(string Name = "", Sprite? Avatar = null)
{
    public static PilotCard Of(Opponent pilot) => new(pilot.Name, pilot.Avatar);
}
