/*
 * Packs a mesh of 100 boxes and checks that vertices, indices, counts and bounds can still be read
 * unchanged, both through its properties and through Read.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class MeshTests
{
    [Fact]
    public void A_packed_mesh_is_the_same_in_less_memory()
    {
        var builder = new MeshBuilder();
        for (int i = 0; i < 100; i++)
            builder.Box(Vector3.One * i, Vector3.One, Color.White);
        var mesh = builder.Build("boxes");
        var (vertices, indices, bounds) = (mesh.Vertices, mesh.Indices, mesh.Bounds);
        mesh.Pack();
        // Packing a packed mesh must change nothing.
        mesh.Pack();
        Assert.Equal(vertices, mesh.Vertices);
        Assert.Equal(indices, mesh.Indices);
        Assert.Equal((vertices.Length, indices.Length, bounds), (mesh.VertexCount, mesh.IndexCount, mesh.Bounds));
        // Equal content in another array shows that the mesh let go of the old one and unpacked
        // its data anew.
        Assert.NotSame(vertices, mesh.Vertices);
        using var read = mesh.Read();
        Assert.Equal(vertices, read.Vertices);
        Assert.Equal(indices, read.Indices);
    }
}
