/*
 * Uploads a mesh when it is first drawn and keeps it in a cache, which calls Load and Unload. A
 * mesh whose version has changed is uploaded anew at its next draw, and the old buffers are
 * deleted before that.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Brings meshes to the graphics card and draws them there.</summary>
internal sealed unsafe class MeshStore(UseClock clock)
{
    private readonly GraphicsCache<Mesh, Upload> _uploads = new(clock, Load, Unload, mostDropped: 20);

    private readonly record struct Upload(uint Array, uint Vertices, uint Indices);

    /// <summary>Draws a mesh with the shader that is in use: one sub-mesh, or all for -1.</summary>
    public void Draw(Mesh mesh, int subMesh = -1)
    {
        // An empty mesh is never uploaded.
        if (mesh.IndexCount == 0)
            return;
        var upload = _uploads.Get(mesh, mesh.Version);
        var range = subMesh < 0 ? new SubMesh(0, mesh.IndexCount) : mesh.SubMeshes[subMesh];
        Profiler.Count("draws", 1);
        Profiler.Count("triangles", range.IndexCount / 3);
        Gl.BindVertexArray(upload.Array);
        // With a buffer of indices bound, the last argument is an offset in bytes: a first index
        // of 300 starts at byte 600.
        Gl.DrawElements(
            PrimitiveType.Triangles,
            (uint)range.IndexCount,
            DrawElementsType.UnsignedShort,
            (void*)(range.FirstIndex * sizeof(ushort))
        );
    }

    /// <summary>
    /// The mesh is null if it was collected before its upload was given back; the upload alone is
    /// enough to delete everything.
    /// </summary>
    private static void Unload(Mesh? mesh, Upload upload)
    {
        Gl.DeleteVertexArray(upload.Array);
        Gl.DeleteBuffer(upload.Vertices);
        Gl.DeleteBuffer(upload.Indices);
    }

    private static Upload Load(Mesh mesh)
    {
        // The vertex array has to be bound first, because it records the index buffer and the
        // layout that follow.
        uint array = Gl.GenVertexArray();
        Gl.BindVertexArray(array);
        using var data = mesh.Read();
        uint vertices = LoadBuffer(BufferTargetARB.ArrayBuffer, data.Vertices);
        uint indices = LoadBuffer(BufferTargetARB.ElementArrayBuffer, data.Indices);
        // Has to match the fields of Vertex in order and size; these add up to 32 bytes.
        VertexLayout.Describe(
            sizeof(Vertex),
            (3, VertexNumber.Float),
            (3, VertexNumber.Short),
            (2, VertexNumber.Byte),
            (2, VertexNumber.Float),
            (4, VertexNumber.Byte)
        );
        return new Upload(array, vertices, indices);
    }

    private static uint LoadBuffer<T>(BufferTargetARB kind, ReadOnlySpan<T> data)
        where T : unmanaged
    {
        uint buffer = Gl.GenBuffer();
        Gl.BindBuffer(kind, buffer);
        Gl.BufferData(kind, data, BufferUsageARB.StaticDraw);
        return buffer;
    }
}
