using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Hub.Reveal;

/// <summary>Where on each track the platform stands: there is room for it, and a view behind it.</summary>
internal static class RevealSite
{
    public static SimpleTransform Of(TrackLine line) =>
        line.Track switch
        {
            TrackId.QUORMANT => On(line, share: 0.76f, aside: 60, up: 40, turn: 200),
            _ => On(line, share: 0.09f, aside: 0, up: 45, turn: 0),
        };

    /// <param name="share">Place along the lap, as a share of its length.</param>
    private static SimpleTransform On(TrackLine line, float share, float aside, float up, float turn)
    {
        var road = line.At(line.Length * share);
        var way = Rotations.Look(Vectors.Level(road.Forward), Vector3.UnitY);
        return new(road.Position + road.Right * aside + Vector3.UnitY * up, way * Rotations.Euler(0, turn, 0));
    }
}
