using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>A way from one node to another, and how it is flown.</summary>
public sealed class NodeLink(PathNode to)
{
    public PathNode To => to;

    public BehaviourProject TraverseBehaviour { get; set; } = BehaviourProject.TRAVERSE_LINK;
}

/// <summary>A place in the air, with the ways that lead on from it.</summary>
public sealed class PathNode(PathNodeGroup group, Vector3 position, Vector3 forward)
{
    private readonly List<NodeLink> _links = [];

    public PathNodeGroup Group => group;

    public Vector3 Position => position;

    public Vector3 Forward => forward;

    public BehaviourProject AtNodeBehaviour { get; set; } = BehaviourProject.AT_NODE;

    // In seconds.
    public float StopTimeMin { get; set; }
    public float StopTimeMax { get; set; }

    public bool ShouldStopAtNode => StopTimeMax != 0;

    public IReadOnlyList<NodeLink> Links => _links;

    /// <summary>Somebody is here or on the way. Nobody else comes here meanwhile.</summary>
    public bool IsTaken { get; internal set; }

    /// <summary>Any way that is free.</summary>
    /// <param name="previous">Where no way may lead back to.</param>
    public NodeLink? GetRandomNextLink(PathNode? previous = null)
    {
        int first = SharedRandom.Range(0, _links.Count);
        for (int i = 0; i < _links.Count; i++)
            if (_links[(first + i) % _links.Count] is { To.IsTaken: false } link && link.To != previous)
                return link;
        return null;
    }

    /// <summary>The way that deviates least from a direction.</summary>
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
