using System.Diagnostics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Desktop.Input;
using Quennarvolt.Platform.Desktop.Notices;
using Quennarvolt.Platform.Desktop.Rendering;
using Quennarvolt.Platform.Desktop.Sound;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Text;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop;

/// <summary>The game's window: it gives the host frames as fast as the display shows them, and draws each.</summary>
public sealed class GameWindow : IDisposable
{
    private const double PausedFrameSeconds = 0.05;

    /// <summary>Frame rate for machines without vertical sync whose display doesn't tell its own.</summary>
    private const int UsualDisplayRate = 60;

    private readonly GameHost _host;
    private readonly Renderer _renderer;
    private readonly WindowInput _input = new();
    private readonly DisplaySleep _displaySleep = new();
    private readonly SoundDevice? _sound;
    private readonly WindowPlace _place = new();
    private readonly bool _isPlayers;
    private bool _hasFocus = true;
    private bool _isClosed;
    private bool _isEmpty = true;
    private long _lastFrame = Stopwatch.GetTimestamp();

    /// <summary>Opens the window. If this machine can't draw, the program ends with a sentence that says so.</summary>
    /// <param name="isPlayers">
    /// If true, the window opens where the player left it, and the given size is only for a display of which nothing is known.
    /// </param>
    public GameWindow(GameHost host, string title, int width, int height, bool hasSound = true, bool isPlayers = false)
    {
        (_host, _isPlayers) = (host, isPlayers);
        WorkingMemory.Prepare();
        Task.Run(static () => TypeCase.Atlas.Pixels);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // AlwaysRunWindow: without it, the program would stand still while it is minimised, and not even know it.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        Raylib.SetConfigFlags(isPlayers ? flags | ConfigFlags.HiddenWindow : flags);
        WindowFailure.Watch();
        Raylib.InitWindow(width, height, title);
        WindowFailure.Unwatch();
        Raylib.SetWindowMinSize(320, 480);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (isPlayers)
        {
            _place.Restore();
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }
        Blacken();
        Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Screen.Displays = [.. Enumerable.Range(0, Raylib.GetMonitorCount()).Select(static display => (Raylib.GetMonitorWidth(display), Raylib.GetMonitorHeight(display)))];
        Screen.IsWatched = true;
        Application.GraphicsCard = GraphicsDriver.Name;
        Application.GraphicsMemory = GraphicsDriver.Memory;
        Application.Graphics = GraphicsDriver.Details;
        Application.HasGraphicsCard = !GraphicsDriver.IsSoftware;
        PictureFile.Decode = PictureDecoder.Decode;
        _renderer = new Renderer();
        _sound = hasSound ? SoundDevice.Open(AudioSystem.Mix) : null;
    }

    /// <summary>Milliseconds that the last frame took, from start to start.</summary>
    public double FrameMilliseconds { get; private set; }

    /// <summary>Sets the picture for task bars, lists of windows and notices.</summary>
    public unsafe void SetIcon(Texture icon)
    {
        Hosting.Notices.Board = DesktopNotices.Open(icon);
        fixed (byte* pixels = icon.Pixels)
            Raylib.SetWindowIcon(
                new Image
                {
                    Data = pixels,
                    Width = icon.Width,
                    Height = icon.Height,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
    }

    /// <summary>
    /// Runs frames until the player closes the window or the game quits. Whoever starts the game again meanwhile gets this window.
    /// </summary>
    public void Run(DataClaim? claim, Action? afterFrame = null)
    {
        long nextLook = 0;
        while (!_isClosed && !Application.IsQuitting)
        {
            Frame();
            afterFrame?.Invoke();
            if (!_isEmpty)
                KeepPace();
            if (_lastFrame < nextLook)
                continue;
            nextLook = _lastFrame + Stopwatch.Frequency / 4;
            RememberPlace();
            if (claim?.TakeCall() == true)
                ComeForward();
        }
        RememberPlace();
        _host.Quit();
    }

    /// <summary>Runs one frame of real time. A given length makes it repeatable.</summary>
    public void Frame(double? seconds = null)
    {
        long now = Stopwatch.GetTimestamp();
        double elapsed = Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        _lastFrame = now;
        FrameMilliseconds = elapsed * TimeSpan.MillisecondsPerSecond;

        if (_input.TakeFullScreenKey())
            Screen.IsFull = !Screen.IsFull;
        _place.FollowScreen();
        WatchWindow();
        _input.Deliver();
        _host.Frame(seconds ?? elapsed);
        bool staysEmpty = StaysEmpty();
        if (Application.IsPaused)
            Raylib.WaitTime(PausedFrameSeconds);
        else if (!staysEmpty)
            using (Profiler.Measure("Drawing"))
                Draw();
        TakeEvents();
        if (staysEmpty)
            return;
        Raylib.SwapScreenBuffer();
        TakeEvents();
    }

    /// <summary>Saves what the window shows as a PNG file.</summary>
    public void SavePicture(string file)
    {
        var image = Capture();
        Save(image, file);
        Raylib.UnloadImage(image);
    }

    /// <summary>Adds what the window shows to a sheet of pictures.</summary>
    public void AddPicture(PictureSheet sheet) => sheet.Add(Capture());

    internal static void Save(Image picture, string file)
    {
        if (!Raylib.ExportImage(picture, file))
            Log.Error($"The picture could not be written to {file}");
    }

    public void Dispose()
    {
        _sound?.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>
    /// Waits where there is no vertical sync, so that the machine draws no pictures that nobody sees. The limit lies a little above the
    /// display's rate, so that it never gets in the way of vertical sync.
    /// </summary>
    private void KeepPace()
    {
        int displayRate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        double shortest = 1 / (1.1 * (displayRate > 0 ? displayRate : UsualDisplayRate));
        double left = shortest - Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
        if (left > 0)
            Raylib.WaitTime(left);
    }

    /// <summary>
    /// Shows black until the first frame: the system would show whatever was there before. Drivers learn the new size from the first
    /// picture.
    /// </summary>
    private static void Blacken()
    {
        for (int picture = 0; picture < 2; picture++)
        {
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>
    /// At the start many frames only make what will be shown. For them no picture has to be drawn, and no display to be waited for.
    /// </summary>
    private bool StaysEmpty()
    {
        bool wasEmpty = _isEmpty;
        _isEmpty = RenderList.Cameras.Count == 0 && PaintList.Current is not { Commands.Count: > 0 } && (Pages.ViewPicture, Pages.Picture) is (null, null);
        return wasEmpty && _isEmpty;
    }

    private void RememberPlace()
    {
        if (_isPlayers)
            _place.Watch();
    }

    private static void ComeForward()
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    /// <summary>Takes a picture of the window once every part of it is there.</summary>
    private Image Capture()
    {
        if (PaintList.Current is { } userInterface)
            _renderer.FinishPictures(userInterface);
        Draw();
        return Raylib.LoadImageFromScreen();
    }

    /// <summary>Takes in the system's events. The window library forgets a click on the close button when it is asked again.</summary>
    private void TakeEvents()
    {
        _input.Watch();
        _isClosed |= Raylib.WindowShouldClose();
    }

    private void Draw() => _renderer.Draw(Pages.ViewPicture, PaintList.Current, Pages.Picture);

    private void WatchWindow()
    {
        int width = Raylib.GetRenderWidth();
        int height = Raylib.GetRenderHeight();
        if (width > 0 && height > 0 && (width != Screen.Width || height != Screen.Height))
        {
            Screen.Resize(width, height);
            _isEmpty = false;
        }
        _host.SetPaused(Raylib.IsWindowMinimized());
        if (Screen.StaysOn && !Application.IsPaused)
            _displaySleep.Postpone();
        if (Raylib.IsWindowFocused() == _hasFocus)
            return;
        _hasFocus = !_hasFocus;
        _host.SetFocus(_hasFocus);
    }
}
