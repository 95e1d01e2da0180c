using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Orders that behaviours and others give: where to fly, what to attack with, and ways from node to node.</summary>
public abstract partial class BrainActorBase
{
    private const int NoAttack = 0;

    private int _attackRequested;

    /// <summary>Distance from the destination at which the actor has arrived.</summary>
    public float RangeArrival { get; set; }

    public Vector3 DestinationPos { get; protected set; }

    public bool IsAtCurrentDestination { get; private set; }

    /// <summary>Where the actor returns to. Null for an actor without a home.</summary>
    public Vector3? HomePosition { get; set; }

    /// <summary>Whether a behaviour has asked for an attack in this frame.</summary>
    public bool IsAttackRequested => _attackRequested != NoAttack;

    /// <summary>Where the actor is on its way from node to node. Null for actors that don't follow nodes.</summary>
    public NodeScript? NodeScript
    {
        get;
        private set
        {
            field?.Leave();
            field = value;
        }
    }

    /// <param name="speedNorm">Share of the top speed at which to fly.</param>
    /// <returns>False when the actor can't obey.</returns>
    public bool IssueMoveOrder(Vector3 destination, float speedNorm = 1)
    {
        if (!OwnerActor || OwnerActor.IsDead)
            return false;
        DestinationPos = destination;
        IsAtCurrentDestination = Vector3.Distance(OurPos, destination) <= RangeArrival;
        return OwnerActor.OnBrainGivenDestination(destination, speedNorm);
    }

    public void StopAllMovement()
    {
        if (IssueMoveOrder(OwnerActor.Position))
            IsAtCurrentDestination = true;
    }

    /// <param name="attackId">Number of the attack, whose meaning depends on the kind of brain.</param>
    public void RequestAttack(int attackId) => _attackRequested = attackId;

    /// <summary>Puts the actor onto the group's head node. From there it wanders on by itself.</summary>
    public bool EnterNodeScript(PathNodeGroup group)
    {
        if (!OwnerActor || group.HeadNode is not { AtNodeBehaviour: not BehaviourName.NONE } head)
            return false;
        // The last way is left first, since it may hold the same node.
        NodeScript = null;
        NodeScript = new NodeScript(head);
        OwnerActor.Teleport(head.Position, head.Forward);
        // Whoever leads the actor along its last way has no nodes to come back to.
        return PushNodeBehaviour(head.AtNodeBehaviour, replace: GetBehaviour(BehaviourKind.Move) is INodeBehaviour);
    }

    public bool PushNodeBehaviour(BehaviourName behaviour, bool replace)
    {
        if (BehavePool.GetBehaviour(behaviour, this) is not { } pushed)
            return false;
        if (pushed is not INodeBehaviour)
            Log.Warning(
                $"{LogTag}VogonConstructorScriptPushBehaviour - was are entering a VCScript but are popping a non Vcs behaviour this should not happen, Behaviour: {behaviour:D}"
            );
        PushBehaviour(pushed, BehaviourKind.Move, replace);
        return true;
    }

    /// <summary>Takes the actor off its way from node to node. Its last node becomes its home.</summary>
    public void ExitNodeScript()
    {
        if (NodeScript is not { } script)
            return;
        HomePosition = script.Node.Position;
        NodeScript = null;
    }

    /// <summary>Frees the actor's node when no behaviour leads it from node to node any more, not even one that waits.</summary>
    private void LeaveNodesIfLedElsewhere()
    {
        if (NodeScript is not null && !_stacks.LeadFromNodeToNode)
            NodeScript = null;
    }

    /// <summary>Carries out the requested attack at the end of the frame. Here it is only dropped.</summary>
    protected virtual void UpdateAttacks() => _attackRequested = NoAttack;
}
