/*
 * Starts the program, picks what it does by the mode, and returns an exit code. Help, bad switches
 * and films are dealt with first, as they need no player's data. After that the order matters: the
 * data are claimed, then loaded, and only then do the window open and the content register side by
 * side. Both must be done before the host begins.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Tables;
using Quennarvolt.Desktop;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

// Comes before Read, so that help is shown even beside a switch that Read would refuse.
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (Options.Read(args) is not { } options)
    return 1;
WorkingMemory.Prepare();
if (options.Mode == Mode.Film)
    return Film.Play(options) ? 0 : 1;

var data = new PlayerData(options);
var host = new ProgramHost(options, data);
using var claim = PlayerData.TryClaim();
// Another copy has the data and has been called to the front, which is no failure, hence 0.
if (claim is null)
    return 0;
if (!data.TryLoad())
    return 1;
using var crashReport = new CrashReport();

// The registrations are held until the program ends, because disposing of one takes its handler
// away.
using var logout = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitInOrder);

// The content is registered while the window opens, which takes its time. The player's data and the world belong to this thread alone.
var track = Travel.CurrentMergeTrack;
if (options.Scene is null)
    ChosenFidelity.Expect();
var content = Task.Run(RegisterContent);
using var window = new GameWindow(
    host,
    Application.Name,
    options.Width,
    options.Height,
    hasSound: options.Mode is Mode.Timing or Mode.Play,
    isPlayers: options.IsPlayed
);
// Waits for the registration to end, and throws here whatever went wrong in it.
window.SetIcon(content.GetAwaiter().GetResult());
host.Begin();

switch (options.Mode)
{
    case Mode.Sheet:
        ScreenSheet.Save(host, window, StartAnew, options.Players, options.Sheet!);
        return host.HasFailed ? 1 : 0;
    case Mode.Shot:
        SceneShot.Save(host, window, options.FirstScene, options.Seconds, options.Shot!);
        return host.HasFailed ? 1 : 0;
    case Mode.Timing:
        return Speedometer.TryMeasure(window, options) ? 0 : 1;
    default:
        Play();
        return 0;
}

// Runs in the task, so it uses the track that the main thread has looked up before.
Texture RegisterContent()
{
    var icon = AppIcon.Paint();
    host.Register();
    GameTables.ReadAhead();
    if (options.Scene is null)
        StartUpScenes.MakeAhead(track);
    return icon;
}

void Play()
{
    int shownChanges = CodeChange.Count;
    window.Frame();
    Scenes.LoadAsync(options.FirstScene);
    window.Run(claim, options.ShowsSamplePlayer ? ShowChangedCode : null);
    if (Application.IsRestarting)
        StartAgain(args);

    void ShowChangedCode()
    {
        if (CodeChange.Count == shownChanges)
            return;
        // Remembers the count rather than adding one, so several changes between two calls lead to
        // a single new start.
        shownChanges = CodeChange.Count;
        StartAnew();
        Scenes.Load(options.FirstScene);
    }
}

// Starts the game for the next made-up player.
void StartAnew()
{
    host.StartAnew();
    window.Frame(SceneShot.FrameSeconds);
}

// Starts the program again. The new one waits until this one has let go of the player's data.
static void StartAgain(string[] args)
{
    string program = Environment.ProcessPath!;
    // When run as "dotnet game.dll", the process is dotnet itself and needs the path of the
    // library before the switches. A program with its own executable needs none.
    string[] library = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
    Process.Start(program, [.. library, .. args]).Dispose();
}

// On a signal, the loop ends after its frame, so that everything is saved.
static void QuitInOrder(PosixSignalContext signal)
{
    // Without this the system would go on to end the process at once.
    signal.Cancel = true;
    Application.Quit();
}
