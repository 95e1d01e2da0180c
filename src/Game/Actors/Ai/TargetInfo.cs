using System.Numerics;
using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>What a brain knew of its target in the last physics step. The distance along the track counts waypoints, negative behind.</summary>
public readonly record struct TargetInfo(
    ActorLogicBase ActorTarget,
    Vector3 PositionFloor,
    Vector3 PositionTarget,
    Vector3 DirToTarget,
    float DistToTarget,
    int WpsDistanceAway,
    float ThreatValue,
    bool IsFullyOnScreen
)
{
    public bool IsInRangeOf(IWeapon weapon) => WpsDistanceAway >= weapon.FireRangeMin && WpsDistanceAway <= weapon.FireRangeMax;
}
