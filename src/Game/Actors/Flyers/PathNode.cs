using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>A way from one node to another, and how it is flown.</summary>
public sealed class NodeLink(PathNode to)
{
    public PathNode To => to;

    public BehaviourName TraverseBehaviour { get; set; } = BehaviourName.TRAVERSE_LINK;
}

/// <summary>A place in the air, with the ways that lead on from it. It moves with the object of its group.</summary>
public sealed class PathNode(PathNodeGroup group, Vector3 localPosition, Vector3 forward)
{
    private readonly List<NodeLink> _links = [];

    public PathNodeGroup Group => group;

    public Vector3 Position => group.Transform.ToWorldPoint(localPosition);

    public Vector3 Forward => forward;

    public BehaviourName AtNodeBehaviour { get; set; } = BehaviourName.AT_NODE;

    // How long an actor halts here, in seconds.
    public float StopTimeMin { get; set; }
    public float StopTimeMax { get; set; }

    public bool ShouldStopAtNode => StopTimeMax != 0;

    public IReadOnlyList<NodeLink> Links => _links;

    /// <summary>Whether an actor is here or on its way here. Others keep away until it is gone.</summary>
    public bool IsTaken { get; internal set; }

    /// <summary>Any link to a node that is free.</summary>
    /// <param name="previous">The node that the actor comes from, to which it won't return.</param>
    public NodeLink? GetRandomNextLink(PathNode? previous = null)
    {
        int first = SharedRandom.Range(0, _links.Count);
        for (int i = 0; i < _links.Count; i++)
            if (_links[(first + i) % _links.Count] is { To.IsTaken: false } link && link.To != previous)
                return link;
        return null;
    }

    /// <summary>The link whose direction is closest to the given one.</summary>
    public NodeLink? GetLinkNearestToDirection(Vector3 direction, PathNode? previous = null) =>
        _links.Where(link => link.To != previous).MinBy(link => Vectors.Angle(link.To.Position - Position, direction));

    internal NodeLink LinkTo(PathNode node)
    {
        if (_links.Find(link => link.To == node) is { } known)
            return known;
        _links.Add(new NodeLink(node));
        return _links[^1];
    }

    internal void Unlink(PathNode node) => _links.RemoveAll(link => link.To == node);
}
