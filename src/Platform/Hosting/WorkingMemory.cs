using System.Runtime.InteropServices;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Hosting;

/// <summary>Linux's C library keeps much of what the graphics driver has freed, unless it is told not to.</summary>
public static unsafe class WorkingMemory
{
    // The library's numbers for three settings: how many bytes it keeps for what comes next, from how many on something gets memory of its
    // own, which goes back as soon as it is free, and how many stores there are for all threads.
    private const int Kept = -1;
    private const int OwnMemoryFrom = -3;
    private const int Stores = -8;

    /// <summary>
    /// Memory of at least this size goes back to the system as soon as it is free. What a frame needs is smaller, and so are most pictures:
    /// up to MostInFrame of it is kept for the next one, since getting it anew would take longer than drawing a picture.
    /// </summary>
    private const int LargeThing = 8 << 20;
    private const int MostInFrame = 16 << 20;

    private static readonly TimeSpan BetweenReturns = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan FirstMoments = TimeSpan.FromSeconds(10);

    [NeedsNoReset]
    private static Timer? _returns;

    [NeedsNoReset]
    private static readonly Timer LastCollection = new(static _ => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false));

    /// <summary>Has to be called before there are other threads and a window.</summary>
    public static void Prepare()
    {
        if (FindInSystem("mallopt") is not (var function and not 0))
            return;
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)function;
        set(OwnMemoryFrom, LargeThing);
        set(Kept, MostInFrame);
        // By itself each thread gets a store, which keeps what that thread has freed. With a single one, threads would wait for each other.
        set(Stores, 2);
        // Compiling shaders and drawing pictures leaves many small pieces between what stays, and the driver frees them seconds later.
        _returns ??= new Timer(static _ => ReturnFreed(), null, BetweenReturns, BetweenReturns);
    }

    /// <summary>
    /// Gives the machine back what loading needed and nobody needs any more, which can be half of all. It stops the program for
    /// some hundredths of a second.
    /// </summary>
    public static void Tidy()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        ReturnFreed();
        // What only the first moments needed is old by then, and would stay for many minutes. The program runs on meanwhile.
        LastCollection.Change(FirstMoments, Timeout.InfiniteTimeSpan);
    }

    /// <summary>Gives freed memory back to the system, which takes a millisecond or two.</summary>
    private static void ReturnFreed()
    {
        if (FindInSystem("malloc_trim") is var trim and not 0)
            ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }

    private static nint FindInSystem(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
