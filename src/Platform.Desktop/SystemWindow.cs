using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using SDL;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop;

/// <summary>The window as the system knows it. Positions and sizes are in its units, which hold several pixels each on a fine display.</summary>
internal sealed unsafe class SystemWindow : IDisposable
{
    private const int IsHeld = 1;

    [NeedsNoReset]
    private static Action? _goOn;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _drawing;

    /// <summary>Opens a window that can be drawn into. If this machine has none, the program ends with a sentence that says so.</summary>
    /// <param name="isPlayers">
    /// If true, the window stays hidden until it is shown, and a missing OpenGL is told in a box, too: players don't see the error output.
    /// </param>
    public SystemWindow(string title, int width, int height, bool isPlayers)
    {
        Prepare(title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            End("The game found no display to open its window on.");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // What has a depth is drawn into targets of its own.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var kind = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        _window = SDL_CreateWindow(title, width, height, isPlayers ? kind | SDL_WindowFlags.SDL_WINDOW_HIDDEN : kind);
        _drawing = _window is null ? null : SDL_GL_CreateContext(_window);
        if (_drawing is null)
            End($"The game needs OpenGL 3.3, which this machine doesn't have: {SDL_GetError()}.", isPlayers ? title : null);
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(_window, 320, 480);
    }

    /// <summary>What SDL knows the window by, for functions that only one class needs.</summary>
    public SDL_Window* Pointer => _window;

    public (int Width, int Height) Pixels
    {
        get
        {
            int width,
                height;
            SDL_GetWindowSizeInPixels(_window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Pixels in each of the system's units.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(_window);

    /// <summary>Where the window lies on the desktop, from the upper left. Some systems choose the position themselves.</summary>
    public Rect Area
    {
        get
        {
            int x,
                y,
                width,
                height;
            SDL_GetWindowPosition(_window, &x, &y);
            SDL_GetWindowSize(_window, &width, &height);
            return new Rect(x, y, width, height);
        }
        set
        {
            SDL_SetWindowSize(_window, (int)value.Width, (int)value.Height);
            SDL_SetWindowPosition(_window, (int)value.X, (int)value.Y);
        }
    }

    /// <summary>Height of the title bar, which lies above the window's area; 0 where the system only knows it once the window is shown.</summary>
    public int TitleHeight
    {
        get
        {
            int top;
            return SDL_GetWindowBordersSize(_window, &top, null, null, null) ? top : 0;
        }
    }

    public bool IsMinimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    public bool IsMaximised => Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);

    /// <summary>The window fills the display, as far as a window manager has told. Where there is none, this stays false.</summary>
    public bool IsFull => Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public SDL_DisplayID Display => SDL_GetDisplayForWindow(_window);

    public void Show() => SDL_ShowWindow(_window);

    public void Maximise() => SDL_MaximizeWindow(_window);

    /// <summary>Fills the display or goes back to the area before, and waits for it.</summary>
    public void Fill(bool isFull)
    {
        SDL_SetWindowFullscreen(_window, isFull);
        SDL_SyncWindow(_window);
    }

    public void ComeForward()
    {
        if (IsMinimised)
            SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    public void SetIcon(Texture icon)
    {
        fixed (byte* pixels = icon.Pixels)
        {
            var picture = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(_window, picture);
            SDL_DestroySurface(picture);
        }
    }

    /// <summary>
    /// While the player holds the title bar or an edge, Windows and macOS keep whoever takes events waiting. Until it is let go, this runs
    /// one frame after the other.
    /// </summary>
    public static void GoOnWhileHeld(Action runFrame)
    {
        _goOn = runFrame;
        SDL_AddEventWatch(&Watch, 0);
    }

    /// <summary>Shows what was drawn.</summary>
    public void Swap() => SDL_GL_SwapWindow(_window);

    public void Dispose()
    {
        SDL_GL_DestroyContext(_drawing);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private static void Prepare(string title)
    {
        SDL_SetAppMetadata(title, null, null);
        // The program has its own way to end when the system asks for it.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        // The number pad's Enter and arrows are as good as the others.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "french_numbers,latin_letters,hide_numpad");
        // The click that brings the window forward presses its buttons, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // The display may be dimmed until the game wants it on, and the desktop around the window keeps its effects.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // Where it isn't there, a look for Wayland would complain on the error output.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
    }

    /// <param name="boxTitle">Null if nobody sits there to close a box.</param>
    private static void End(string reason, string? boxTitle = null)
    {
        Console.Error.WriteLine(reason);
        if (boxTitle is not null)
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, boxTitle, reason, null);
        Environment.Exit(1);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint state, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == IsHeld)
            _goOn?.Invoke();
        return true;
    }

    private bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(_window) & state) != 0;
}
