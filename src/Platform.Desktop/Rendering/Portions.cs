using Quennarvolt.Platform.Hosting;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Sends what is drawn in portions to a renderer without a graphics card. It draws one on the other cores while this one prepares the next.
/// With each that is underway it keeps more memory, and doesn't let go of what that was drawn into. So only a few may be.
/// </summary>
internal sealed class Portions(UseClock clock)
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

    /// <summary>
    /// Waits until a step of a still picture is drawn, so that large targets which nobody needs any more go at once. What moves isn't held up.
    /// </summary>
    public void EndStep()
    {
        if (Application.HasGraphicsCard || !clock.AreUsesSingle)
            return;
        Gl.Finish();
        while (_underway.TryDequeue(out nint drawn))
            Gl.DeleteSync(drawn);
        _triangles = 0;
    }
}
