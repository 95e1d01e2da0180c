using System.Numerics;
using Quennarvolt.Content.Tracks.Cameras;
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

    /// <summary>Half as wide as a freighter with its containers.</summary>
    private const float Room = 14;

    public SkyWays(TrackLine line, Obstacles obstacles)
    {
        SkyRoute[] routes = [new(line, obstacles, 30), new(line, obstacles, -34)];
        Lines = [.. routes.Select(route => NodesAlong(route, (int)(route.Length / Spacing)))];
        int count = Lines[0].Length;
        int stand = (int)((line[Stretch.Straight].From + line[Stretch.Straight].Length / 2) / Spacing);
        for (int i = 0; i < count; i++)
        for (int side = 0; side < Lines.Length; side++)
        {
            var here = Lines[side][i];
            var across = At(1 - side, i - 2);
            here.Ways.Add(At(side, i - 1));
            if (IsFree(obstacles, here.Position, across.Position))
                here.Ways.Add(across);
            if ((i + side * NodesBetweenStops / 2) % NodesBetweenStops == stand % NodesBetweenStops)
                here.LongestStop = LongestStop;
        }

        PathNode At(int side, int number) => Lines[side][(number + count) % count];
    }

    public PathNode[][] Lines { get; }

    private static PathNode[] NodesAlong(SkyRoute route, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new PathNode(route.At(i * route.Length / count)))];

    private static bool IsFree(Obstacles obstacles, Vector3 from, Vector3 to)
    {
        const int Steps = 8;
        return !obstacles.IsBetween(from, to)
            && Enumerable.Range(1, Steps - 1).All(step => obstacles.IsFree(Vector3.Lerp(from, to, (float)step / Steps), Room));
    }
}
