/*
 * Collects the straight pieces that bound a shape, and derives moved or simplified copies from
 * them. The drawing methods share the pen and the start of the current contour; MoveTo closes the
 * contour before it, so the last one needs a call of Close. WithoutOverlaps has FindCuts divide
 * the pieces and IsInside judge both sides of each part. The direction of pieces matters, since
 * opposite ones cancel out and so leave holes.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Text;

/// <summary>The closed lines around a glyph or icon. Curves are kept as short straight pieces.</summary>
internal sealed class Outline
{
    private Vector2 _start;

    public List<(Vector2 From, Vector2 To)> Pieces { get; } = [];

    public Vector2 Pen { get; private set; }

    public void MoveTo(Vector2 point)
    {
        Close();
        _start = Pen = point;
    }

    public void LineTo(Vector2 point)
    {
        // A piece without length has no direction, which WithoutOverlaps needs. This also lets
        // Close do nothing on a closed contour.
        if (point == Pen)
            return;
        Pieces.Add((Pen, point));
        Pen = point;
    }

    public void CurveTo(Vector2 control, Vector2 end)
    {
        // LineTo moves the pen, so the curve's start is kept here.
        var start = Pen;
        const int steps = 8;
        for (int i = 1; i <= steps; i++)
        {
            float t = i / (float)steps;
            // From (0, 0) by (1, 2) to (2, 0), the half-way point lies between (0.5, 1) and (1.5,
            // 1), at (1, 1).
            LineTo(Vector2.Lerp(Vector2.Lerp(start, control, t), Vector2.Lerp(control, end, t), t));
        }
    }

    public void CurveTo(Vector2 control, Vector2 secondControl, Vector2 end)
    {
        var start = Pen;
        const int steps = 12;
        for (int i = 1; i <= steps; i++)
        {
            float t = i / (float)steps;
            var middle = Vector2.Lerp(control, secondControl, t);
            LineTo(
                Vector2.Lerp(
                    Vector2.Lerp(Vector2.Lerp(start, control, t), middle, t),
                    Vector2.Lerp(middle, Vector2.Lerp(secondControl, end, t), t),
                    t
                )
            );
        }
    }

    public void Close() => LineTo(_start);

    public void Add(Outline other)
    {
        Pieces.AddRange(other.Pieces);
        // Keeps a following Close or MoveTo from drawing a line back to an earlier start.
        _start = Pen;
    }

    public Outline Transformed(Matrix3x2 transform)
    {
        // Only the pieces are carried over; the copy's pen stands at zero.
        var transformed = new Outline();
        foreach (var (from, to) in Pieces)
            transformed.Pieces.Add((Vector2.Transform(from, transform), Vector2.Transform(to, transform)));
        return transformed;
    }

    /// <summary>The outline of the whole shape, without the lines where one part of it runs across another.</summary>
    public Outline WithoutOverlaps()
    {
        // Distance of the test points from a piece, in the outline's own unit. It has to be small
        // beside the shape's thinnest parts.
        const float step = 1e-4f;
        var edge = new Outline();
        var cuts = new List<float>();
        foreach (var (from, to) in Pieces)
        {
            FindCuts(from, to, cuts);
            var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * step;
            for (int i = 1; i < cuts.Count; i++)
            {
                var middle = Vector2.Lerp(from, to, (cuts[i - 1] + cuts[i]) / 2);
                // Where two shapes of the same direction overlap, the winding is 1 and 2 on the
                // two sides of an inner line. Both count as inside, so that part is dropped.
                if (IsInside(middle + side) != IsInside(middle - side))
                    edge.Pieces.Add((Vector2.Lerp(from, to, cuts[i - 1]), Vector2.Lerp(from, to, cuts[i])));
            }
        }
        return edge;
    }

    /// <summary>Finds where other pieces cross a line. The cuts are shares of its length, and include both ends.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void FindCuts(Vector2 from, Vector2 to, List<float> cuts)
    {
        cuts.Clear();
        cuts.Add(0);
        var along = to - from;
        foreach (var (otherFrom, otherTo) in CollectionsMarshal.AsSpan(Pieces))
        {
            float start = Vectors.Cross(along, otherFrom - from);
            float end = Vectors.Cross(along, otherTo - from);
            // Both ends lie on the same side of the line. Past this check start and end differ, so
            // the division below can't be by zero: 3 and -1 give a crossing at 3 / 4.
            if (start > 0 == end > 0)
                continue;
            var crossing = Vector2.Lerp(otherFrom, otherTo, start / (start - end));
            float share = Vector2.Dot(crossing - from, along) / along.LengthSquared();
            if (share > 0 && share < 1)
                cuts.Add(share);
        }
        cuts.Add(1);
        // WithoutOverlaps takes neighbouring cuts as the ends of a part, but they were found in
        // the order of the pieces.
        cuts.Sort();
    }

    /// <summary>
    /// Adds up the directions of the pieces that pass the point's height on one side of it. An end
    /// at just that height counts as below, so a corner between two rising pieces is counted once,
    /// and level pieces not at all.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool IsInside(Vector2 point)
    {
        int winding = 0;
        foreach (var (from, to) in CollectionsMarshal.AsSpan(Pieces))
            if (from.Y <= point.Y != to.Y <= point.Y && Vectors.Cross(to - from, point - from) > 0 == from.Y <= point.Y)
                winding += from.Y <= point.Y ? 1 : -1;
        return winding != 0;
    }
}
