using System.Numerics;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>
/// The freighters' ways: two lines of nodes round the track, against the direction of the race, with ways across wherever
/// nothing stands between them. Here and there, and over the stands, is a place to halt. They can be laid in many scenes.
/// </summary>
internal sealed class SkyWays
{
    private const float Spacing = 100;
    private const float LongestStop = 14;
    private const int NodesBetweenStops = 11;

    /// <summary>Half the width of a freighter with its containers.</summary>
    private const float Room = 14;

    /// <summary>The joints of both lines.</summary>
    private readonly Vector3[][] _routes;

    /// <summary>Distance between the nodes of each line.</summary>
    private readonly float[] _spacings;
    private readonly int _count;
    private readonly int _stand;

    /// <summary>Whether there is a way from a node of a line to the other line.</summary>
    private readonly bool[][] _isOpenAcross;

    public SkyWays(TrackLine line, Obstacles obstacles)
    {
        _routes = [SkyRoute.Plot(line, obstacles, 30), SkyRoute.Plot(line, obstacles, -34)];
        var splines = Array.ConvertAll(_routes, PathSpline.Through);
        float[] lengths = Array.ConvertAll(splines, static spline => spline.CalculateTotalLength());
        _count = (int)(lengths[0] / Spacing);
        // Both lines have the same number of nodes, so that they lie side by side.
        _spacings = Array.ConvertAll(lengths, length => length / (_count + 0.5f));
        Vector3[][] places = Array.ConvertAll(
            splines,
            route => Enumerable.Range(0, _count).Select(i => route.GetPoint((float)i / _count)).ToArray()
        );
        _isOpenAcross = Array.ConvertAll(_routes, _ => new bool[_count]);
        for (int side = 0; side < _routes.Length; side++)
        for (int i = 0; i < _count; i++)
            _isOpenAcross[side][i] = IsFree(obstacles, places[side][i], places[1 - side][Across(i)]);
        var stands = line.At(line[Stretch.Straight].Middle).Position;
        _stand = Enumerable.Range(0, _count).MinBy(i => places.Min(side => Vector3.DistanceSquared(side[i], stands)));
    }

    /// <summary>Lays the nodes of both lines in one group below the parent.</summary>
    public PathNode[][] Lay(Transform parent)
    {
        PathNodeGroup? group = null;
        foreach (var (joints, spacing) in _routes.Zip(_spacings))
        {
            var route = new SceneObject("Freighters", parent).Add(PathSpline.Through(joints));
            route.NodeSpacing = spacing;
            route.NodeGroupClassName = nameof(FreighterNodes);
            route.TraverseBehaviour = BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT;
            route.PlotNodes(group);
            group = route.NodeGroup!;
        }
        PathNode[][] lines = [.. group!.PathNodes.Chunk(_count)];
        for (int i = 0; i < _count; i++)
        for (int side = 0; side < lines.Length; side++)
        {
            if (_isOpenAcross[side][i])
                group.MakeLink(side * _count + i, (1 - side) * _count + Across(i)).TraverseBehaviour =
                    BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT;
            if ((i + side * NodesBetweenStops / 2) % NodesBetweenStops == _stand % NodesBetweenStops)
                lines[side][i].StopTimeMax = LongestStop;
        }
        return lines;
    }

    /// <summary>The place on the other line to which a way across leads.</summary>
    private int Across(int place) => (place + 2) % _count;

    private static bool IsFree(Obstacles obstacles, Vector3 from, Vector3 to)
    {
        const int Steps = 8;
        return !obstacles.IsBetween(from, to)
            && Enumerable.Range(1, Steps - 1).All(step => obstacles.IsFree(Vector3.Lerp(from, to, (float)step / Steps), Room));
    }
}
