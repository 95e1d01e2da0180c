using Quennarvolt.Platform.Hosting;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Sends what is drawn in portions to a renderer without a graphics card. It draws one on the other cores while this one prepares the next.
/// Each takes memory, with all that it is drawn from and into, until as many are underway again; so there are never more than a few.
/// </summary>
internal sealed class Portions
{
    private const int TrianglesAtOnce = 4000;
    private const int MostUnderway = 2;
    private const ulong Patience = 1_000_000_000;

    private readonly Queue<nint> _underway = new(MostUnderway + 1);
    private int _triangles;

    /// <summary>To be called when something was drawn.</summary>
    public void Add(int triangles)
    {
        _triangles += triangles;
        if (_triangles <= TrianglesAtOnce || Application.HasGraphicsCard)
            return;
        _triangles = 0;
        _underway.Enqueue(Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        Gl.Flush();
        if (_underway.Count <= MostUnderway)
            return;
        nint oldest = _underway.Dequeue();
        Gl.ClientWaitSync(oldest, 0u, Patience);
        Gl.DeleteSync(oldest);
    }

    /// <summary>Waits until all is drawn, so that large targets which nobody needs any more go at once.</summary>
    public void Finish()
    {
        if (Application.HasGraphicsCard)
            return;
        Gl.Finish();
        while (_underway.TryDequeue(out nint drawn))
            Gl.DeleteSync(drawn);
        _triangles = 0;
    }
}
