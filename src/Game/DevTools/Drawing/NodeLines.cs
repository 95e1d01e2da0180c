/*
 * Walks through the nodes of the first FreighterNodes in the world, and draws those near the
 * camera as stars, with a text where ships halt and arrows along the links. It only reads the
 * nodes and keeps nothing between calls.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Shows the freighters' nodes with the ways that lead on from them, and for how long they halt there.</summary>
public static class NodeLines
{
    private const float Reach = 500;
    private const float Size = 4;

    private static readonly Color Free = Color.Hex(0x6FD3FF);
    private static readonly Color Taken = Color.Hex(0xFFB020);

    internal static void Draw(Camera camera)
    {
        // Without such an object the loop gets an empty list, and nothing is drawn.
        foreach (var node in World.FindFirst<FreighterNodes>()?.PathNodes ?? [])
        {
            // Only the node's own distance counts, so a link from a near node is drawn in full,
            // even to a node out of reach.
            if (Vector3.Distance(node.Position, camera.Transform.Position) > Reach)
                continue;
            var color = node.IsTaken ? Taken : Free;
            DebugDraw.DrawStar(node.Position, Size / 5, Size, color);
            if (node.ShouldStopAtNode)
                DebugDraw.DrawText(node.Position, $"{node.StopTimeMin:0} to {node.StopTimeMax:0} s", color);
            foreach (var link in node.Links)
            {
                var way = link.To.Position - node.Position;
                DebugDraw.DrawLine(node.Position, link.To.Position, Free);
                DebugDraw.DrawArrow(node.Position + way / 2, Rotations.Look(way, Vector3.UnitY), Size, Free);
            }
        }
    }
}
