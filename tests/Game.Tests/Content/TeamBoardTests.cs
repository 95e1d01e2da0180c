using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Content;

public sealed class TeamBoardTests : IDisposable
{
    private const float Sight = 120;

    /// <summary>Boards that people see from the edge show them nothing. This is a cosine.</summary>
    private const float LeastTurn = 0.1f;

    /// <summary>Walls are thinner than this, also when one looks at them askance.</summary>
    private const int Thickness = 12;

    /// <summary>Where people look from: ships on the road, and cameras above it and beside. Outward from an edge of the road, and up.</summary>
    private static readonly (float Outward, float Up)[] Eyes = [(-14, 4), (-14, 14), (40, 16)];

    private static readonly Rect[] Boards = [.. Enumerable.Range(0, TeamShips.All.Count).Select(TeamBoards.At)];

    private readonly HeadlessHost _host = new(GameTables.Register);

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void No_board_is_seen_in_mirror_writing(TrackId track)
    {
        var place = PlaceModel.Of(track);
        Scenes.Register("Place", () => place.AddToScene());
        Scenes.Load("Place");
        var obstacles = place.FindObstacles();
        Vector3[] eyes =
        [
            .. from road in place.Line.Sections.Chunk(6)
            from side in (int[])[-1, 1]
            from eye in Eyes
            select road[0].Edge(side, eye.Outward, eye.Up),
        ];
        string[] mirrored =
        [
            .. from renderer in World.FindAll<MeshRenderer>()
            where renderer.Material?.Texture == TeamBoards.Texture && renderer.Mesh!.Name != "airship"
            from board in FindBoards(renderer.Mesh!)
            from eye in eyes
            let way = board.Middle - eye
            where
                way.Length() < Sight
                && Vector3.Dot(board.Face, way) > LeastTurn * way.Length()
                && IsSeen(board.Middle - board.Face * 0.02f, eye)
            select $"{renderer.Mesh!.Name} at {board.Middle}, seen from {eye}",
        ];
        Assert.Empty(mirrored);

        // What is right behind a board is looked for in small steps: on a long way, something so thin may be missed.
        bool IsSeen(Vector3 place, Vector3 eye)
        {
            var step = Vector3.Normalize(eye - place);
            return !Enumerable.Range(0, Thickness).Any(i => obstacles.IsBetween(place + step * i, place + step * (i + 1)))
                && !obstacles.IsBetween(eye, place);
        }
    }

    /// <summary>Finds all triangles with a part of a team's board. Their faces point to where one can read them.</summary>
    private static IEnumerable<(Vector3 Middle, Vector3 Face)> FindBoards(Mesh mesh)
    {
        var corners = mesh.Vertices;
        var found = new List<(Vector3, Vector3)>();
        mesh.Indices.ForEachTriangle(
            (_, first, second, third) =>
            {
                var (a, b, c) = (corners[first], corners[second], corners[third]);
                var place = (a.Uv + b.Uv + c.Uv) / 3;
                if (!Array.Exists(Boards, board => board.Contains(place)))
                    return;
                var (toB, toC, right, down) = (b.Uv - a.Uv, c.Uv - a.Uv, b.Position - a.Position, c.Position - a.Position);
                // Turned the other way round in the texture, the triangle shows its writing to the other side.
                float turn = toB.X * toC.Y - toB.Y * toC.X;
                found.Add(((a.Position + b.Position + c.Position) / 3, Vector3.Normalize(Vector3.Cross(right, down)) * MathF.Sign(turn)));
            }
        );
        return found;
    }
}
