using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Makes flat faces of small pieces, so that light can change across them, with a repeated texture.</summary>
public static class FlatMeshCreator
{
    /// <summary>Rounding errors up to this share of a piece don't add another piece.</summary>
    private const float Rounding = 1e-3f;

    private const int MostCorners = ushort.MaxValue + 1;

    /// <summary>Makes a white face around the origin. Neighbouring pieces share their corners, which are listed row by row from the top.</summary>
    /// <param name="resolution">The number of pieces along the width and the height.</param>
    /// <exception cref="ArgumentException">There are more corners than a mesh can have.</exception>
    public static Mesh CreateMesh(MeshParameters parameters, out (int Columns, int Rows) resolution)
    {
        var (columns, rows) = resolution = parameters.Resolution;
        var normal = Vector3.Cross(parameters.YAxis, parameters.XAxis);
        int cornersInRow = columns + 1;
        var vertices = new Vertex[cornersInRow * (rows + 1)];
        if (vertices.Length > MostCorners)
            throw new ArgumentException(
                $"{columns} x {rows} pieces have {vertices.Length} corners, but a mesh has {MostCorners} at most",
                nameof(parameters)
            );
        var indices = new List<ushort>(columns * rows * 6);
        for (int i = 0; i < vertices.Length; i++)
        {
            var (row, column) = Math.DivRem(i, cornersInRow);
            var (position, color, uv) = parameters.CornerAt(column, row, Color.White);
            vertices[i] = new Vertex
            {
                Position = position,
                Normal = normal,
                Surface = Finish.Matte,
                Uv = uv,
                Color = color.ToRgba(),
            };
            if (column < columns && row < rows)
                foreach (int corner in (ReadOnlySpan<int>)[i, i + 1, i + cornersInRow, i + 1, i + 1 + cornersInRow, i + cornersInRow])
                    indices.Add((ushort)corner);
        }
        return new Mesh("flat", vertices, [.. indices]);
    }

    /// <summary>Adds a face whose pieces may have colours of their own.</summary>
    /// <param name="colorOf">Gets column and row, from the lower left.</param>
    public static void AddFlat(this MeshBuilder builder, Vector3 centre, MeshParameters parameters, Func<int, int, Color> colorOf)
    {
        var (columns, rows) = parameters.Resolution;
        for (int column = 0; column < columns; column++)
        for (int row = 0; row < rows; row++)
        {
            var color = colorOf(column, rows - 1 - row);
            builder.Quad(At(column, row + 1), At(column, row), At(column + 1, row), At(column + 1, row + 1));

            Corner At(int x, int y)
            {
                var corner = parameters.CornerAt(x, y, color);
                return corner with { Position = centre + corner.Position };
            }
        }
    }

    public sealed record MeshParameters
    {
        public Vector2 MeshSize { get; init; } = Vector2.One;

        /// <summary>The size of a piece. All pieces are whole, so the face may be larger than <see cref="MeshSize"/>.</summary>
        public Vector2 QuadSize { get; init; } = Vector2.One;

        /// <summary>The area that the texture covers before it is repeated.</summary>
        public Vector2 TextureSize { get; init; } = Vector2.One;

        public Vector3 XAxis { get; init; } = Vector3.UnitX;

        public Vector3 YAxis { get; init; } = Vector3.UnitY;

        internal (int Columns, int Rows) Resolution =>
            ((int)MathF.Ceiling(MeshSize.X / QuadSize.X - Rounding), (int)MathF.Ceiling(MeshSize.Y / QuadSize.Y - Rounding));

        /// <summary>A corner of the pieces, counted from the upper left. The texture begins whole at the lower edge.</summary>
        internal Corner CornerAt(int column, int row, Color color)
        {
            var fromCorner = QuadSize * new Vector2(column, row);
            var position = XAxis * (fromCorner.X - MeshSize.X / 2) + YAxis * (MeshSize.Y / 2 - fromCorner.Y);
            var repeats = QuadSize / TextureSize * new Vector2(column, Resolution.Rows - row);
            return new Corner(position, color, new Vector2(repeats.X, 1 - repeats.Y));
        }
    }
}
