using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>Marks on the road that belong to races and laps. They use the texture of the team boards.</summary>
internal static class RoadPaint
{
    /// <summary>How far from the middle of the road each column of the starting grid is.</summary>
    public const float GridColumn = 9;

    private const float GridHeight = 0.15f;

    /// <summary>Height above the road: higher than the grid's brackets, which the chequers cover where a race ends at its start.</summary>
    private const float ChequersHeight = 0.2f;

    /// <summary>A band across the road.</summary>
    public static void AddChequers(MeshBuilder builder, TrackLine line, float distance)
    {
        const float Half = 3.5f;
        float edge = line.At(distance).HalfWidth;
        builder.Picture(
            On(line, distance - Half, -edge, ChequersHeight),
            On(line, distance + Half, -edge, ChequersHeight),
            On(line, distance + Half, edge, ChequersHeight),
            On(line, distance - Half, edge, ChequersHeight),
            TeamBoards.Chequers,
            Color.White
        );
    }

    /// <summary>Brackets in which ships wait for the start, in two columns.</summary>
    public static void AddGrid(MeshBuilder builder, TrackLine line, RaceRoute route)
    {
        const int Rows = 3;
        const float RowStep = 26;
        const float BeforeShip = 8.5f;
        const float HalfWidth = 6;
        const float Length = 7;
        const float Line = 0.5f;
        for (int row = 0; row < Rows; row++)
            foreach (int side in (int[])[-1, 1])
            {
                float middle = side * GridColumn;
                float front = BeforeShip - row * RowStep - side * route.LeftPlaceAhead / 2;
                Bar(middle - HalfWidth, middle + HalfWidth, front - Line, front);
                Bar(middle - HalfWidth, middle - HalfWidth + Line, front - Length, front);
                Bar(middle + HalfWidth - Line, middle + HalfWidth, front - Length, front);
            }

        void Bar(float left, float right, float back, float front) =>
            builder.Quad(
                On(line, route.Start + back, left, GridHeight),
                On(line, route.Start + front, left, GridHeight),
                On(line, route.Start + front, right, GridHeight),
                On(line, route.Start + back, right, GridHeight),
                MeshBuilder.Glowing(Color.White, 0.25f)
            );
    }

    private static Vector3 On(TrackLine line, float distance, float aside, float height)
    {
        var at = line.At(distance);
        return at.Position + at.Right * aside + at.Up * height;
    }
}
