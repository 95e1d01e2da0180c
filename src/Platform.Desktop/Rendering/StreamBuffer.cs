/*
 * Holds one vertex array and one buffer, which Use refills from the start, so each call replaces
 * the triangles of the call before. Grow swaps both for larger ones when the vertices no longer
 * fit.
 */
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Triangles that are made anew in each frame.</summary>
internal sealed unsafe class StreamBuffer<TVertex>((int Count, VertexNumber Kind)[] inputs)
    where TVertex : unmanaged
{
    private const int SmallestCapacity = 4 * 1024;

    private uint _array;
    private uint _buffer;
    private int _capacity;

    /// <summary>Uploads the triangles. Parts of them can be drawn until another vertex array is used.</summary>
    public void Use(ReadOnlySpan<TVertex> vertices)
    {
        if (vertices.Length > _capacity)
            Grow(vertices.Length);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, vertices);
        Gl.BindVertexArray(_array);
    }

    private void Grow(int count)
    {
        if (_array != 0)
        {
            Gl.DeleteVertexArray(_array);
            Gl.DeleteBuffer(_buffer);
        }
        // Counted in vertices, not bytes. Doubling spares a new buffer at each small increase:
        // 1000 vertices give 4096 places, 3000 give 6000.
        _capacity = Math.Max(SmallestCapacity, count * 2);
        _array = Gl.GenVertexArray();
        Gl.BindVertexArray(_array);
        _buffer = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_capacity * sizeof(TVertex)), null, BufferUsageARB.DynamicDraw);
        // The vertex array remembers the buffer that is bound here, so both must be bound before
        // this call.
        VertexLayout.Describe(sizeof(TVertex), inputs);
    }
}
