using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Brings meshes to the graphics card when they are first drawn and again when they change.</summary>
internal sealed unsafe class MeshStore(ResourceAges ages) : IDisposable
{
    private const int MostIndexedVertices = ushort.MaxValue + 1;

    private readonly Dictionary<Mesh, Entry> _entries = [];
    private readonly List<Mesh> _unused = [];

    private sealed class Entry
    {
        public uint Array;
        public uint Vertices;
        public uint Indices;
        public int Version = -1;
        public int LastUse;
    }

    /// <summary>With the shader that is in use.</summary>
    public void Draw(Mesh mesh, int subMesh = -1)
    {
        if (mesh.Indices.Length == 0)
            return;
        if (!_entries.TryGetValue(mesh, out var entry))
            _entries[mesh] = entry = new Entry();
        entry.LastUse = ages.Now;
        if (entry.Version != mesh.Version)
            Upload(mesh, entry);
        var range = subMesh < 0 ? new SubMesh(0, mesh.Indices.Length) : mesh.SubMeshes[subMesh];
        Rlgl.EnableVertexArray(entry.Array);
        if (entry.Indices == 0)
            Rlgl.DrawVertexArray(range.FirstIndex, range.IndexCount);
        else
            Rlgl.DrawVertexArrayElements(range.FirstIndex, range.IndexCount, null);
    }

    public void DropUnused()
    {
        foreach (var (mesh, entry) in _entries)
            if (ages.IsOld(entry.LastUse))
                _unused.Add(mesh);
        foreach (var mesh in _unused)
        {
            Unload(_entries[mesh]);
            _entries.Remove(mesh);
        }
        _unused.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in _entries.Values)
            Unload(entry);
        _entries.Clear();
    }

    private static void Unload(Entry entry)
    {
        if (entry.Array == 0)
            return;
        Rlgl.UnloadVertexArray(entry.Array);
        Rlgl.UnloadVertexBuffer(entry.Vertices);
        if (entry.Indices != 0)
            Rlgl.UnloadVertexBuffer(entry.Indices);
        entry.Indices = 0;
    }

    /// <summary>The library only knows 16-bit indices; larger meshes are drawn corner by corner.</summary>
    private static void Upload(Mesh mesh, Entry entry)
    {
        Unload(entry);
        entry.Version = mesh.Version;
        entry.Array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(entry.Array);
        if (mesh.Vertices.Length <= MostIndexedVertices)
        {
            entry.Vertices = LoadVertices(mesh.Vertices);
            var indices = Array.ConvertAll(mesh.Indices, index => (ushort)index);
            fixed (ushort* data = indices)
                entry.Indices = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        }
        else
            entry.Vertices = LoadVertices(Array.ConvertAll(mesh.Indices, index => mesh.Vertices[index]));

        VertexLayout.Describe(sizeof(Vertex), (3, false), (3, false), (2, false), (4, true), (2, false));
        Rlgl.DisableVertexArray();
    }

    private static uint LoadVertices(Vertex[] vertices)
    {
        fixed (Vertex* data = vertices)
            return Rlgl.LoadVertexBuffer(data, vertices.Length * sizeof(Vertex), false);
    }
}
