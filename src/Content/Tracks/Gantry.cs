using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A frame over the road with lit boards.</summary>
internal static class Gantry
{
    private const float HalfThickness = 1.2f;
    private const float BoardBottom = 19.4f;
    private const float BoardHeight = 3.8f;

    /// <summary>The legs bend inwards: outward from the road's edge, and up.</summary>
    private static readonly (float Outward, float Up)[] Leg = [(4.6f, -2.6f), (5.8f, 8), (4.8f, 17), (0, 21.2f)];

    /// <param name="boards">Parts of the texture of team boards, from left to right.</param>
    public static void Add(MeshBuilder builder, TrackSection at, PlaceDesign place, params Rect[] boards)
    {
        var light = MeshBuilder.Glowing(place.Accent, 1);
        Vector3 P(float outward, float up, float ahead, int side) =>
            at.Position + at.Right * (side * (at.HalfWidth + outward)) + at.Up * up + at.Forward * (ahead * HalfThickness);

        foreach (int side in (int[])[-1, 1])
            for (int i = 1; i < Leg.Length; i++)
            {
                var (x, y) = Leg[i - 1];
                var (nextX, nextY) = Leg[i];
                builder.Quad(
                    P(x, y, -1, side),
                    P(nextX, nextY, -1, side),
                    P(nextX + 1.8f, nextY + 0.4f, -1, side),
                    P(x + 1.8f, y, -1, side),
                    place.Wall
                );
                builder.Quad(P(x, y, -1, side), P(nextX, nextY, -1, side), P(nextX, nextY, 1, side), P(x, y, 1, side), place.Frame);
                builder.Quad(
                    P(x + 1.8f, y, -1, side),
                    P(nextX + 1.8f, nextY + 0.4f, -1, side),
                    P(nextX + 1.8f, nextY + 0.4f, 1, side),
                    P(x + 1.8f, y, 1, side),
                    place.Wall
                );
                builder.Quad(
                    P(x + 0.1f, y, -1.05f, side),
                    P(nextX + 0.1f, nextY, -1.05f, side),
                    P(nextX + 0.5f, nextY, -1.05f, side),
                    P(x + 0.5f, y, -1.05f, side),
                    light
                );
            }

        float top = BoardBottom + BoardHeight;
        builder.Quad(P(0, top, -1, -1), P(0, top, 1, -1), P(0, top, 1, 1), P(0, top, -1, 1), place.Wall);
        builder.Quad(P(0, BoardBottom, -1, -1), P(0, BoardBottom, -1, 1), P(0, BoardBottom, 1, 1), P(0, BoardBottom, 1, -1), place.Frame);
        foreach (int ahead in (int[])[-1, 1])
        {
            // Seen from behind, the road's right is on the left.
            var start = P(0, BoardBottom, ahead, ahead);
            var end = P(0, BoardBottom, ahead, -ahead);
            builder.Quad(start - at.Up * 0.3f, start, end, end - at.Up * 0.3f, light);
            for (int i = 0; i < boards.Length; i++)
                AddBoard(
                    builder,
                    Vector3.Lerp(start, end, i / (float)boards.Length),
                    Vector3.Lerp(start, end, (i + 1f) / boards.Length),
                    at.Up,
                    boards[i]
                );
        }
    }

    private static void AddBoard(MeshBuilder builder, Vector3 left, Vector3 right, Vector3 up, Rect area) =>
        builder.Picture(left, left + up * BoardHeight, right + up * BoardHeight, right, area, MeshBuilder.Glowing(Color.White, 0.35f));
}
