using System.Diagnostics;
using System.Runtime.InteropServices;
using Quennarvolt.Tests;

namespace Quennarvolt.Window.Tests;

/// <summary>The built program on a display of its own, which its window fills, played with a real mouse.</summary>
internal sealed partial class GameProgram : IDisposable
{
    private const int Terminate = 15;
    private const string Title = "Quennarvolt";

    /// <summary>Longest wait for the program: other tests run beside it, perhaps other builds, too.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>The program that players get, where a script has built it; else the ordinary build beside the tests.</summary>
    private static readonly string Program = Environment.GetEnvironmentVariable("TEST_PROGRAM") is { Length: > 0 } built
        ? built
        : Path.Combine(AppContext.BaseDirectory, "quennarvolt");

    private readonly VirtualDisplay _display;
    private readonly List<string> _output = [];
    private readonly Process _program;
    private readonly bool _isGuest;
    private readonly bool _leavesData;

    public GameProgram(params string[] arguments)
        : this(new VirtualDisplay(720, 1280), NewDataFolder(), "en", WithSize(720, 1280, arguments)) { }

    /// <summary>Starts the program on a display of its own. The folder is left to whoever made it.</summary>
    public GameProgram(string dataFolder, int width, int height, string language, params string[] arguments)
        : this(new VirtualDisplay(width, height), dataFolder, language, WithSize(width, height, arguments)) => _leavesData = true;

    /// <summary>Starts the program as players do, on a display that is larger than the window.</summary>
    public GameProgram(string dataFolder, int displayWidth, int displayHeight)
        : this(new VirtualDisplay(displayWidth, displayHeight), dataFolder, "en", []) => _leavesData = true;

    /// <summary>Starts the program for a player who has been here before. The folder is deleted with it.</summary>
    public static GameProgram Of(string dataFolder, params string[] arguments) =>
        new(new VirtualDisplay(720, 1280), dataFolder, "en", WithSize(720, 1280, arguments));

    /// <summary>Starts another program on the display of one that is still there, and has to outlive this one.</summary>
    public GameProgram(GameProgram host, string dataFolder, params string[] arguments)
        : this(host._display, dataFolder, "en", WithSize(720, 1280, arguments)) => _isGuest = true;

    private GameProgram(VirtualDisplay display, string dataFolder, string language, string[] arguments)
    {
        _display = display;
        DataFolder = dataFolder;
        var start = new ProcessStartInfo(Program, arguments) { RedirectStandardError = true };
        start.Environment["DISPLAY"] = _display.Name;
        start.Environment["LC_ALL"] = language;
        start.Environment["QUENNARVOLT_DATA"] = DataFolder;
        _program = Process.Start(start)!;
        _program.ErrorDataReceived += (_, line) =>
        {
            lock (_output)
                if (line.Data is not null)
                    _output.Add(line.Data);
        };
        _program.BeginErrorReadLine();
    }

    public string DataFolder { get; }

    /// <summary>Errors and exceptions of its log.</summary>
    public string[] Errors =>
        [.. Output.Where(line => line.StartsWith("Error") || line.StartsWith("Exception") || line.StartsWith("Unhandled"))];

    public string[] Output
    {
        get
        {
            lock (_output)
                return [.. _output];
        }
    }

    public bool HasEnded => _program.HasExited;

    private string LastOutput => string.Join('\n', Output.TakeLast(20));

    public static string NewDataFolder() => Directory.CreateTempSubdirectory("quennarvolt-").FullName;

    public Picture Capture() => _display.Capture();

    /// <summary>Waits until the window shows what the test looks for, and keeps that picture for people in artifacts/.</summary>
    public Picture WaitFor(string name, Func<Picture, bool> isShown)
    {
        var waiting = Stopwatch.StartNew();
        while (true)
        {
            var picture = Capture();
            bool isOver = isShown(picture);
            if (isOver || _program.HasExited || waiting.Elapsed > Patience)
            {
                picture.Save(Path.Combine(Checkout.Artifacts, name + ".png"));
                Assert.True(isOver, $"The window never showed \"{name}\". {LastOutput}");
                return picture;
            }
            Thread.Sleep(30);
        }
    }

    /// <summary>Waits until the window's picture is complete and no longer changes, and keeps it for people in artifacts/.</summary>
    public Picture WaitUntilStill(string name)
    {
        Picture? before = null;
        return WaitFor(
            name,
            picture =>
            {
                bool isStill = before is not null && picture.CountColors() > 200 && picture.DifferenceTo(before, 0, 0, 720, 1280) == 0;
                before = picture;
                Thread.Sleep(500);
                return isStill;
            }
        );
    }

    /// <summary>Films the window, and does what each picture asks for, until one shows what the test waits for.</summary>
    public void Play(FilmStrip film, Func<Picture, bool> isOver, Action<Picture> act, TimeSpan patience)
    {
        for (var playing = Stopwatch.StartNew(); Capture() is var picture && !isOver(picture); Thread.Sleep(FilmStrip.BetweenPictures))
        {
            film.Add(picture);
            Assert.False(HasEnded, $"The game has ended. {LastOutput}");
            Assert.True(playing.Elapsed < patience, $"The player is lost. {LastOutput}");
            act(picture);
        }
    }

    /// <summary>Clicks at pixels from the upper left. The click is over long before a slow frame is.</summary>
    public void Click(int x, int y) => _display.Do("mousemove", $"{x}", $"{y}", "mousedown", "1", "mouseup", "1");

    public void Click(Spot spot) => Click(spot.X, spot.Y);

    public void Drag(Spot from, Spot to) => Drag(from.X, from.Y, to.X, to.Y);

    public void Drag(int fromX, int fromY, int toX, int toY)
    {
        _display.Do("mousemove", $"{fromX}", $"{fromY}", "sleep", "0.1", "mousedown", "1", "sleep", "0.1");
        for (int i = 1; i <= 5; i++)
            _display.Do("mousemove", $"{fromX + (toX - fromX) * i / 5}", $"{fromY + (toY - fromY) * i / 5}", "sleep", "0.05");
        _display.Do("sleep", "0.1", "mouseup", "1", "sleep", "0.1");
    }

    /// <summary>Presses a key. The mouse has to be over the window.</summary>
    public void Press(string key) => _display.Do("key", key);

    public void Hold(string key, int seconds) => _display.Do("keydown", key, "sleep", $"{seconds}", "keyup", key);

    public void Minimise() => _display.Minimise(Title);

    /// <summary>The window manager makes the window fill the display, not the game.</summary>
    public void FillFromOutside() => _display.Fill(Title);

    /// <summary>Turns to the window, as a player does who has just come to it.</summary>
    public void TakeFocus() => _display.Do("search", "--name", Title, "windowfocus");

    /// <summary>Turns to another window, whatever the mouse holds.</summary>
    public void LoseFocus() => _display.Do("windowfocus", "1");

    public void PressMouse(Spot spot) => _display.Do("mousemove", $"{spot.X}", $"{spot.Y}", "mousedown", "1");

    public void ReleaseMouse() => _display.Do("mouseup", "1");

    /// <summary>Asks the program to end, as a session does when the player logs out, and gives its exit code.</summary>
    public int Quit()
    {
        SendSignal(_program.Id, Terminate);
        return WaitForEnd(Patience);
    }

    /// <summary>Gives the exit code of a program that ends by itself.</summary>
    public int WaitForEnd(TimeSpan patience)
    {
        Assert.True(_program.WaitForExit(patience), "The program did not end");
        _program.WaitForExit(); // for the last lines of its output
        return _program.ExitCode;
    }

    public void Dispose()
    {
        _program.Kill();
        _program.WaitForExit();
        _program.Dispose();
        if (_isGuest)
            return;
        _display.Dispose();
        if (!_leavesData)
            Directory.Delete(DataFolder, recursive: true);
    }

    private static string[] WithSize(int width, int height, string[] arguments) => ["--size", $"{width}x{height}", .. arguments];

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int SendSignal(int process, int signal);
}
