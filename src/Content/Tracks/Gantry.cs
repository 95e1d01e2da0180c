using System.Numerics;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A frame over the road with lit boards.</summary>
internal sealed class Gantry(MeshBuilder builder, TrackSection at, TrackDesign design)
{
    private const float HalfThickness = 1.2f;
    private const float BoardBottom = 19.4f;
    private const float BoardHeight = 3.8f;
    private const float LegWidth = 1.8f;

    /// <summary>Where the lamps of a leg are: just before its face.</summary>
    private const float LampAhead = 1.05f;

    /// <summary>Points of a leg, which bends inwards: outward from the road's edge, and up.</summary>
    private static readonly (float Outward, float Up)[] Leg = [(4.6f, -2.6f), (5.8f, 8), (4.8f, 17), (0, 21.2f)];

    /// <param name="boards">Parts of the texture of team boards, from left to right.</param>
    public void Add(params Rect[] boards)
    {
        foreach (int side in (int[])[-1, 1])
            for (int i = 1; i < Leg.Length; i++)
                AddLegPart(Leg[i - 1], Leg[i], side);

        const float top = BoardBottom + BoardHeight;
        builder.Quad(Point(0, top, -1, -1), Point(0, top, 1, -1), Point(0, top, 1, 1), Point(0, top, -1, 1), design.Wall);
        builder.Quad(
            Point(0, BoardBottom, -1, -1),
            Point(0, BoardBottom, -1, 1),
            Point(0, BoardBottom, 1, 1),
            Point(0, BoardBottom, 1, -1),
            design.Frame
        );
        // Through an open end one would see the boards from behind.
        foreach (int side in (int[])[-1, 1])
            builder.Quad(
                Point(0, BoardBottom, -1, side),
                Point(0, top, -1, side),
                Point(0, top, 1, side),
                Point(0, BoardBottom, 1, side),
                design.Wall
            );
        AddBoards(-1, boards);
        AddBoards(1, boards);
    }

    /// <summary>
    /// A point of the gantry. Ahead is 1 for the face that looks ahead along the road, and -1 for the one that looks back.
    /// </summary>
    private Vector3 Point(float outward, float up, float ahead, int side) =>
        at.Edge(side, outward, up) + at.Forward * (ahead * HalfThickness);

    private void AddLegPart((float Outward, float Up) from, (float Outward, float Up) to, int side)
    {
        AddBand(0, design.Frame);
        AddBand(LegWidth, design.Wall);
        foreach (int ahead in (int[])[-1, 1])
        {
            AddFace(ahead, 0, LegWidth, design.Wall);
            AddFace(ahead * LampAhead, 0.1f, 0.5f, design.Lamp);
        }

        void AddBand(float aside, Color color) =>
            builder.Quad(
                Point(from.Outward + aside, from.Up, -1, side),
                Point(to.Outward + aside, to.Up, -1, side),
                Point(to.Outward + aside, to.Up, 1, side),
                Point(from.Outward + aside, from.Up, 1, side),
                color
            );

        void AddFace(float ahead, float inner, float outer, Color color) =>
            builder.Quad(
                Point(from.Outward + inner, from.Up, ahead, side),
                Point(to.Outward + inner, to.Up, ahead, side),
                Point(to.Outward + outer, to.Up, ahead, side),
                Point(from.Outward + outer, from.Up, ahead, side),
                color
            );
    }

    private void AddBoards(int ahead, Rect[] boards)
    {
        // Seen from behind, the road's right is on the left.
        var start = Point(0, BoardBottom, ahead, ahead);
        var end = Point(0, BoardBottom, ahead, -ahead);
        var up = at.Up * BoardHeight;
        builder.Quad(start - at.Up * 0.3f, start, end, end - at.Up * 0.3f, design.Lamp);
        for (int i = 0; i < boards.Length; i++)
        {
            var left = Vector3.Lerp(start, end, i / (float)boards.Length);
            var right = Vector3.Lerp(start, end, (i + 1f) / boards.Length);
            builder.Picture(left, left + up, right + up, right, boards[i], MeshBuilder.Glowing(Color.White, 0.35f));
        }
    }
}
