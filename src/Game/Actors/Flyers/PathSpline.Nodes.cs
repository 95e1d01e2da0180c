using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>Lays nodes along the chain, so that actors can fly from one to the next.</summary>
public sealed partial class PathSpline
{
    private const string DefaultNodeGroupClassName = nameof(PathNodeGroup);
    private const string NodeGroupNamePrefix = "PathNodeGroup_";

    /// <summary>The classes of groups among which a spline chooses by name.</summary>
    private static readonly Dictionary<string, Func<SceneObject, PathNodeGroup>> NodeGroupClasses = new()
    {
        [DefaultNodeGroupClassName] = static place => place.Add<PathNodeGroup>(),
        [nameof(FreighterNodes)] = static place => place.Add<FreighterNodes>(),
    };

    /// <summary>Whether the links between nodes lead in both directions.</summary>
    public bool TwoWay;

    public float NodeSpacing = 1;

    /// <summary>The behaviour that flies actors along the links.</summary>
    public BehaviourName TraverseBehaviour = BehaviourName.TRAVERSE_LINK;

    /// <summary>The class of the group that the spline makes for its nodes. Empty: the plain one.</summary>
    public string NodeGroupClassName = "";

    private readonly List<PathNode> _nodes = [];
    private bool _ownsNodeGroup;

    /// <summary>The group that has the spline's nodes.</summary>
    public PathNodeGroup? NodeGroup { get; private set; }

    /// <summary>How many nodes fit on the chain at the chosen spacing.</summary>
    public int CalculateTotalNodesToMake()
    {
        float length = CalculateTotalLength();
        LogStep($"Node Spacing Set to be: {NodeSpacing}");
        if (NodeSpacing <= 0)
        {
            LogStep("Node spacing is either 0 or negative, can not create nodes.");
            return 0;
        }
        int count = (int)(length / NodeSpacing);
        LogStep(
            count == 0
                ? "Spline is shorter than node spacing, no nodes will be made."
                : $"Spacing and Lenth will allow for {count} nodes. ({length / NodeSpacing})"
        );
        return count;
    }

    /// <summary>Lays nodes at even steps, each linked to the next. They take the place of those that this spline has laid before.</summary>
    /// <param name="shared">A group that has other nodes, too. Null: the spline makes one of its own.</param>
    public void PlotNodes(PathNodeGroup? shared = null)
    {
        LogStep("Request To Plot New Nodes");
        DeleteNodes();
        int count = CalculateTotalNodesToMake();
        if (count == 0)
            return;
        LogStep($"Nodes will have 2 way links: {TwoWay}");
        _ownsNodeGroup = shared is null;
        var group = NodeGroup = shared ?? MakeNodeGroup();
        int first = group.PathNodes.Count;
        for (int i = 0; i < count; i++)
            _nodes.Add(group.MakeNode(GetPoint((float)i / count), GetDirection((float)i / count)));
        for (int i = 1; i < count; i++)
            Link(first + i - 1, first + i);
        if (Loop && count > 1)
            Link(first + count - 1, first);
        LogStep("Node creation complete.");

        void Link(int from, int to)
        {
            group.MakeLink(from, to).TraverseBehaviour = TraverseBehaviour;
            if (TwoWay)
                group.MakeLink(to, from).TraverseBehaviour = TraverseBehaviour;
        }
    }

    /// <summary>Takes away the nodes that this spline has laid, with their group if that is its own.</summary>
    public void DeleteNodes()
    {
        LogStep("Deleting Old Nodes");
        if (NodeGroup.OrNone() is { } group)
        {
            foreach (var node in _nodes)
                group.RemoveNode(node);
            if (_ownsNodeGroup)
                group.Object.Destroy();
        }
        _nodes.Clear();
        (NodeGroup, _ownsNodeGroup) = (null, false);
    }

    private PathNodeGroup MakeNodeGroup()
    {
        if (NodeGroupClassName.Length == 0)
            NodeGroupClassName = DefaultNodeGroupClassName;
        if (!NodeGroupClasses.TryGetValue(NodeGroupClassName, out var addTo))
        {
            Log.Warning($"There are no nodes of the class {NodeGroupClassName}, only {string.Join(", ", NodeGroupClasses.Keys)}", this);
            addTo = NodeGroupClasses[DefaultNodeGroupClassName];
        }
        var place = new SceneObject(NodeGroupNamePrefix + Name, Transform.Parent);
        place.Transform.Position = Transform.Position;
        return addTo(place);
    }
}
