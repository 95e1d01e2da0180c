using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Desktop.Input;

/// <summary>
/// Counts how often the left mouse button went down, anywhere on the desktop. The window library only knows whether it is
/// down now, which hides a tap that is shorter than a frame; the X server tells of each. Other systems count nothing.
/// </summary>
internal sealed unsafe partial class MousePresses
{
    private const int LeftButton = 1;
    private const int AllMasterDevices = 1;
    private const int ExtensionEvent = 35;
    private const int RawPress = 15;

    private readonly nint _display;
    private int _count;

    public MousePresses()
    {
        try
        {
            _display = XServer.Connect();
            if (_display != 0 && !Listen())
                _display = 0;
        }
        catch (DllNotFoundException)
        {
            // The system lacks the library for input devices.
            _display = 0;
        }
    }

    public int Count()
    {
        while (_display != 0 && XPending(_display) > 0)
        {
            XNextEvent(_display, out var happened);
            if (happened.Type != ExtensionEvent || XGetEventData(_display, ref happened) == 0)
                continue;
            if (happened.Kind == RawPress && happened.Data->Button == LeftButton)
                _count++;
            XFreeEventData(_display, ref happened);
        }
        return _count;
    }

    /// <summary>Asks for all presses. From version 2.1 on the server also tells of them while a window holds the pointer.</summary>
    private bool Listen()
    {
        int major = 2;
        int minor = 1;
        if (XQueryExtension(_display, "XInputExtension", out _, out _, out _) == 0 || XIQueryVersion(_display, ref major, ref minor) != 0)
            return false;
        int events = 1 << RawPress;
        var mask = new EventMask(AllMasterDevices, sizeof(int), &events);
        return XISelectEvents(_display, XDefaultRootWindow(_display), mask, 1) == 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, out Event happened);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, ref Event happened);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, ref Event happened);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, in EventMask masks, int count);

    private readonly struct EventMask(int device, int length, int* events)
    {
        public readonly int Device = device;
        public readonly int Length = length;
        public readonly int* Events = events;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(36)]
        public int Kind;

        [FieldOffset(48)]
        public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)]
        public int Button;
    }
}
