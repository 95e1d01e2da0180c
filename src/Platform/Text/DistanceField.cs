using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Quennarvolt.Platform.Text;

/// <summary>Turns outlines into pictures of distances to their edge: 128 on the edge, brighter inside.</summary>
internal static class DistanceField
{
    /// <summary>Pixels on each side of the edge until the distance saturates.</summary>
    public const int Reach = 8;

    /// <summary>Draws an outline in pixels, y down, into one cell of a larger picture.</summary>
    public static void Draw(Outline outline, Span<byte> picture, int stride, int width, int height)
    {
        // Pixels are measured four at a time, so there has to be room for three more behind each row.
        int pitch = width + Vector128<float>.Count - 1;
        float[] distances = ArrayPool<float>.Shared.Rent(pitch * height);
        distances.AsSpan(0, pitch * height).Fill(Reach * Reach);
        int[] windings = ArrayPool<int>.Shared.Rent((width + 1) * height);
        windings.AsSpan(0, (width + 1) * height).Clear();
        foreach (var (from, to) in outline.Pieces)
        {
            MeasureNear(from, to, distances, pitch, width, height);
            CountCrossings(from, to, windings, width, height);
        }
        for (int y = 0; y < height; y++)
        {
            int winding = 0;
            for (int x = 0; x < width; x++)
            {
                winding += windings[y * (width + 1) + x];
                float distance = MathF.Sqrt(distances[y * pitch + x]);
                picture[y * stride + x] = (byte)Math.Clamp(127.5f + (winding != 0 ? distance : -distance) * 127.5f / Reach, 0, 255);
            }
        }
        ArrayPool<float>.Shared.Return(distances);
        ArrayPool<int>.Shared.Return(windings);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void MeasureNear(Vector2 a, Vector2 b, float[] distances, int pitch, int width, int height)
    {
        var min = Vector2.Min(a, b) - new Vector2(Reach);
        var max = Vector2.Max(a, b) + new Vector2(Reach);
        var along = b - a;
        float factor = 1 / MathF.Max(1e-9f, along.LengthSquared());
        int right = Math.Min(width - 1, (int)max.X);
        int bottom = Math.Min(height - 1, (int)max.Y);
        for (int y = Math.Max(0, (int)min.Y); y <= bottom; y++)
        for (int x = Math.Max(0, (int)min.X); x <= right; x += Vector128<float>.Count)
        {
            var toPixelsX = Vector128.Create(x + 0.5f) + Vector128<float>.Indices - Vector128.Create(a.X);
            float toPixelsY = y + 0.5f - a.Y;
            var shares = (toPixelsX * along.X + Vector128.Create(toPixelsY * along.Y)) * factor;
            shares = Vector128.Min(Vector128.Max(shares, Vector128<float>.Zero), Vector128<float>.One);
            var (missX, missY) = (toPixelsX - shares * along.X, Vector128.Create(toPixelsY) - shares * along.Y);
            ref float first = ref distances[y * pitch + x];
            Vector128.Min(Vector128.LoadUnsafe(ref first), missX * missX + missY * missY).StoreUnsafe(ref first);
        }
    }

    /// <summary>Notes for each row from which pixel on a piece of the outline lies to the left.</summary>
    private static void CountCrossings(Vector2 a, Vector2 b, int[] windings, int width, int height)
    {
        int direction = a.Y < b.Y ? 1 : -1;
        var (top, bottom) = a.Y < b.Y ? (a, b) : (b, a);
        int first = Math.Max(0, (int)MathF.Ceiling(top.Y - 0.5f));
        int last = Math.Min(height, (int)MathF.Ceiling(bottom.Y - 0.5f));
        for (int y = first; y < last; y++)
        {
            float x = top.X + (bottom.X - top.X) * (y + 0.5f - top.Y) / (bottom.Y - top.Y);
            windings[y * (width + 1) + Math.Clamp((int)MathF.Ceiling(x - 0.5f), 0, width)] += direction;
        }
    }
}
