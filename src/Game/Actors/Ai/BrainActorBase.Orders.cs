using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Orders that behaviours and others give: where to fly, what to attack with, and ways from node to node.</summary>
public abstract partial class BrainActorBase
{
    private const int NoAttack = 0;

    private int _attackRequested;

    /// <summary>So near it is at its destination.</summary>
    public float RangeArrival { get; set; }

    public Vector3 DestinationPos { get; protected set; }

    public bool IsAtCurrentDestination { get; private set; }

    /// <summary>None for one that has no home.</summary>
    public Vector3? HomePosition { get; set; }

    /// <summary>Until the end of the frame.</summary>
    public bool IsAttackRequested => _attackRequested != NoAttack;

    /// <summary>The way from node to node on which it is; none for all others.</summary>
    public NodeScript? NodeScript { get; private set; }

    /// <param name="speedNorm">Share of its top speed.</param>
    /// <returns>False when nobody can obey.</returns>
    public bool IssueMoveOrder(Vector3 destination, float speedNorm = 1)
    {
        if (!OwnerActor || OwnerActor.IsDead)
            return false;
        DestinationPos = destination;
        IsAtCurrentDestination = MathHelper.ApproxEquals(OwnerActor.Position, destination, RangeArrival);
        return OwnerActor.OnBrainGivenDestination(destination, speedNorm);
    }

    public void StopAllMovement()
    {
        if (IssueMoveOrder(OwnerActor.Position))
            IsAtCurrentDestination = true;
    }

    /// <param name="attackId">What it means, the kind of brain knows.</param>
    public void RequestAttack(int attackId) => _attackRequested = attackId;

    /// <summary>Puts the actor onto the head node. From there it goes on by itself.</summary>
    public bool EnterNodeScript(PathNodeGroup group)
    {
        if (!OwnerActor || group.HeadNode is not { AtNodeBehaviour: not BehaviourProject.NONE } head)
            return false;
        NodeScript = new NodeScript(head);
        OwnerActor.Teleport(head.Position, head.Forward);
        return PushNodeBehaviour(head.AtNodeBehaviour, replace: false);
    }

    public bool PushNodeBehaviour(BehaviourProject behaviour, bool replace)
    {
        if (BehavePool.GetBehaviour(behaviour, this) is not { } pushed)
            return false;
        if (pushed is not INodeBehaviour)
            Log.Warning($"{DebugLogPrefix}PushNodeBehaviour - {behaviour} knows nothing of nodes");
        PushBehaviour(pushed, BehaviourKind.Move, replace);
        return true;
    }

    /// <summary>Its last node becomes its home.</summary>
    public void ExitNodeScript()
    {
        if (NodeScript is not { } script)
            return;
        HomePosition = script.Node.Position;
        script.Leave();
        NodeScript = null;
    }

    /// <summary>At the end of the frame: who acts on requests does it now.</summary>
    protected virtual void UpdateAttacks() => _attackRequested = NoAttack;
}
