using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Brings meshes to the graphics card and draws them there.</summary>
internal sealed unsafe class MeshStore(FrameCount frames)
{
    private readonly GraphicsCache<Mesh, Upload> _uploads = new(frames, Load, Unload);

    private readonly record struct Upload(uint Array, uint Vertices, uint Indices);

    /// <summary>Draws a mesh with the shader that is in use: one sub-mesh, or all for -1.</summary>
    public void Draw(Mesh mesh, int subMesh = -1)
    {
        if (mesh.IndexCount == 0)
            return;
        var upload = _uploads.Get(mesh, mesh.Version);
        var range = subMesh < 0 ? new SubMesh(0, mesh.IndexCount) : mesh.SubMeshes[subMesh];
        Profiler.Count("draws", 1);
        Profiler.Count("triangles", range.IndexCount / 3);
        Rlgl.EnableVertexArray(upload.Array);
        Rlgl.DrawVertexArrayElements(range.FirstIndex, range.IndexCount, null);
    }

    private static void Unload(Mesh mesh, Upload upload)
    {
        Rlgl.UnloadVertexArray(upload.Array);
        Rlgl.UnloadVertexBuffer(upload.Vertices);
        Rlgl.UnloadVertexBuffer(upload.Indices);
    }

    private static Upload Load(Mesh mesh)
    {
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint vertices = LoadVertices(mesh.Vertices);
        uint indices = LoadIndices(mesh.Indices);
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

    private static uint LoadIndices(ushort[] indices)
    {
        fixed (ushort* data = indices)
            return Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
    }
}
