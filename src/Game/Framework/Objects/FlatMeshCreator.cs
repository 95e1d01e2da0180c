using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Makes flat faces of small pieces, so that light can change across them, with a repeated texture.</summary>
public static class FlatMeshCreator
{
    /// <summary>Rounding errors up to this share of a piece don't add another piece.</summary>
    private const float Rounding = 1e-3f;

    /// <summary>The face is centred on the origin.</summary>
    /// <param name="resolution">The number of pieces along the width and the height.</param>
    public static Mesh CreateMesh(MeshParameters parameters, out (int Columns, int Rows) resolution)
    {
        var builder = new MeshBuilder();
        builder.AddFlat(Vector3.Zero, parameters);
        resolution = parameters.Resolution;
        return builder.Build("flat", 0);
    }

    /// <param name="colorOf">Gets column and row, from the lower left. Null: all pieces are white.</param>
    public static void AddFlat(this MeshBuilder builder, Vector3 centre, MeshParameters parameters, Func<int, int, Color>? colorOf = null)
    {
        var (columns, rows) = parameters.Resolution;
        var (width, height) = (parameters.XAxis * parameters.QuadSize.X, parameters.YAxis * parameters.QuadSize.Y);
        var repeat = parameters.QuadSize / parameters.TextureSize;
        // Pieces are whole, so the face may reach beyond its size at the right and below.
        var corner = centre - parameters.XAxis * parameters.MeshSize.X / 2 + parameters.YAxis * parameters.MeshSize.Y / 2 - height * rows;
        for (int column = 0; column < columns; column++)
        for (int row = 0; row < rows; row++)
        {
            var color = colorOf?.Invoke(column, row) ?? Color.White;
            builder.Quad(At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row));

            Corner At(int x, int y) => new(corner + width * x + height * y, color, new Vector2(x, rows - y) * repeat);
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
    }
}
