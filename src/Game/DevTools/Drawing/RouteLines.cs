using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Draws the route on its object, and a ship at both ends that looks along it, as long as the 3D lines are shown.</summary>
public sealed class RouteLines : Component
{
    private const float HeightOfShips = 3;

    public Color ColorRoute = new(0, 0, 1);
    public Color ColorStartPos = new(0, 0.6f, 0.2f);
    public Color ColorFinishPos = new(1, 0.6f, 0);

    protected override void OnLateUpdate()
    {
        if (Get<TrackPath>() is not { WayPoints: [var start, .., var finish] } route)
            return;
        TrackLines.DrawEdges(route, ColorRoute);
        TrackLines.Mark(start, "Start", ColorStartPos);
        TrackLines.Mark(finish, "Finish", ColorFinishPos);
        if (!DebugDraw.IsOn || World.FindFirst<ActorVisualShip>() is not { Hull: { } ship })
            return;
        foreach (var end in (ReadOnlySpan<WayPoint>)[start, finish])
            ship.Draw(end.Position + end.UpNormal * HeightOfShips, end.Rotation, Vector3.One);
    }
}
