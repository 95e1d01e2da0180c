using System.Runtime.InteropServices;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Memory;

/// <summary>
/// Gives back early what nobody needs any more. By itself the collector leaves it for long, and so does Linux's C library with what the
/// graphics driver has freed. Without it the hub takes 80 MB more, and the program's peak is 75 MB higher.
/// </summary>
public static unsafe class WorkingMemory
{
    // The library's numbers for three settings: how many bytes it keeps for what comes next, from how many on something gets memory of its
    // own, which goes back as soon as it is free, and how many stores there are for all threads. Without them the hub takes 15 MB more.
    private const int Kept = -1;
    private const int OwnMemoryFrom = -3;
    private const int Stores = -8;

    /// <summary>
    /// Memory of at least this size goes back to the system as soon as it is free. What a frame needs is smaller, and so are most pictures:
    /// up to MostInFrame of it is kept for the next one, since getting it anew would take longer than drawing a picture.
    /// </summary>
    private const int LargeThing = 8 << 20;
    private const int MostInFrame = 16 << 20;

    /// <summary>Bytes of objects that may come before it is worth while to tidy.</summary>
    private const long MostNew = 8 << 20;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1);

    /// <summary>The library's function that returns memory; 0 on other systems.</summary>
    private static readonly nint Trim = FindInSystem("malloc_trim");

    [NeedsNoReset]
    private static Timer? _tidying;

    /// <summary>Bytes of all objects when they were last tidied, or fewer if there were fewer since.</summary>
    [NeedsNoReset]
    private static long _known;

    /// <summary>Has to be called before there are other threads and a window.</summary>
    public static void Prepare()
    {
        if (FindInSystem("mallopt") is var function and not 0)
        {
            var set = (delegate* unmanaged[Cdecl]<int, int, int>)function;
            set(OwnMemoryFrom, LargeThing);
            set(Kept, MostInFrame);
            // By itself each thread gets a store, which keeps what that thread has freed. With a single one, threads would wait for each other.
            set(Stores, 2);
        }
        _tidying ??= new Timer(static _ => LetGoOfMuch(), null, BetweenLooks, BetweenLooks);
    }

    /// <summary>
    /// Gives the machine back what loading needed and nobody needs any more, which can be half of all. It stops the program for
    /// some hundredths of a second.
    /// </summary>
    /// <param name="free">Frees what hung on objects that have gone.</param>
    public static void Tidy(Action? free = null)
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _known = GC.GetTotalMemory(forceFullCollection: false);
        free?.Invoke();
        ReturnFreed();
    }

    /// <summary>Tidies less, but at once and on another thread, while the program runs on.</summary>
    public static void TidyBeside()
    {
        // So everything counts as new.
        _known = 0;
        _tidying?.Change(TimeSpan.Zero, BetweenLooks);
    }

    /// <summary>
    /// Once much is new, lets go of large objects and others that are younger than a scene, which would stay for many minutes, and of what the
    /// driver has freed meanwhile. Without it the program's peak is 15 MB higher.
    /// </summary>
    private static void LetGoOfMuch()
    {
        long bytes = GC.GetTotalMemory(forceFullCollection: false);
        bool hasMuchNew = bytes > _known + MostNew;
        _known = hasMuchNew ? bytes : Math.Min(_known, bytes);
        if (!hasMuchNew)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        ReturnFreed();
    }

    /// <summary>Gives freed memory back to the system. The driver may have to wait for that, for up to three frames.</summary>
    private static void ReturnFreed()
    {
        if (Trim != 0)
            ((delegate* unmanaged[Cdecl]<nuint, int>)Trim)(0);
    }

    private static nint FindInSystem(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address)
            ? address
            : 0;
}
