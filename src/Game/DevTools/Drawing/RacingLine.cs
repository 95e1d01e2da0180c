using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>The way along a road that a string would take if somebody pulled at it: from one inner edge to the next.</summary>
internal static class RacingLine
{
    private const int Pulls = 300;

    /// <summary>Of the road's width, to both edges.</summary>
    private const float Margin = 0.12f;

    private static readonly ConditionalWeakTable<TrackPath, Vector3[]> Plotted = [];

    /// <summary>A place for each waypoint.</summary>
    public static Vector3[] Of(TrackPath path) => Plotted.GetValue(path, Plot);

    private static Vector3[] Plot(TrackPath path)
    {
        int count = path.WayPoints.Count;
        Vector3[] places = [.. path.WayPoints.Select(static point => point.GetPositionOnWidthLineFromProportion(0.5f))];
        int end = path.IsLoop ? 0 : 1;
        for (int pull = 0; pull < Pulls; pull++)
        for (int i = end; i < count - end; i++)
        {
            var point = path.WayPoints[i];
            var across = point.PosEdgeRight - point.PosEdgeLeft;
            var straight = (places[(i + count - 1) % count] + places[(i + 1) % count]) / 2;
            float share = Vector3.Dot(straight - point.PosEdgeLeft, across) / across.LengthSquared();
            places[i] = point.GetPositionOnWidthLineFromProportion(Math.Clamp(share, Margin, 1 - Margin));
        }
        return places;
    }
}
