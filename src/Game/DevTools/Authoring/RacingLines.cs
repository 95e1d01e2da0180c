using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>The best racing line of a road, and one half-way to each edge, as paths of their own.</summary>
public static class RacingLines
{
    private const int Pulls = 300;

    /// <summary>Distance to both edges, as a share of the road's width.</summary>
    private const float Margin = 0.12f;

    private static readonly ConditionalWeakTable<TrackPath, TrackPath[]> Plotted = [];

    /// <summary>The best, the left and the right line. Their objects are below the road's.</summary>
    public static IReadOnlyList<TrackPath> Of(TrackPath road) => Plotted.GetValue(road, Plot);

    private static TrackPath[] Plot(TrackPath road) =>
        [
            CreatePath(road, PathType.RacingLineOptimal, PullTaut(road)),
            CreatePath(
                road,
                PathType.RacingLineLeft,
                road.WayPoints.Select(static point => point.PosRacingLines[(int)PathType.RacingLineLeft])
            ),
            CreatePath(
                road,
                PathType.RacingLineRight,
                road.WayPoints.Select(static point => point.PosRacingLines[(int)PathType.RacingLineRight])
            ),
        ];

    private static TrackPath CreatePath(TrackPath road, PathType type, IEnumerable<Vector3> places) =>
        TrackPathBuilder.CreatePath(
            road.Transform,
            $"{road.Name} {type}",
            type,
            places.Select(static place => new TrackPathBuilder.Plot(place, place, place)),
            road.IsLoop
        );

    /// <summary>Lays the line as a tight string would lie, from one inner edge to the next.</summary>
    private static Vector3[] PullTaut(TrackPath road)
    {
        int count = road.WayPoints.Count;
        Vector3[] places = [.. road.WayPoints.Select(static point => point.GetPositionOnWidthLineFromProportion(Shares.Half))];
        int end = road.IsLoop ? 0 : 1;
        for (int pull = 0; pull < Pulls; pull++)
        for (int i = end; i < count - end; i++)
        {
            var point = road.WayPoints[i];
            var straight = (places[(i + count - 1) % count] + places[(i + 1) % count]) / 2;
            float share = Lines.ShareNearest(point.PosEdgeLeft, point.PosEdgeRight, straight);
            places[i] = point.GetPositionOnWidthLineFromProportion(Math.Clamp(share, Margin, 1 - Margin));
        }
        return places;
    }
}
