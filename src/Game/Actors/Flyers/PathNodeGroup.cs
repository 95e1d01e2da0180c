using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>Nodes with ways between them. Any brain can enter at the head node and wander from one to the next.</summary>
public class PathNodeGroup : Component
{
    private readonly List<PathNode> _pathNodes = [];
    private PathNode? _head;

    public IReadOnlyList<PathNode> PathNodes => _pathNodes;

    /// <summary>Where actors enter the group: the first node, unless another one was chosen.</summary>
    public PathNode? HeadNode
    {
        get => _head ?? _pathNodes.FirstOrDefault();
        set => _head = value;
    }

    public PathNode MakeNode(Vector3 position, Vector3 forward)
    {
        var node = new PathNode(this, Transform.ToLocalPoint(position), forward);
        _pathNodes.Add(node);
        return node;
    }

    /// <summary>Removes a node and all links to it.</summary>
    public void RemoveNode(PathNode node)
    {
        _pathNodes.Remove(node);
        foreach (var other in _pathNodes)
            other.Unlink(node);
        if (_head == node)
            _head = null;
    }

    /// <summary>Links two nodes, or returns the link that they have.</summary>
    public NodeLink MakeLink(int from, int to) => _pathNodes[from].LinkTo(_pathNodes[to]);

    public PathNode? GetNearestNode(Vector3 position) => _pathNodes.MinBy(node => Vector3.DistanceSquared(node.Position, position));
}
