using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>Everything solid in a place, to find out what can be seen from where.</summary>
public sealed class Obstacles
{
    private const float CellSize = 24;

    private static readonly Vector3[] AllAround =
    [
        .. from x in Enumerable.Range(-1, 3)
        from y in Enumerable.Range(-1, 3)
        from z in Enumerable.Range(-1, 3)
        where x != 0 || y != 0 || z != 0
        select Vector3.Normalize(new Vector3(x, y, z)),
    ];

    private readonly Triangle[] _triangles;

    /// <summary>Columns of the map with the numbers of the triangles that reach into them.</summary>
    private readonly Dictionary<(int X, int Z), List<int>> _columns = [];

    public Obstacles(IReadOnlyCollection<Mesh> meshes)
    {
        _triangles = new Triangle[meshes.Sum(static mesh => mesh.TriangleCount)];
        int number = 0;
        foreach (var mesh in meshes)
        {
            var corners = mesh.Vertices;
            mesh.Indices.ForEachTriangle((_, a, b, c) => Add(number++, Triangle.Between(corners[a].Position, corners[b].Position, corners[c].Position)));
        }
    }

    private readonly record struct Triangle(Vector3 Corner, Vector3 SideA, Vector3 SideB)
    {
        /// <summary>Height of the triangle's lowest corner. The heights alone tell most triangles apart from a line.</summary>
        private readonly float _bottom = Corner.Y + MathF.Min(0, MathF.Min(SideA.Y, SideB.Y));
        private readonly float _top = Corner.Y + MathF.Max(0, MathF.Max(SideA.Y, SideB.Y));

        public Vector3 Min => Corner + Vector3.Min(Vector3.Zero, Vector3.Min(SideA, SideB));

        public Vector3 Max => Corner + Vector3.Max(Vector3.Zero, Vector3.Max(SideA, SideB));

        public static Triangle Between(Vector3 a, Vector3 b, Vector3 c) => new(a, b - a, c - a);

        public bool IsCrossedBy(Vector3 from, Vector3 way) =>
            MathF.Max(from.Y, from.Y + way.Y) >= _bottom && MathF.Min(from.Y, from.Y + way.Y) <= _top && FindCrossing(from, way) is not null;

        /// <summary>Where a line crosses the triangle, as a share of the way; null if it doesn't.</summary>
        public float? FindCrossing(Vector3 from, Vector3 way)
        {
            var across = Vector3.Cross(way, SideB);
            float size = Vector3.Dot(SideA, across);
            if (MathF.Abs(size) < 1e-9f)
                return null;
            var start = from - Corner;
            float u = Vector3.Dot(start, across) / size;
            if (u is < 0 or > 1)
                return null;
            var turned = Vector3.Cross(start, SideA);
            float v = Vector3.Dot(way, turned) / size;
            return v >= 0 && u + v <= 1 && Vector3.Dot(SideB, turned) / size is > 0 and < 1 and var share ? share : null;
        }
    }

    public bool IsBetween(Vector3 from, Vector3 to)
    {
        var way = to - from;
        int steps = 1 + (int)(way.MagnitudeXZ() * 2 / CellSize);
        (int, int)? last = null;
        for (int i = 0; i <= steps; i++)
        {
            var cell = CellOf(from + way * i / steps);
            if (cell == last)
                continue;
            last = cell;
            if (!_columns.TryGetValue(cell, out var column))
                continue;
            foreach (int number in column)
                if (_triangles[number].IsCrossedBy(from, way))
                    return true;
        }
        return false;
    }

    /// <summary>The highest thing above or below a place; null over the sea.</summary>
    public Vector3? FindGround(Vector3 place)
    {
        const float above = 500;
        var from = place + Vector3.UnitY * above;
        var way = Vector3.UnitY * (-2 * above);
        float? nearest = null;
        if (_columns.TryGetValue(CellOf(place), out var column))
            foreach (int number in column)
                if (_triangles[number].FindCrossing(from, way) is { } share && !(share >= nearest))
                    nearest = share;
        return from + way * nearest;
    }

    /// <summary>Whether nothing comes this close to the point.</summary>
    public bool IsFree(Vector3 point, float radius)
    {
        foreach (var direction in AllAround)
            if (IsBetween(point, point + direction * radius))
                return false;
        return true;
    }

    private static (int X, int Z) CellOf(Vector3 point) => ((int)MathF.Floor(point.X / CellSize), (int)MathF.Floor(point.Z / CellSize));

    private void Add(int number, Triangle triangle)
    {
        _triangles[number] = triangle;
        var from = CellOf(triangle.Min);
        var to = CellOf(triangle.Max);
        for (int x = from.X; x <= to.X; x++)
        for (int z = from.Z; z <= to.Z; z++)
            (CollectionsMarshal.GetValueRefOrAddDefault(_columns, (x, z), out _) ??= []).Add(number);
    }
}
