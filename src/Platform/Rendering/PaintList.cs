using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>What a triangle of the interface shows. Each kind has a shader of its own.</summary>
internal static class PaintKind
{
    /// <summary>A rounded panel.</summary>
    public const int Box = 0;

    /// <summary>A glyph or icon from the distance-field atlas.</summary>
    public const int Glyph = 1;

    /// <summary>
    /// Shape.X turns the picture's hue by 0 to 1, Shape.Y flashes it towards white, Kind.Y greys it, and Kind.Z above 0 leaves only its
    /// silhouette.
    /// </summary>
    public const int Picture = 2;

    /// <summary>A ring or a part of it.</summary>
    public const int Arc = 3;

    /// <summary>A glyph from the picture for those that few texts need.</summary>
    public const int RareGlyph = 4;
}

/// <summary>
/// Corner of an interface triangle in window pixels, y down. What it means depends on <see cref="Kind"/>.X, a <see cref="PaintKind"/>.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct PaintVertex
{
    public Vector2 Position;
    public Vector2 Uv;
    public uint Fill;
    public uint Line;
    public Vector4 Shape;
    public Vector4 Kind;
}

/// <summary>A rectangle outside of which nothing shows, in window pixels, y down. It fades over the softness inside its edges.</summary>
public readonly record struct PaintClip(Rect Area, Vector2 Softness = default);

/// <summary>A run of triangles that share a picture and a clipping rectangle.</summary>
public readonly record struct PaintCommand(int FirstVertex, int VertexCount, Texture? Picture, PaintClip? Clip);

/// <summary>The interface of one frame, back to front, as the renderer draws it over the 3D view.</summary>
public sealed class PaintList
{
    private PaintVertex[] _vertices = new PaintVertex[6 * 512];

    static PaintList() => StaticState.OnReset(static () => Current = null);

    /// <summary>The interface of the running frame; null in a game without one.</summary>
    public static PaintList? Current { get; set; }

    public int VertexCount { get; private set; }

    public ReadOnlySpan<PaintVertex> Vertices => _vertices.AsSpan(0, VertexCount);

    public List<PaintCommand> Commands { get; } = [];

    public ReadOnlySpan<PaintVertex> VerticesOf(in PaintCommand command) => _vertices.AsSpan(command.FirstVertex, command.VertexCount);

    /// <summary>The picture with the distance fields of all glyphs and icons.</summary>
    public Texture? Atlas { get; set; }

    /// <summary>The same for glyphs that few texts need.</summary>
    public Texture? RareGlyphs { get; set; }

    /// <summary>Changes with each painting.</summary>
    public int Version { get; private set; }

    public void Clear()
    {
        Version++;
        VertexCount = 0;
        Commands.Clear();
    }

    /// <summary>Makes room for that many new vertices and returns it.</summary>
    public Span<PaintVertex> Append(int count)
    {
        if (VertexCount + count > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, VertexCount + count));
        VertexCount += count;
        return _vertices.AsSpan(VertexCount - count, count);
    }
}
