using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>A round that freighters can fly on trial, over a row of markers. It is joined to the nearest of their nodes.</summary>
public sealed class FreighterWay
{
    private const int MarkersBetweenJoints = 20;
    private const float Height = 42;

    private PathSpline? _spline;

    /// <summary>Whether freighters may fly it against the order of the markers, too.</summary>
    public bool IsTwoWay { get; set; }

    public float Spacing { get; set; } = 100;

    public void Lay(IReadOnlyList<Vector3> markers, PathNodeGroup nodes)
    {
        TakeAway();
        if (markers.Count == 0 || nodes.GetNearestNode(markers[0]) is not { } nearest)
            return;
        _spline = new SceneObject("Round for freighters").Add(
            PathSpline.Through([.. markers.Where(static (_, i) => i % MarkersBetweenJoints == 0)])
        );
        (_spline.TwoWay, _spline.NodeSpacing, _spline.HeightOffFloor) = (IsTwoWay, Spacing, Height);
        _spline.WrapToFloor(static place => place);
        int first = nodes.PathNodes.Count;
        _spline.PlotNodes(nodes);
        if (nodes.PathNodes.Count == first)
            return;
        int junction = nodes.PathNodes.TakeWhile(node => node != nearest).Count();
        nodes.MakeLink(junction, first);
        nodes.MakeLink(first, junction);
    }

    public void TakeAway()
    {
        if (!_spline)
            return;
        _spline.DeleteNodes();
        _spline.Object.Destroy();
        _spline = null;
    }
}
