using Quennarvolt.Game.Actors;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>On the range weapons hurt as in a race, but nobody announces them, and ships have their comic words as on the hub.</summary>
public sealed class RangeRules : RaceRules
{
    /// <summary>Factor on the speed of all ships, as the developer has chosen it.</summary>
    public float ShipSpeed { get; set; } = 1;

    public override bool AnnouncesWeapons => false;
    public override bool HasSpeedWords => true;
    public override float PlayersSpeed => ShipSpeed;
    public override bool StartsWithThrusters => true;
    public override bool HasEngineSound => false;
}
