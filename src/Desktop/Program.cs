using System.Diagnostics;
using System.Runtime.InteropServices;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Content.DevTools.Menu;
using Quennarvolt.Content.Tables;
using Quennarvolt.Desktop;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
if (Options.Read(args) is not { } options)
    return 1;
if (options.Film is not null)
    return Film.Play(options) ? 0 : 1;
var sampleData = options.ShowsSamplePlayer ? new SampleData() : null;
// Developers get a folder of their own: free coins would spoil the real progress.
string? developersFolder = options.IsDeveloper ? Path.Combine(Application.DataFolder, "developer") : null;
var host = new GameHost(sampleData?.Folder ?? developersFolder, sampleData?.CacheFolder);
bool hasFailed = false;
Log.Written += Tell;
bool onlyLooks = options.Shot is not null;
using var claim = onlyLooks ? null : PlayerData.TryClaim();
if (claim is null && !onlyLooks)
    return 0;
if (!PlayerData.TryLoad(onlyLooks))
    return 1;
using var crashReport = onlyLooks ? null : new CrashReport();
if (options.IsDeveloper)
    new SceneObject("Log file").Add<DebugLogSerializer>();
if (options.Fidelity is not null)
{
    Fidelity[] levels = [.. Fidelity.Levels, Fidelity.Still];
    if (Array.Find(levels, level => level.Name == options.Fidelity) is not { } fidelity)
    {
        Console.Error.WriteLine($"There is no fidelity \"{options.Fidelity}\", only {string.Join(", ", levels.Select(level => level.Name))}");
        return 1;
    }
    Fidelity.Choose(fidelity);
}

using var logout = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitInOrder);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitInOrder);
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitInOrder);

// The content is registered while the window opens, which takes its time.
var content = Task.Run(RegisterContent);
using var window = new GameWindow(host, "Quennarvolt", options.Width, options.Height, hasSound: options.Shot is null && options.Sheet is null, isPlayers: options.IsPlayed);
window.SetIcon(content.GetAwaiter().GetResult());
if (options.HasTestAds)
    AdsStart.Systems.Add(new AdNetwork(new TestAds(prepareSeconds: 1)));
if (options.Scene is not null)
    AdFacade.Connect(AdsStart.Systems);
if (options.ShowsFlows)
    Pages.Add(static page => ScreenFacade.Instance.OrNone()?.DebugRender(page));

if (options.Sheet is not null)
{
    ScreenSheet.Save(host, window, StartAnew, options.Players, options.Sheet);
    return hasFailed ? 1 : 0;
}
if (options is { IsDeveloper: true, Scene: not null })
    new SceneObject("Developers' menu").Add<MenuInScene>();
string scene = options.Scene ?? StartUpScenes.First;
if (options.Shot is not null)
{
    SceneShot.Save(host, window, scene, options.Seconds, options.Shot);
    return hasFailed ? 1 : 0;
}
int shownChanges = CodeChange.Count;
window.Frame();
var load = Scenes.LoadAsync(scene);
if (options.IsTimed)
{
    var speedometer = new Speedometer(window);
    speedometer.Run(() => options.Scene is null ? IsGameThere() : load.IsOver, options.Seconds ?? Options.UsualSeconds);
    if (options.Races > 0 && !speedometer.TryRunRaces(options.Races))
        return 1;
}
else
    window.Run(claim, options.ShowsSamplePlayer ? ShowChangedCode : null);
if (Application.IsRestarting)
    StartAgain(args);
return 0;

// The game counts as started with the splash screen, which a new player sees first, or with the hub.
static bool IsGameThere() => ScreenSplash.Instance || ScreenMainUI.Instance is { IsShowing: true };

void Tell(LogEntry entry)
{
    hasFailed |= entry.Level >= LogLevel.Error;
    // Who plays can't do anything about warnings, and some come with every start.
    if (!options.IsDeveloper && entry.Level < (options.IsPlayed ? LogLevel.Error : LogLevel.Warning))
        return;
    Console.Error.WriteLine($"{entry.Level}: {entry.Message}{(entry.StackTrace.Length > 0 ? "\n" : "")}{entry.StackTrace}");
}

Texture RegisterContent()
{
    var icon = AppIcon.Paint();
    GameContent.Register();
    if (options.IsDeveloper)
        DeveloperTools.Register();
    GameTables.ReadAhead();
    if (options.Scene is null)
        StartUpScenes.MakeAhead();
    return icon;
}

// Starts the game for the next made-up player.
void StartAnew()
{
    var fidelity = Fidelity.IsChosen ? Fidelity.Current : null;
    host.Quit();
    _ = new GameHost(sampleData!.Empty(), sampleData.CacheFolder);
    Log.Written += Tell;
    GameContent.Register();
    if (fidelity is not null)
        Fidelity.Choose(fidelity);
    window.Frame(SceneShot.FrameSeconds);
}

void ShowChangedCode()
{
    if (CodeChange.Count == shownChanges)
        return;
    shownChanges = CodeChange.Count;
    StartAnew();
    Scenes.Load(scene);
}

// Starts the program again. The new one waits until this one has let go of the player's data.
static void StartAgain(string[] args)
{
    string program = Environment.ProcessPath!;
    string[] library = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
    Process.Start(program, [.. library, .. args]).Dispose();
}

// On a signal, the loop ends after its frame, so that everything is saved.
static void QuitInOrder(PosixSignalContext signal)
{
    signal.Cancel = true;
    Application.Quit();
}
