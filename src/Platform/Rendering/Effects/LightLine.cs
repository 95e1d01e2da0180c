using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A line of light through points: beams, lightning and aiming aids.</summary>
public sealed class LightLine : WorldEffect
{
    public List<Vector3> Points = [];

    /// <summary>Half width at the first and at the last point.</summary>
    public float Width = 0.2f;
    public float EndWidth = 0.2f;

    public Color Color = Color.White;
    public Color EndColor = Color.White;

    /// <summary>The points move with the object instead of standing still in the world.</summary>
    public bool IsLocal;

    /// <summary>Takes out points without which the line still passes them within the tolerance.</summary>
    public void Simplify(float tolerance)
    {
        if (Points.Count < 3)
            return;
        var kept = new bool[Points.Count];
        kept[0] = kept[^1] = true;
        var pieces = new Stack<(int First, int Last)>([(0, Points.Count - 1)]);
        while (pieces.TryPop(out var piece))
        {
            var (farthest, distance) = (piece.First, tolerance);
            for (int i = piece.First + 1; i < piece.Last; i++)
                if (
                    Vector3.Distance(Points[i], Vectors.NearestBetween(Points[piece.First], Points[piece.Last], Points[i])) is var away
                    && away > distance
                )
                    (farthest, distance) = (i, away);
            if (farthest == piece.First)
                continue;
            kept[farthest] = true;
            pieces.Push((piece.First, farthest));
            pieces.Push((farthest, piece.Last));
        }
        Points = [.. Points.Where((_, index) => kept[index])];
    }

    public override void Paint(EffectList list)
    {
        float step = 1f / Math.Max(1, Points.Count - 1);
        for (int i = 0; i + 1 < Points.Count; i++)
            list.Strip(
                WorldPoint(i),
                WorldPoint(i + 1),
                Scalars.Lerp(Width, EndWidth, i * step),
                Scalars.Lerp(Width, EndWidth, (i + 1) * step),
                Color.Lerp(Color, EndColor, i * step),
                Color.Lerp(Color, EndColor, (i + 1) * step)
            );
    }

    private Vector3 WorldPoint(int index) => IsLocal ? Transform.ToWorldPoint(Points[index]) : Points[index];
}
