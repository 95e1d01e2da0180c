using System.Numerics;
using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>What a brain knows of its target in this frame. The distance along the track counts waypoints, negative behind.</summary>
public readonly record struct TargetInfo(
    ActorLogicBase ActorTarget,
    Vector3 PositionTarget,
    Vector3 DirToTarget,
    float DistToTarget,
    int WpsDistanceAway,
    bool IsFullyOnScreen
)
{
    public bool IsInRangeOf(IWeapon weapon) => WpsDistanceAway >= weapon.FireRangeMin && WpsDistanceAway <= weapon.FireRangeMax;
}
