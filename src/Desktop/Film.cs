/*
 * Reads a script line by line and turns its steps into calls on a headless host, which moves the
 * game, and on a window, which takes the pictures. Play builds both, runs PlayLines and sums up
 * the outcome; PlayLines hands each step to Do, which picks the call by the first word. The steps
 * share one running game, so their order matters: a tap or a picture meets whatever the steps
 * before it have left. The first step that fails ends the script.
 */
using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Desktop;

/// <summary>
/// Plays the game by a script, always in the same way, and saves pictures beside the script. Each line is one of the steps
/// in <see cref="Do"/>; see <c>tools/sample.film</c>.
/// </summary>
internal sealed class Film(HeadlessHost host, GameWindow window, string file)
{
    private const int PicturesInASecond = 10;

    /// <summary>Plays the script. False when a step failed or the game logged an error.</summary>
    public static bool Play(Options options)
    {
        // Pictures of things are the same for everybody, and mostly made already.
        using var host = new HeadlessHost(() => Register(options), cacheFolder: Folders.Cache);
        using var window = new GameWindow(host, Application.Name, options.Width, options.Height, hasSound: false);
        bool isWhole = new Film(host, window, options.Film!).PlayLines();
        host.Quit();
        // Errors are read after Quit, so that one logged while the game ends can still count.
        return isWhole && !host.Errors.Any();
    }

    private static void Register(Options options)
    {
        GameContent.Register();
        DeveloperTools.Register();
        if (options.HasTestAds)
            Application.Starting += ProgramHost.AddTestAds;
        Log.Written += static entry =>
        {
            if (entry.Level > LogLevel.Info)
                Console.Error.WriteLine($"{entry.Level}: {entry.Message}\n{entry.StackTrace}");
        };
    }

    private bool PlayLines()
    {
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            // Blank lines and those that begin with # are no steps, but they have been counted, so
            // a message names the line as an editor shows it.
            if (line.Trim() is not [not '#', ..] step)
                continue;
            try
            {
                Do(step);
            }
            catch (Exception exception) when (exception is InvalidOperationException or FormatException or ArgumentException)
            {
                // A malformed number, an unknown key or an unknown step arrives here as an
                // exception and is told with its place in the script.
                Console.Error.WriteLine($"{file}, line {number}: {exception.Message}");
                return false;
            }
        }
        return true;
    }

    private void Do(string step)
    {
        var (verb, rest) = Split(step, ' ');
        switch (verb)
        {
            case "hub":
                StartAnew();
                host.StartOnHub();
                break;
            case "scene":
                StartAnew();
                Scenes.Load(rest);
                host.Frame();
                break;
            case "menu":
                DeveloperPages.Find(rest)();
                break;
            case "tap":
                host.Tap(rest);
                break;
            case "drag":
                var (from, to) = Split(rest, '>');
                host.Drag(from, to);
                break;
            case "key":
                host.Press(Enum.Parse<Key>(rest));
                break;
            case "wait":
                host.Advance(Number(rest));
                break;
            case "picture":
                window.SavePicture(PathOf(rest));
                break;
            case "strip":
                // The name ends at the first space, so it can't hold one itself.
                var (name, seconds) = Split(rest, ' ');
                SaveStrip(name, Number(seconds));
                break;
            default:
                throw new FormatException($"There is no step \"{verb}\"");
        }
    }

    /// <summary>Starts the game for a new player, with nothing left of the scene before.</summary>
    private void StartAnew()
    {
        host.StartAnew();
        window.Frame(SceneShot.FrameSeconds);
    }

    private void SaveStrip(string name, double seconds)
    {
        var strip = new PictureSheet();
        // Rounds down to whole pictures: 1.5 seconds give 15, 0.25 give 2. Each is taken before
        // the game moves on, so the first shows the present moment.
        for (int left = (int)(seconds * PicturesInASecond); left > 0; left--)
        {
            window.AddPicture(strip);
            host.Advance(1.0 / PicturesInASecond);
        }
        strip.Save(PathOf(name));
    }

    private string PathOf(string picture) => Path.Combine(Path.GetDirectoryName(Path.GetFullPath(file))!, $"{picture}.png");

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Cuts only at the first separator: "scene Round VEXHOLT" gives "scene" and "Round VEXHOLT".
    /// Without a separator the second part is empty, so a "wait" without its number fails in
    /// Number.
    /// </summary>
    private static (string First, string Second) Split(string text, char at) =>
        text.Split(at, 2, StringSplitOptions.TrimEntries) is [var first, var rest] ? (first, rest) : (text, "");
}
