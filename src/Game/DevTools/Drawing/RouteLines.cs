using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Draws the way of a race that is only tried, as long as the 3D lines are shown.</summary>
public sealed class RouteLines : Component
{
    private const float Height = 2;

    private static readonly Color Colour = Color.Hex(0x4BE695);

    public TrackPath? Way;

    protected override void OnLateUpdate()
    {
        if (!Way)
            return;
        var points = Way.WayPoints;
        for (int i = 1; i < points.Count; i++)
        {
            DebugDraw.DrawLine(Above(points[i - 1].PosEdgeLeft), Above(points[i].PosEdgeLeft), Colour);
            DebugDraw.DrawLine(Above(points[i - 1].PosEdgeRight), Above(points[i].PosEdgeRight), Colour);
        }
        DebugDraw.DrawText(Above(points[0].Position), "Start", Colour);
        DebugDraw.DrawText(Above(points[^1].Position), "Finish", Colour);
    }

    private static Vector3 Above(Vector3 place) => place + Vector3.UnitY * Height;
}
