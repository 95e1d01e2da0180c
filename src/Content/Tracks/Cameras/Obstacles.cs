using System.Numerics;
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

    /// <summary>The map: for each of its columns the numbers of the triangles that reach into it.</summary>
    private readonly int[][] _columns;

    /// <summary>The column with which the map begins, and the number of columns along its sides.</summary>
    private readonly (int X, int Z) _corner;
    private readonly (int X, int Z) _size;

    public Obstacles(IReadOnlyList<Mesh> meshes)
        : this(TrianglesOf(meshes)) { }

    private Obstacles(Triangle[] triangles)
    {
        _triangles = triangles;
        if (_triangles.Length > 0)
        {
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (ref readonly var triangle in _triangles.AsSpan())
                (min, max) = (Vector3.Min(min, triangle.Min), Vector3.Max(max, triangle.Max));
            var end = CellOf(max);
            _corner = CellOf(min);
            _size = (end.X - _corner.X + 1, end.Z - _corner.Z + 1);
        }
        _columns = FillColumns();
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
            MathF.Max(from.Y, from.Y + way.Y) >= _bottom
            && MathF.Min(from.Y, from.Y + way.Y) <= _top
            && FindCrossing(from, way) is not null;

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

    /// <summary>Only those around a place, which take less memory.</summary>
    public Obstacles Around(Vector3 place, float reach)
    {
        var (min, max) = (place - new Vector3(reach), place + new Vector3(reach));
        return new(
            Array.FindAll(
                _triangles,
                triangle => triangle.Max.X >= min.X && triangle.Min.X <= max.X && triangle.Max.Z >= min.Z && triangle.Min.Z <= max.Z
            )
        );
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
            foreach (int number in ColumnAt(cell))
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
        foreach (int number in ColumnAt(CellOf(place)))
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

    /// <summary>Reads the meshes on all cores, since most are packed.</summary>
    private static Triangle[] TrianglesOf(IReadOnlyList<Mesh> meshes)
    {
        int[] starts = new int[meshes.Count + 1];
        for (int i = 0; i < meshes.Count; i++)
            starts[i + 1] = starts[i] + meshes[i].TriangleCount;
        var triangles = new Triangle[starts[^1]];
        Parallel.For(
            0,
            meshes.Count,
            i =>
            {
                using var mesh = meshes[i].Read();
                var corners = mesh.Vertices;
                var indices = mesh.Indices;
                for (int number = starts[i], at = 0; number < starts[i + 1]; number++, at += 3)
                    triangles[number] = Triangle.Between(
                        corners[indices[at]].Position,
                        corners[indices[at + 1]].Position,
                        corners[indices[at + 2]].Position
                    );
            }
        );
        return triangles;
    }

    private static (int X, int Z) CellOf(Vector3 point) => ((int)MathF.Floor(point.X / CellSize), (int)MathF.Floor(point.Z / CellSize));

    private int[] ColumnAt((int X, int Z) cell)
    {
        var (x, z) = (cell.X - _corner.X, cell.Z - _corner.Z);
        return x >= 0 && x < _size.X && z >= 0 && z < _size.Z ? _columns[x + z * _size.X] : [];
    }

    /// <summary>Counts first, so that each column is made in its size.</summary>
    private int[][] FillColumns()
    {
        int[] counts = new int[_size.X * _size.Z];
        ForEachColumn((column, _) => counts[column]++);
        int[][] columns = Array.ConvertAll(counts, static count => count == 0 ? [] : new int[count]);
        ForEachColumn((column, number) => columns[column][--counts[column]] = number);
        return columns;
    }

    /// <summary>The action gets each column into which a triangle reaches, and the triangle's number.</summary>
    private void ForEachColumn(Action<int, int> action)
    {
        for (int number = 0; number < _triangles.Length; number++)
        {
            var from = CellOf(_triangles[number].Min);
            var to = CellOf(_triangles[number].Max);
            for (int z = from.Z; z <= to.Z; z++)
            for (int x = from.X; x <= to.X; x++)
                action(x - _corner.X + (z - _corner.Z) * _size.X, number);
        }
    }
}
