using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Memory;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A range of the index list that is drawn with a material of its own.</summary>
public readonly record struct SubMesh(int FirstIndex, int IndexCount);

/// <summary>The arrays of a mesh, to be read. Those of a packed one are only there until this is disposed.</summary>
public readonly ref struct MeshArrays : IDisposable
{
    private readonly BriefArray<Vertex>? _vertices;
    private readonly BriefArray<ushort>? _indices;

    internal MeshArrays(Vertex[] vertices, ushort[] indices)
    {
        Vertices = vertices;
        Indices = indices;
    }

    internal MeshArrays(PackedArray<Vertex> vertices, PackedArray<ushort> indices)
    {
        _vertices = new(vertices.Length);
        _indices = new(indices.Length);
        vertices.UnpackTo(_vertices.Items);
        indices.UnpackTo(_indices.Items);
        Vertices = _vertices.Items;
        Indices = _indices.Items;
    }

    public ReadOnlySpan<Vertex> Vertices { get; }

    public ReadOnlySpan<ushort> Indices { get; }

    public void Dispose()
    {
        _vertices?.Dispose();
        _indices?.Dispose();
    }
}

/// <summary>Triangles in an object's own space. The renderer uploads it when it is first drawn and again after <see cref="MarkChanged"/>.</summary>
public sealed class Mesh
{
    private Vertex[]? _vertices;
    private ushort[]? _indices;
    private PackedArray<Vertex>? _packedVertices;
    private PackedArray<ushort>? _packedIndices;

    public Mesh(string name, Vertex[] vertices, ushort[] indices, params SubMesh[] subMeshes)
    {
        (Name, _vertices, _indices) = (name, vertices, indices);
        (VertexCount, IndexCount) = (vertices.Length, indices.Length);
        SubMeshes = subMeshes.Length > 0 ? subMeshes : [new SubMesh(0, indices.Length)];
        Bounds = BoundsOf(vertices);
        LoadedAssets.Add(this);
    }

    public string Name { get; }

    /// <summary>Of a packed mesh each call makes them anew, so that changes are lost.</summary>
    public Vertex[] Vertices => _vertices ?? _packedVertices!.Unpack();

    /// <inheritdoc cref="Vertices"/>
    public ushort[] Indices => _indices ?? _packedIndices!.Unpack();

    public SubMesh[] SubMeshes { get; }

    public Bounds Bounds { get; private set; }

    /// <summary>Counts up with each change.</summary>
    public int Version { get; private set; }

    public int VertexCount { get; }

    public int IndexCount { get; }

    public int TriangleCount => IndexCount / 3;

    /// <summary>For whoever reads a mesh once: it costs less than the arrays, if the mesh is packed.</summary>
    public MeshArrays Read() =>
        _vertices is { } vertices && _indices is { } indices ? new(vertices, indices) : new(_packedVertices!, _packedIndices!);

    /// <summary>Takes less memory from now on. For what the renderer reads once, and hardly anybody else.</summary>
    public void Pack()
    {
        if (_vertices is null)
            return;
        (_packedVertices, _packedIndices) = (new(Vertices), new(Indices));
        (_vertices, _indices) = (null, null);
    }

    /// <summary>To be called after writing into the arrays.</summary>
    public void MarkChanged()
    {
        Bounds = BoundsOf(Vertices);
        Version++;
    }

    private static Bounds BoundsOf(Vertex[] vertices)
    {
        if (vertices.Length == 0)
            return default;
        var min = vertices[0].Position;
        var max = min;
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return Bounds.FromCorners(min, max);
    }
}
