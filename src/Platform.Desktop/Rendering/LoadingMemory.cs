using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// Gives back what only loading needed, once no new shader came for some seconds: the driver's compiler, and what the C
/// library keeps of freed memory.
/// </summary>
internal sealed class LoadingMemory
{
    private readonly FrameCount _frames;
    private int _knownPrograms;
    private int? _lastNewProgram;

    public LoadingMemory(FrameCount frames)
    {
        _frames = frames;
        frames.CleaningTime += Watch;
    }

    private void Watch()
    {
        if (ShaderProgram.Count != _knownPrograms)
        {
            _knownPrograms = ShaderProgram.Count;
            _lastNewProgram = _frames.Now;
        }
        else if (_lastNewProgram is { } last && _frames.IsOutOfUse(last))
        {
            _lastNewProgram = null;
            GraphicsDriver.ReleaseCompiler();
            TrimHeap();
        }
    }

    /// <summary>Only one C library for Linux has this, and only that one needs it.</summary>
    private static unsafe void TrimHeap()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libc.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "malloc_trim", out nint trim)
        )
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
