/*
 * Checks the nodes that flyers travel along, from the curve they are plotted on to the choice of
 * the next one. A spline places nodes and links in a group, FreighterWay does the same for a round
 * of markers, and a NodeScript walks the links while it reserves the node it is at. The host is
 * started without any game content, since only scene objects and frames are needed.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.DevTools.Authoring;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Actors.Flyers.PathSpline;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class PathNodeTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(false, false, "0>1 1>2 2>3")]
    [InlineData(true, true, "0>1 0>3 1>0 1>2 2>1 2>3 3>0 3>2")]
    public void Nodes_lie_at_even_steps_with_ways_to_the_next(bool isLoop, bool isTwoWay, string links)
    {
        var spline = isLoop ? Through([Vector3.Zero, new(10, 0, 0), new(10, 0, 10), new(0, 0, 10)]) : new PathSpline();
        // Four whole spacings fit into the length with half of one to spare, so rounding cannot
        // change the count. The open spline gets nodes 0 to 3 with three links, the loop also gets
        // four nodes, but with four links that are doubled when it goes both ways.
        spline.NodeSpacing = spline.CalculateTotalLength() / 4.5f;
        spline.TwoWay = isTwoWay;
        var group = new SceneObject("Nodes").Add<PathNodeGroup>();
        // Plotting twice into the same group and then into one of the spline's own must leave no
        // nodes behind in the old group. It is checked only after a frame.
        spline.PlotNodes(group);
        spline.PlotNodes(group);
        var place = new SceneObject("round", new SceneObject("sky").Transform);
        place.Add(spline);
        place.Transform.SetPose(Vector3.UnitY * 50, Rotations.AroundAxis(Vector3.UnitY, 90));
        spline.NodeGroupClassName = nameof(FreighterNodes);
        spline.PlotNodes();
        _host.Frame();
        Assert.Empty(group.PathNodes);
        // The new group is a sibling of the spline's object, named after it, and has the class
        // given by name.
        Assert.Equal("sky/PathNodeGroup_round", Assert.IsType<FreighterNodes>(spline.NodeGroup).Object.Path);
        var first = Assert.IsType<PathNode>(spline.NodeGroup.HeadNode);
        // Control points are local to the spline, so the node must have taken over the lift of 50
        // and the turn. That is also why its direction differs from the local one by about 90
        // degrees.
        Assert.Equal(place.Transform.ToWorldPoint(spline.GetControlPoint(0)), first.Position);
        Assert.InRange(Vectors.Angle(spline.GetControlPoint(1) - spline.GetControlPoint(0), first.Forward), 89, 91);
        var nodes = spline.NodeGroup.PathNodes.ToList();
        // Writes each link as from>to by the nodes' indices, sorted so that the order in which
        // links were made does not matter.
        string made = string.Join(' ', nodes.SelectMany((node, i) => node.Links.Select(link => $"{i}>{nodes.IndexOf(link.To)}")).Order());
        Assert.Equal(links, made);

        // A spacing longer than the whole spline gives no nodes at all.
        spline.NodeSpacing = 100;
        Assert.Equal(0, spline.CalculateTotalNodesToMake());
    }

    [Fact]
    public void Nodes_of_an_unknown_class_are_plain_ones()
    {
        var spline = new SceneObject("round").Add<PathSpline>();
        spline.NodeGroupClassName = "Clouds";
        spline.PlotNodes();
        // IsType accepts only the exact class, so this proves the fallback to the plain group. The
        // unknown name must turn up in the single reported problem.
        Assert.NotEmpty(Assert.IsType<PathNodeGroup>(spline.NodeGroup).PathNodes);
        Assert.Contains("Clouds", Assert.Single(_host.Problems).Message);
    }

    [Fact]
    public void A_joint_takes_its_handles_along_and_keeps_them_in_line()
    {
        var spline = new PathSpline();
        spline.AddCurve();
        // Point 3 joins the two curves, and points 2 and 4 are its handles. Raising the joint by 2
        // raises these three, and leaves 1 and 5 at 0.
        spline.SetControlPoint(3, spline.GetControlPoint(3) + new Vector3(0, 2, 0));
        Assert.Equal([0, 2, 2, 2, 0], Enumerable.Range(1, 5).Select(i => spline.GetControlPoint(i).Y));

        spline.SetControlPointMode(3, PointControlMode.Mirrored);
        // The joint is at (4, 2, 0). Mirrored puts the other handle at the same distance on the
        // opposite side: 2 * (4, 2) - (4, 5) = (4, -1).
        spline.SetControlPoint(4, new Vector3(4, 5, 0));
        Assert.Equal(new Vector3(4, -1, 0), spline.GetControlPoint(2));
        spline.SetControlPointMode(3, PointControlMode.Aligned);
        // Aligned turns the other handle but keeps its length. Handle 4 was 3 units from the
        // joint, so it ends 3 units to the right, at X = 7.
        spline.SetControlPoint(2, new Vector3(3, 2, 0));
        Assert.Equal(new Vector3(7, 2, 0), spline.GetControlPoint(4));

        spline.HeightOffFloor = 1;
        // The floor is found only where X is above 4. The last point lands on 10 + 1 = 11, while
        // the joint at exactly 4 gets null and keeps its height.
        spline.WrapToFloor(static place => place.X > 4 ? place with { Y = 10 } : null);
        Assert.Equal(11, spline.GetControlPoint(6).Y);
        Assert.Equal(2, spline.GetControlPoint(3).Y);
    }

    [Fact]
    public void A_round_on_trial_is_joined_to_the_nearest_node_and_can_be_taken_away()
    {
        var group = new SceneObject("Nodes").Add<PathNodeGroup>();
        group.MakeNode(Vector3.UnitX * -900, Vector3.UnitX);
        var near = group.MakeNode(Vector3.UnitX * -30, Vector3.UnitX);
        // The markers form a circle of radius 300 whose first point is the origin. The node at X =
        // -30 is therefore nearer to that point than the one at -900.
        Vector3[] markers =
        [
            .. Enumerable
                .Range(0, 200)
                .Select(static i =>
                    new Vector3(MathF.Cos(i * MathF.Tau / 200), 0, MathF.Sin(i * MathF.Tau / 200)) * 300 + Vector3.UnitX * -300
                ),
        ];
        var way = new FreighterWay { IsTwoWay = true };
        way.Lay(markers, group);
        Assert.InRange(group.PathNodes.Count, 2 + 17, 2 + 18);
        Assert.All(group.PathNodes.Skip(2), static node => Assert.InRange(node.Position.Y, 41, 43));
        var first = Assert.Single(near.Links).To;
        // The joined node links to its two neighbours on the round and back to the node outside.
        Assert.Equal(3, first.Links.Count);

        way.TakeAway();
        Assert.Equal(2, group.PathNodes.Count);
        Assert.Empty(near.Links);
    }

    [Fact]
    public void Nobody_is_sent_back_or_to_a_node_that_is_taken()
    {
        var group = new SceneObject("Nodes").Add<PathNodeGroup>();
        for (int i = 0; i < 4; i++)
            group.MakeNode(Vector3.UnitX * i, Vector3.UnitX);
        group.MakeLink(0, 1);
        foreach (int to in (int[])[0, 2, 3])
            group.MakeLink(1, to);
        var traveller = new NodeScript(group.HeadNode!);
        Assert.True(traveller.ChooseNext());
        // Creating a script already takes its node. From node 1 the traveller may not go back to 0
        // or on to the taken 2, so 3 is the only choice left, and from there no link leads on.
        var other = new NodeScript(group.PathNodes[2]);
        Assert.True(traveller.ChooseNext());
        Assert.Same(group.PathNodes[3], traveller.Node);
        Assert.False(traveller.ChooseNext());
        Assert.True(traveller.IsAtEnd);
        Assert.NotSame(traveller.Node, other.Node);

        // Removing a node also removes the links to it, and the later ones move up: the former
        // node 3 is now at index 2.
        group.RemoveNode(group.PathNodes[2]);
        Assert.Equal(2, group.PathNodes[1].Links.Count);
        Assert.Same(group.PathNodes[2], group.GetNearestNode(Vector3.UnitX * 5));
    }
}
