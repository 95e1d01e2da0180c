using System.Diagnostics;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Desktop.Input;
using Quennarvolt.Platform.Desktop.Notices;
using Quennarvolt.Platform.Desktop.Rendering;
using Quennarvolt.Platform.Desktop.Sound;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Text;
using Quennarvolt.Platform.Timing;
using Silk.NET.OpenGL;
using static SDL.SDL3;
using Texture = Quennarvolt.Platform.Rendering.Texture;

namespace Quennarvolt.Platform.Desktop;

/// <summary>The game's window: it gives the host frames as fast as the display shows them, and draws each.</summary>
public sealed class GameWindow : IDisposable
{
    private static readonly TimeSpan PausedFrame = TimeSpan.FromMilliseconds(50);

    /// <summary>Frame rate for machines without vertical sync whose display doesn't tell its own.</summary>
    private const int UsualDisplayRate = 60;

    private readonly GameHost _host;
    private readonly Renderer _renderer;
    private readonly SystemWindow _window;
    private readonly WindowInput _input;
    private readonly SoundDevice? _sound;
    private readonly WindowPlacement _placement;
    private readonly bool _isPlayers;
    private Task? _letters;
    private bool _hasFocus = true;
    private bool _isEmpty = true;
    private long _lastFrame = Stopwatch.GetTimestamp();

    /// <summary>Opens the window. If this machine can't draw, the program ends with a sentence that says so.</summary>
    /// <param name="isPlayers">
    /// If true, the window opens where the player left it, and the given size is only for a display of which nothing is known.
    /// </param>
    public GameWindow(GameHost host, string title, int width, int height, bool hasSound = true, bool isPlayers = false)
    {
        (_host, _isPlayers) = (host, isPlayers);
        _letters = Task.Run(static () =>
        {
            _ = TypeCase.Atlas.Pixels;
        });
        _window = new SystemWindow(title, width, height, isPlayers);
        OpenGl.Connect();
        _input = new WindowInput(_window);
        _placement = new WindowPlacement(_window);
        if (isPlayers)
        {
            _placement.Restore();
            LastInput.Recall();
        }
        (width, height) = _window.Pixels;
        Blacken();
        Screen.Resize(width, height);
        Screen.Displays = Displays.Sizes;
        World.IsWatched = true;
        TellGraphics();
        PictureFile.Decode = PictureDecoder.Decode;
        _renderer = new Renderer();
        _sound = hasSound ? SoundDevice.Open(AudioSystem.Mix) : null;
    }

    /// <summary>Milliseconds that the last frame took, from start to start.</summary>
    public double FrameMilliseconds { get; private set; }

    /// <summary>Whether there is anything to draw.</summary>
    private static bool HasPicture =>
        RenderList.Cameras.Count > 0
        || PaintList.Current is { Commands.Count: > 0 }
        || (Pages.ViewPicture, Pages.Picture) is not (null, null);

    /// <summary>Sets the picture for task bars, lists of windows and notices.</summary>
    public void SetIcon(Texture icon)
    {
        Hosting.Notices.Board = DesktopNotices.Open(icon, _window);
        _window.SetIcon(icon);
    }

    /// <summary>
    /// Runs frames until the player closes the window or the game quits. Whoever starts the game again meanwhile gets this window.
    /// </summary>
    public void Run(DataClaim? claim, Action? afterFrame = null)
    {
        SystemWindow.GoOnWhileHeld(() =>
        {
            if (!Application.IsQuitting)
                FinishFrame();
        });
        long nextLook = 0;
        while (!Application.IsQuitting)
        {
            Frame();
            afterFrame?.Invoke();
            if (!_isEmpty)
                KeepPace();
            if (_lastFrame < nextLook)
                continue;
            nextLook = _lastFrame + Stopwatch.Frequency / 4;
            RememberHabits();
            if (claim?.TakeCall() == true)
                _window.ComeForward();
        }
        RememberHabits();
        _host.Quit();
    }

    /// <summary>Runs one frame of real time. A given length makes it repeatable.</summary>
    public void Frame(double? seconds = null)
    {
        _input.TakeEvents();
        FinishFrame(seconds);
    }

    private void FinishFrame(double? seconds = null)
    {
        long now = Stopwatch.GetTimestamp();
        double elapsed = Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        _lastFrame = now;
        FrameMilliseconds = elapsed * TimeSpan.MillisecondsPerSecond;

        _placement.FollowSystem();
        if (_input.TakeFullScreenKey())
            Screen.IsFull = !Screen.IsFull;
        _placement.FollowScreen();
        FollowSize();
        FollowAttention();
        _input.Deliver();
        _host.Frame(seconds ?? elapsed);
        if (Application.IsPaused)
        {
            Thread.Sleep(PausedFrame);
            return;
        }
        bool wasEmpty = _isEmpty;
        _isEmpty = !HasPicture;
        // At the start many frames only make what will be shown. For them no picture has to be drawn, and no display to be waited for.
        if (wasEmpty && _isEmpty)
            PrepareFirstPicture();
        else
        {
            using (Profiler.Measure("Drawing"))
                Draw();
            _window.Swap();
        }
    }

    /// <summary>Saves what the window shows as a PNG file.</summary>
    public void SavePicture(string file)
    {
        using var picture = Capture();
        picture.Save(file);
    }

    /// <summary>Adds what the window shows to a sheet of pictures.</summary>
    public void AddPicture(PictureSheet sheet)
    {
        using var picture = Capture();
        sheet.Add(picture);
    }

    public void Dispose()
    {
        _sound?.Dispose();
        _window.Dispose();
    }

    /// <summary>
    /// Waits where there is no vertical sync, so that the machine draws no pictures that nobody sees. The limit lies a little above the
    /// display's rate, so that it never gets in the way of vertical sync.
    /// </summary>
    private void KeepPace()
    {
        float displayRate = Displays.RateOf(_window.Display);
        double shortest = 1 / (1.1 * (displayRate > 0 ? displayRate : UsualDisplayRate));
        double left = shortest - Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
        if (left > 0)
            SDL_DelayNS((ulong)(left * 1e9));
    }

    private static void TellGraphics()
    {
        Application.GraphicsCard = GraphicsDriver.Name;
        Application.GraphicsMemory = GraphicsDriver.Memory;
        Application.Graphics = GraphicsDriver.Details;
        Application.HasGraphicsCard = !GraphicsDriver.IsSoftware;
    }

    /// <summary>
    /// Shows black until the first frame: the system would show whatever was there before. Drivers learn the new size from the first
    /// picture.
    /// </summary>
    private void Blacken()
    {
        for (int picture = 0; picture < 2; picture++)
        {
            Gl.ClearColor(0, 0, 0, 1);
            Gl.Clear(ClearBufferMask.ColorBufferBit);
            _window.Swap();
        }
    }

    private void PrepareFirstPicture()
    {
        // The first frame has to come soon; after it, there is time.
        if (Clock.Frame > 1 && _letters is { IsCompleted: true })
        {
            RenderList.Expect(TypeCase.Atlas);
            _letters = null;
        }
        _renderer.Prepare();
    }

    /// <summary>Notes for the next start how the player has the window, and plays.</summary>
    private void RememberHabits()
    {
        if (!_isPlayers)
            return;
        _placement.Remember();
        LastInput.Remember();
    }

    /// <summary>Takes a picture of the window once every part of it is there.</summary>
    private Snapshot Capture()
    {
        if (PaintList.Current is { } userInterface)
            _renderer.FinishPictures(userInterface);
        Draw();
        return Snapshot.Take();
    }

    private void Draw() => _renderer.Draw(Pages.ViewPicture, PaintList.Current, Pages.Picture);

    private void FollowSize()
    {
        var (width, height) = _window.Pixels;
        if (width <= 0 || height <= 0 || (width == Screen.Width && height == Screen.Height))
            return;
        Screen.Resize(width, height);
        _isEmpty = false;
    }

    /// <summary>Pauses the game while its window is hidden, and tells it whether the player looks at it.</summary>
    private void FollowAttention()
    {
        _host.SetPaused(_window.IsMinimised);
        Displays.KeepAwake(Screen.StaysOn && !Application.IsPaused);
        if (_window.HasFocus == _hasFocus)
            return;
        _hasFocus = !_hasFocus;
        _host.SetFocus(_hasFocus);
    }
}
