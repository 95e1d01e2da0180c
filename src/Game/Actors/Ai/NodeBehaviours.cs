using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Stays at a node for a while, and until a way from there is free.</summary>
public sealed class BehaveAtNode : BehaveBase, INodeBehaviour
{
    private float _timeLeft;

    public override BehaviourName BehaviourType => BehaviourName.AT_NODE;

    public override void OnUpdate()
    {
        _timeLeft -= Clock.Delta;
        if (_timeLeft > 0)
            return;
        if (
            OwnerBrain!.NodeScript is not { IsAtEnd: false } script
            || (script.ChooseNext() && !OwnerBrain.PushNodeBehaviour(script.Link!.TraverseBehaviour, replace: true))
        )
            Finish();
    }

    protected override void OnStart() => Stay();

    protected override void OnUnPause() => Stay();

    private void Stay()
    {
        OwnerBrain!.StopAllMovement();
        _timeLeft = OwnerBrain.NodeScript is { Node: var node } ? SharedRandom.Range(node.StopTimeMin, node.StopTimeMax) : 0;
    }
}

/// <summary>Flies to the next node, and straight on to another one where it needn't halt.</summary>
public class BehaveTraverseLink : BehaveGoToPoint, INodeBehaviour
{
    public override BehaviourName BehaviourType => BehaviourName.TRAVERSE_LINK;

    protected override Vector3? TargetPoint => OwnerBrain!.NodeScript?.Node.Position;

    protected override void OnArrived()
    {
        var script = OwnerBrain!.NodeScript!;
        script.Arrive();
        bool halts = script.Node.ShouldStopAtNode || !script.ChooseNext();
        if (halts && !OwnerBrain.PushNodeBehaviour(script.Node.AtNodeBehaviour, replace: true))
            Finish();
    }
}

/// <summary>Flies to the next node, but waits on the way while the brain has a target.</summary>
public sealed class BehaveTraverseLinkWaitOnThreat : BehaveTraverseLink
{
    public override BehaviourName BehaviourType => BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT;

    public override void OnUpdate()
    {
        if (OwnerBrain!.HasTargetValid && !HasArrived)
            Stop();
        else
            base.OnUpdate();
    }
}
