/*
 * Restarts the system's idle countdown through the Windows kernel or an X server, at most once in
 * 20 seconds however often frames call it, because such a call only resets the countdown and
 * doesn't switch it off.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Desktop;

/// <summary>Keeps the display from dimming: now and then the system is told that somebody is there.</summary>
internal sealed partial class DisplaySleep
{
    private const uint DisplayIsRequired = 2;

    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(20);

    private readonly nint _display = XServer.Connect();
    private long _lastTime = Stopwatch.GetTimestamp();

    /// <summary>To be called in every frame.</summary>
    public void Postpone()
    {
        if (Stopwatch.GetElapsedTime(_lastTime) < Interval)
            return;
        _lastTime = Stopwatch.GetTimestamp();
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(DisplayIsRequired);
        if (_display == 0)
            return;
        _ = XResetScreenSaver(_display);
        // Xlib only queues the request above. Without the flush it could wait in the buffer, as
        // nothing here asks for a reply.
        _ = XFlush(_display);
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint needs);
}
