using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Hosting;

public static unsafe class WorkingMemory
{
    /// <summary>
    /// Gives the machine back what loading needed and nobody needs any more, which can be half of all. It stops the program for
    /// some hundredths of a second.
    /// </summary>
    public static void Tidy()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Linux's C library keeps what the graphics driver freed, unless it is asked.
        if (NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, "malloc_trim", out nint trim))
            ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }
}
