using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Stays at a node for a while, and until one that follows is free.</summary>
public sealed class BehaveAtNode : BehaveBase
{
    private float _timeLeft;

    public override BehaviourProject BehaviourType => BehaviourProject.AT_NODE;

    private BrainFreighter Brain => (BrainFreighter)OwnerBrain!;

    public override void InitialiseData(object[] initData) => _timeLeft = SharedRandom.Range(0, Brain.Node?.LongestStop ?? 0);

    public override void OnUpdate()
    {
        _timeLeft -= TrackClock.Delta;
        if (_timeLeft > 0 || Brain.Node?.ChooseWay() is not { } next)
            return;
        Brain.Node = next;
        Brain.PushBehaviour(BehaviourProject.TRAVERSE_LINK, Kind, replace: true);
    }
}

/// <summary>Flies to the next node, and waits on the way as long as there is somebody to wait for.</summary>
public sealed class BehaveTraverseLink : BehaveBase
{
    private const float ArrivalRange = 35;

    public override BehaviourProject BehaviourType => BehaviourProject.TRAVERSE_LINK;

    public override void OnUpdate()
    {
        var brain = (BrainFreighter)OwnerBrain!;
        var node = brain.Node!;
        brain.Destination = (brain.HasTargetValid ? OwnerActor.Position : node.Position, Vector3.Zero);
        if (Vector3.Distance(OwnerActor.Position, node.Position) < (node.LongestStop > 0 ? 1 : ArrivalRange))
            brain.PushBehaviour(BehaviourProject.AT_NODE, Kind, replace: true);
    }
}
