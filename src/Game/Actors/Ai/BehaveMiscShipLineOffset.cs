/*
 * Sets on each update how far ahead the ship's follow point may lie: the target's distance while
 * the target is in front, otherwise the ship's configured look-ahead distance.
 */
using System.Numerics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Keeps the ship's eyes no further ahead than its target.</summary>
public sealed class BehaveMiscShipLineOffset : BehaveBase
{
    /// <summary>
    /// Between unit vectors this is an angle of 60 degrees.
    /// </summary>
    private const float DotProdInFront = 0.5f;

    public override BehaviourName BehaviourType => BehaviourName.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)OwnerBrain!;
        brain.DistFollowPointForcedMax = WayToTargetAhead(brain) ?? brain.OwnerSpliner.ActorDataSpliner.DistLookAheadMax;
    }

    private static float? WayToTargetAhead(BrainShip brain) =>
        brain.TargetInfo is { } target && Vector3.Dot(target.DirToTarget, brain.OwnerShip.Forward) >= DotProdInFront
            ? target.DistToTarget
            : null;
}
