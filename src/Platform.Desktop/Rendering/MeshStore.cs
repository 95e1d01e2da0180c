using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Brings meshes to the graphics card and draws them there.</summary>
internal sealed unsafe class MeshStore(FrameCount frames)
{
    private const int MostIndexedVertices = ushort.MaxValue + 1;

    private readonly GraphicsCache<Mesh, Upload> _uploads = new(frames, Load, Unload);

    /// <summary>Without indices, the vertices are drawn as they come.</summary>
    private readonly record struct Upload(uint Array, uint Vertices, uint Indices);

    /// <summary>With the shader that is in use; all sub-meshes for -1.</summary>
    public void Draw(Mesh mesh, int subMesh = -1)
    {
        if (mesh.Indices.Length == 0)
            return;
        var upload = _uploads.Get(mesh, mesh.Version);
        var range = subMesh < 0 ? new SubMesh(0, mesh.Indices.Length) : mesh.SubMeshes[subMesh];
        Profiler.Count("draws", 1);
        Profiler.Count("triangles", range.IndexCount / 3);
        Rlgl.EnableVertexArray(upload.Array);
        if (upload.Indices == 0)
            Rlgl.DrawVertexArray(range.FirstIndex, range.IndexCount);
        else
            Rlgl.DrawVertexArrayElements(range.FirstIndex, range.IndexCount, null);
    }

    private static void Unload(Mesh mesh, Upload upload)
    {
        Rlgl.UnloadVertexArray(upload.Array);
        Rlgl.UnloadVertexBuffer(upload.Vertices);
        if (upload.Indices != 0)
            Rlgl.UnloadVertexBuffer(upload.Indices);
    }

    /// <summary>The library only knows 16-bit indices; larger meshes are drawn corner by corner.</summary>
    private static Upload Load(Mesh mesh)
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        bool isIndexed = mesh.Vertices.Length <= MostIndexedVertices;
        uint vertices = LoadVertices(isIndexed ? mesh.Vertices : Array.ConvertAll(mesh.Indices, index => mesh.Vertices[index]));
        uint indices = isIndexed ? LoadIndices(mesh.Indices) : 0;
        VertexLayout.Describe(
            sizeof(Vertex),
            (3, VertexNumber.Float),
            (3, VertexNumber.Short),
            (2, VertexNumber.Byte),
            (2, VertexNumber.Float),
            (4, VertexNumber.Byte)
        );
        Rlgl.DisableVertexArray();
        return new Upload(array, vertices, indices);
    }

    private static uint LoadVertices(Vertex[] vertices)
    {
        fixed (Vertex* data = vertices)
            return Rlgl.LoadVertexBuffer(data, vertices.Length * sizeof(Vertex), false);
    }

    private static uint LoadIndices(int[] indices)
    {
        fixed (ushort* data = Array.ConvertAll(indices, index => (ushort)index))
            return Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
    }
}
