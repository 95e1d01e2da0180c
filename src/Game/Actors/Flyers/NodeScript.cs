namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>Where a brain is on its way from node to node.</summary>
public sealed class NodeScript
{
    public NodeScript(PathNode head)
    {
        Node = head;
        head.IsTaken = true;
    }

    /// <summary>The node that the actor is at or flies to.</summary>
    public PathNode Node { get; private set; }

    public PathNode? PreviousNode { get; private set; }

    /// <summary>The link that the actor is flying along; null at a node.</summary>
    public NodeLink? Link { get; private set; }

    /// <summary>Whether no way leads on from the node but the one back.</summary>
    public bool IsAtEnd => Node.Links.All(link => link.To == PreviousNode);

    /// <summary>
    /// Chooses the next link: the first time the one that leads ahead, later any free one that doesn't lead back. False when there
    /// is none.
    /// </summary>
    public bool ChooseNext()
    {
        var ahead = PreviousNode is null ? Node.GetLinkNearestToDirection(Node.Forward) : null;
        if ((ahead is { To.IsTaken: false } ? ahead : Node.GetRandomNextLink(PreviousNode)) is not { } link)
            return false;
        Leave();
        (PreviousNode, Node, Link) = (Node, link.To, link);
        Node.IsTaken = true;
        return true;
    }

    public void Arrive() => Link = null;

    internal void Leave() => Node.IsTaken = false;
}
