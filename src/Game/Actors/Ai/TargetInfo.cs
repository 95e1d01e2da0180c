using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>What a brain knew of its target in the last physics step.</summary>
public sealed class TargetInfo
{
    public ActorLogicBase ActorTarget { get; private set; } = null!;

    public Vector3 PositionFloor { get; private set; }

    /// <summary>Where to aim.</summary>
    public Vector3 PositionTarget { get; private set; }

    public Vector3 DirToTarget { get; private set; }

    public float DistToTarget { get; private set; }

    /// <summary>Waypoints to the target along the track: negative behind, 0 for one that the brain doesn't see.</summary>
    public int WpsDistanceAway { get; private set; }

    /// <summary>See <see cref="Knowledge.ThreatValue"/>.</summary>
    public float ThreatValue { get; private set; }

    public bool IsFullyOnScreen { get; private set; }

    public bool IsInRangeOf(IWeapon weapon) => WpsDistanceAway >= weapon.FireRangeMin && WpsDistanceAway <= weapon.FireRangeMax;

    /// <param name="from">Where the brain's actor looks from.</param>
    internal void Update(ActorLogicBase target, Vector3 from, int wpsDistanceAway, float threatValue)
    {
        ActorTarget = target;
        PositionFloor = target.Position;
        PositionTarget = target.TargetPos;
        var way = PositionTarget - from;
        DirToTarget = Vectors.Normalise(way);
        DistToTarget = way.Length();
        WpsDistanceAway = wpsDistanceAway;
        ThreatValue = threatValue;
        IsFullyOnScreen = target.ActorVisual is { IsInCameraViewFull: true };
    }
}
