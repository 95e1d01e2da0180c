using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quennarvolt.Window.Tests;

/// <summary>A display in memory, with a mouse and a keyboard that the test moves.</summary>
internal sealed partial class VirtualDisplay : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("display-").FullName;
    private readonly Process _server;

    public VirtualDisplay(int width, int height)
    {
        // Without -noreset it starts over whenever nobody is left on it, such as after each click before the game is there, and turns a
        // game away that comes just then.
        string[] arguments = ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-fbdir", _folder, "-nolisten", "tcp", "-noreset"];
        _server = Process.Start(new ProcessStartInfo("Xvfb", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        _server.BeginErrorReadLine();
        Name = ":" + _server.StandardOutput.ReadLine();
    }

    /// <summary>Name of the display for the variable DISPLAY.</summary>
    public string Name { get; }

    /// <summary>Moves the mouse, presses buttons or keys, in the words of xdotool.</summary>
    public void Do(params string[] actions)
    {
        var start = new ProcessStartInfo("xdotool", actions);
        start.Environment["DISPLAY"] = Name;
        using var tool = Process.Start(start)!;
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
    }

    /// <summary>Minimises the window as a window manager does.</summary>
    public void Minimise(string title)
    {
        const int Iconic = 3;
        Tell(title, "WM_STATE", "WM_STATE", _ => [Iconic, 0]);
    }

    /// <summary>Tells the window that the window manager has made it fill the display.</summary>
    public void Fill(string title) =>
        Tell(title, "_NET_WM_STATE", "ATOM", display => [XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", false)]);

    /// <param name="read">Finds the new values on the display.</param>
    private void Tell(string title, string property, string kind, Func<nint, nint[]> read)
    {
        const int Replace = 0;
        var search = new ProcessStartInfo("xdotool", ["search", "--name", title]) { RedirectStandardOutput = true };
        search.Environment["DISPLAY"] = Name;
        using var tool = Process.Start(search)!;
        nint window = nint.Parse(tool.StandardOutput.ReadLine()!);
        nint display = XOpenDisplay(Name);
        nint[] values = read(display);
        _ = XChangeProperty(
            display,
            window,
            XInternAtom(display, property, false),
            XInternAtom(display, kind, false),
            32,
            Replace,
            values,
            values.Length
        );
        _ = XCloseDisplay(display);
    }

    /// <summary>The server keeps its screen in a file: a header of big-endian numbers, a table of colours, then rows of B, G, R, X.</summary>
    public Picture Capture()
    {
        byte[] file = ReadScreen();
        int Header(int index) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(index * 4));
        const int HeaderSize = 0,
            Width = 4,
            Height = 5,
            RowBytes = 12,
            Colors = 19,
            ColorBytes = 12;
        int start = Header(HeaderSize) + Header(Colors) * ColorBytes;
        var picture = new Picture(Header(Width), Header(Height));
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
        {
            int at = start + y * Header(RowBytes) + x * 4;
            picture[x, y] = (file[at + 2], file[at + 1], file[at]);
        }
        return picture;
    }

    public void Dispose()
    {
        _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private byte[] ReadScreen()
    {
        using var stream = new FileStream(Path.Combine(_folder, "Xvfb_screen0"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        byte[] file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(
        nint display,
        nint window,
        nint property,
        nint type,
        int format,
        int mode,
        nint[] data,
        int count
    );

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
