using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Sends models in portions to a renderer without a graphics card. It draws one on the other cores while this one prepares the next, and
/// needs memory for all that it was sent at once.
/// </summary>
internal struct Portions
{
    private const int TrianglesAtOnce = 4000;

    private int _triangles;

    /// <summary>To be called when the item was drawn.</summary>
    public void Add(in DrawItem item)
    {
        _triangles += item.TriangleCount;
        if (_triangles <= TrianglesAtOnce || Application.HasGraphicsCard)
            return;
        Gl.Flush();
        _triangles = 0;
    }
}
