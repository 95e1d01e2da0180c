using System.Numerics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Keeps a ship from looking past the target that flies ahead of it.</summary>
public sealed class BehaveMiscShipLineOffset : BehaveBase
{
    private const float DOT_PROD_IN_FRONT = 0.5f;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)_pOwnerBrain!;
        float farthest = brain._pOwnerSpliner._pActorDataSpliner._pDistLookAheadMax;
        if (brain._pHasTargetValid && brain._pTargetInfo is var target && Vector3.Dot(target._dirToTarget, _pOwnerActor._pForward) >= DOT_PROD_IN_FRONT)
            farthest = target._distToTarget;
        brain._pDistFollowPointForcedMax = farthest;
    }
}
