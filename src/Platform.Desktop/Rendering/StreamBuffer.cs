using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Triangles that are made anew in each frame.</summary>
internal sealed unsafe class StreamBuffer<TVertex>((int Count, VertexNumber Kind)[] inputs)
    where TVertex : unmanaged
{
    private const int SmallestCapacity = 4 * 1024;

    private uint _array;
    private uint _buffer;
    private int _capacity;

    /// <summary>Uploads the triangles. Parts of them can be drawn until the vertex array is disabled.</summary>
    public void Use(ReadOnlySpan<TVertex> vertices)
    {
        if (vertices.Length > _capacity)
            Grow(vertices.Length);
        fixed (TVertex* data = vertices)
            Rlgl.UpdateVertexBuffer(_buffer, data, vertices.Length * sizeof(TVertex), 0);
        Rlgl.EnableVertexArray(_array);
    }

    private void Grow(int count)
    {
        if (_array != 0)
        {
            Rlgl.UnloadVertexArray(_array);
            Rlgl.UnloadVertexBuffer(_buffer);
        }
        _capacity = Math.Max(SmallestCapacity, count * 2);
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _buffer = Rlgl.LoadVertexBuffer(null, _capacity * sizeof(TVertex), true);
        VertexLayout.Describe(sizeof(TVertex), inputs);
        Rlgl.DisableVertexArray();
    }
}
