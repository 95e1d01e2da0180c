using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Linux's C library keeps much of what the graphics driver has freed, unless it is told not to.</summary>
public static unsafe class WorkingMemory
{
    /// <summary>The library's number for the size from which on something gets memory of its own, which goes back once it is free.</summary>
    private const int OwnMemoryFrom = -3;

    /// <summary>In bytes. What is made anew in each frame is smaller.</summary>
    private const int LargeThing = 1 << 20;

    /// <summary>To be called before there is a window.</summary>
    public static void Prepare()
    {
        if (FindInSystem("mallopt") is var set and not 0)
            ((delegate* unmanaged[Cdecl]<int, int, int>)set)(OwnMemoryFrom, LargeThing);
    }

    /// <summary>
    /// Gives the machine back what loading needed and nobody needs any more, which can be half of all. It stops the program for
    /// some hundredths of a second.
    /// </summary>
    public static void Tidy()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (FindInSystem("malloc_trim") is var trim and not 0)
            ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }

    private static nint FindInSystem(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address) ? address : 0;
}
