using System.Numerics;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Flyers;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>
/// The freighters' ways: two lines of nodes round the track, against the direction of the race, with ways across wherever
/// nothing stands between them. Here and there, and over the stands, is a place to halt.
/// </summary>
internal sealed class SkyWays
{
    private const float Spacing = 100;
    private const float LongestStop = 14;
    private const int NodesBetweenStops = 11;

    /// <summary>Half the width of a freighter with its containers.</summary>
    private const float Room = 14;

    public SkyWays(TrackLine line, Obstacles obstacles)
    {
        PathSpline[] routes = [SkyRoute.Plot(line, obstacles, 30), SkyRoute.Plot(line, obstacles, -34)];
        int count = (int)(routes[0].CalculateTotalLength() / Spacing);
        foreach (var route in routes)
        {
            // Both lines have the same number of nodes, so that they lie side by side.
            route.NodeSpacing = route.CalculateTotalLength() / (count + 0.5f);
            route.TraverseBehaviour = BehaviourProject.TRAVERSE_LINK_WAIT_ON_THREAT;
            route.PlotNodes(Nodes);
        }
        Lines = [.. routes.Select((_, side) => Nodes.PathNodes.Skip(side * count).Take(count).ToArray())];
        var overStands = Nodes.GetNearestNode(line.At(line[Stretch.Straight].Middle).Position);
        int stand = Array.IndexOf([.. Nodes.PathNodes], overStands) % count;
        for (int i = 0; i < count; i++)
        for (int side = 0; side < Lines.Length; side++)
        {
            int across = (i + 2) % count;
            if (IsFree(obstacles, Lines[side][i].Position, Lines[1 - side][across].Position))
                Nodes.MakeLink(side * count + i, (1 - side) * count + across).TraverseBehaviour = BehaviourProject.TRAVERSE_LINK_WAIT_ON_THREAT;
            if ((i + side * NodesBetweenStops / 2) % NodesBetweenStops == stand % NodesBetweenStops)
                Lines[side][i].StopTimeMax = LongestStop;
        }
    }

    public PathNodeGroup Nodes { get; } = new();

    public PathNode[][] Lines { get; }

    private static bool IsFree(Obstacles obstacles, Vector3 from, Vector3 to)
    {
        const int Steps = 8;
        return !obstacles.IsBetween(from, to)
            && Enumerable.Range(1, Steps - 1).All(step => obstacles.IsFree(Vector3.Lerp(from, to, (float)step / Steps), Room));
    }
}
