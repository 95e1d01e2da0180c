using Quennarvolt.Game.Actors;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>On the range weapons hurt as in a race, but nobody announces them, and ships have their comic words as on the hub.</summary>
public sealed class RangeRules : RaceRules
{
    public override bool AnnouncesWeapons => false;
    public override bool HasSpeedWords => true;
}
