using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Strips along one side of the road between two sections. Points are given as outward from the edge, and up.</summary>
internal readonly struct EdgeStrips(MeshBuilder builder, RoadFrame frame, int from, int to, int side)
{
    public bool IsSimple => builder.IsSimple;

    /// <summary>Visible from above when the second point lies farther out, from below when it lies nearer.</summary>
    public void Add(float outward, float up, float outwardTo, float upTo, Color color) =>
        Quad(
            frame.Edge(from, side, outward, up),
            frame.Edge(to, side, outward, up),
            frame.Edge(to, side, outwardTo, upTo),
            frame.Edge(from, side, outwardTo, upTo),
            color
        );

    /// <summary>From the edge to the middle below the road.</summary>
    public void AddBelly(float outward, float up, float middleUp, Color color) =>
        Quad(
            frame.Edge(from, side, outward, up),
            frame.Edge(to, side, outward, up),
            frame.Across(to, 0, middleUp),
            frame.Across(from, 0, middleUp),
            color
        );

    /// <summary>The inner face of the barrier. Texts read from the road, arrows point along it.</summary>
    public void AddBoard(Rect area, bool isArrow)
    {
        float share = (from % 4) / 4f;
        float shareTo = share + (to - from) / 4f;
        if (side > 0 && !isArrow)
            (share, shareTo) = (1 - share, 1 - shareTo);
        float start = area.X + area.Width * share;
        float end = area.X + area.Width * shareTo;
        float top = area.Y;
        float bottom = area.Y + area.Height;
        Quad(
            frame.Edge(from, side, 0.9f, 0.45f),
            frame.Edge(to, side, 0.9f, 0.45f),
            frame.Edge(to, side, 1.6f, 2.9f),
            frame.Edge(from, side, 1.6f, 2.9f),
            Color.White,
            new Vector2(start, bottom),
            new Vector2(end, bottom),
            new Vector2(end, top),
            new Vector2(start, top)
        );
    }

    private void Quad(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 d,
        Color color,
        Vector2 uvA = default,
        Vector2 uvB = default,
        Vector2 uvC = default,
        Vector2 uvD = default
    )
    {
        if (side > 0)
            builder.Quad(a, b, c, d, color, uvA, uvB, uvC, uvD);
        else
            builder.Quad(d, c, b, a, color, uvD, uvC, uvB, uvA);
    }
}
