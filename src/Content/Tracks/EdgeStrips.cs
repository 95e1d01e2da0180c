using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Strips along one side of the road between two sections. Points are given as outward from the edge, and up.</summary>
internal readonly struct EdgeStrips(MeshBuilder builder, TrackSection from, TrackSection to, int side)
{
    public bool IsSimple => builder.IsSimple;

    /// <summary>
    /// Adds a strip, which is seen from above when the second point lies farther out, and from below when it lies nearer.
    /// </summary>
    public void Add(float outward, float up, float outwardTo, float upTo, Color color) =>
        builder.QuadOn(
            side,
            from.Edge(side, outward, up),
            to.Edge(side, outward, up),
            to.Edge(side, outwardTo, upTo),
            from.Edge(side, outwardTo, upTo),
            color
        );

    /// <summary>Adds a strip below the road, from its edge to its middle.</summary>
    public void AddBelly(float outward, float up, float middleUp, Color color) =>
        builder.QuadOn(
            side,
            from.Edge(side, outward, up),
            to.Edge(side, outward, up),
            to.Position + to.Up * middleUp,
            from.Position + from.Up * middleUp,
            color
        );

    /// <summary>A strip with a part of the texture, from one end of the strip to the other.</summary>
    public void AddPicture(float outward, float up, float outwardTo, float upTo, float start, float end, float bottom, float top) =>
        builder.QuadOn(
            side,
            from.Edge(side, outward, up),
            to.Edge(side, outward, up),
            to.Edge(side, outwardTo, upTo),
            from.Edge(side, outwardTo, upTo),
            Color.White,
            new Vector2(start, bottom),
            new Vector2(end, bottom),
            new Vector2(end, top),
            new Vector2(start, top)
        );

    /// <summary>
    /// Adds a board. Its text is read from the road on faces that rise outwards, and from outside on the backs, which fall. A plain strip
    /// behind it hides the text from the other side, where it would be mirrored.
    /// </summary>
    public void AddBoard(float outward, float up, float outwardTo, float upTo, Rect area, Color behind)
    {
        const float thickness = 0.1f;
        bool isBack = upTo < up;
        var (start, end) = isBack == side > 0 ? (area.X, area.Max.X) : (area.Max.X, area.X);
        var (bottom, top) = isBack ? (area.Y, area.Max.Y) : (area.Max.Y, area.Y);
        AddPicture(outward, up, outwardTo, upTo, start, end, bottom, top);
        float inside = isBack ? -thickness : thickness;
        Add(outward + inside, up, outwardTo + inside, upTo, behind);
    }
}
