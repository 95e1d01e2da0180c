/*
 * Turns the command line into one unchanging record that the rest of the program asks what to do.
 * Read first refuses unknown switches, then looks up each switch by its name and checks its value.
 * Its helpers report trouble by throwing a FormatException, which Read alone catches, prints and
 * turns into null. Properties such as Mode and FirstScene are worked out from the values read, so
 * they can't disagree with them.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.App;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Desktop;

/// <summary>What the program does before it ends.</summary>
internal enum Mode
{
    Film,
    Sheet,
    Shot,
    Timing,
    Play,
}

/// <summary>The switches for developers, read from the command line.</summary>
internal sealed record Options
{
    /// <summary>Seconds for switches that were given without a number.</summary>
    public const double UsualSeconds = 3;

    /// <summary>
    /// Both the help table and the check for unknown switches use this list. A switch that Read
    /// looks up but that is missing here would be refused before its value is read.
    /// </summary>
    private static readonly (string Name, string Value, string Use)[] Switches =
    [
        ("--scene", "NAME", "the scene to begin with, such as \"ScreenSettings\", \"Round VEXHOLT\" or \"WidgetGallery\""),
        ("--size", "720x1280", "size of the window, of pictures and of films"),
        ("--fidelity", "NAME", "how richly the game is drawn, such as Low"),
        ("--developer", "", "gives F12 a menu, and the game a data folder of its own"),
        ("--shot", "FILE", "saves a picture and ends, once the screen has shown its intro or after --seconds"),
        ("--sheet", "FILE", "saves pictures of all screens and ends"),
        ("--players", "1", "with --sheet: only the screens of so many made-up players"),
        ("--film", "FILE", "plays a script and saves its pictures beside it"),
        ("--seconds", "3", "of game time for --shot, of real time for --time"),
        ("--time", "", "tells how quickly the game starts and is drawn, and ends"),
        ("--races", "1", "with --time: also how so many races load and are drawn, with the hub between them"),
        ("--flows", "", "shows which screens are open, and the ways back from them"),
        ("--ads", "", "shows a test card where other games have ads"),
        ("--help", "", "shows this table"),
    ];

    public string? Scene { get; private init; }
    public int Width { get; private init; }
    public int Height { get; private init; }
    public Fidelity? Fidelity { get; private init; }
    public bool IsDeveloper { get; private init; }
    public string? Shot { get; private init; }
    public string? Sheet { get; private init; }
    /// <summary>
    /// Without the switch this is int.MaxValue, so it can serve as an upper limit with no special
    /// case for null.
    /// </summary>
    public int Players { get; private init; }
    public string? Film { get; private init; }
    /// <summary>
    /// Null is not the same as 3: a shot without a number begins with UsualSeconds but goes on
    /// while the scene is loading or its intro runs, whereas a given number is kept exactly.
    /// </summary>
    public double? Seconds { get; private init; }
    public int Races { get; private init; }
    public bool ShowsFlows { get; private init; }
    public bool HasTestAds { get; private init; }
    /// <summary>
    /// Width and Height have values even without --size, so they can't tell whether a size was
    /// asked for. IsPlayed needs to know: "--size 720x1280" changes no number, but still makes it
    /// false.
    /// </summary>
    private bool HasSize { get; init; }
    private bool IsTimed { get; init; }

    /// <summary>
    /// The order decides when several switches are given: --film wins over --sheet, --sheet over
    /// --shot, and --shot over --time.
    /// </summary>
    public Mode Mode =>
        Film is not null ? Mode.Film
        : Sheet is not null ? Mode.Sheet
        : Shot is not null ? Mode.Shot
        : IsTimed ? Mode.Timing
        : Mode.Play;

    /// <summary>
    /// Scene itself stays null if none was named, because the start of the program prepares other
    /// things in that case.
    /// </summary>
    public string FirstScene => Scene ?? StartUpScenes.First;

    /// <summary>Somebody plays the whole game, so the window opens where the player left it.</summary>
    public bool IsPlayed => Mode == Mode.Play && !HasSize && Scene is null;

    /// <summary>
    /// Scenes shown by themselves belong to a made-up player, and keep away from the real one's data. Developers have data of their own,
    /// and find them in all scenes but those of single screens, which come with a player.
    /// </summary>
    public bool ShowsSamplePlayer =>
        Mode == Mode.Sheet || (Scene is not null && (!IsDeveloper || Scene.StartsWith("Screen", StringComparison.Ordinal)));

    /// <summary>A table of all switches.</summary>
    public static string Help => string.Join('\n', Switches.Select(static entry => $"  {entry.Name + " " + entry.Value, -20}{entry.Use}"));

    /// <summary>Reads the switches. Null, with a line that says why, when one is unknown, or its value is missing or senseless.</summary>
    public static Options? Read(string[] arguments)
    {
        try
        {
            // Only arguments that begin with two dashes are checked, and they must match a name
            // exactly, including its case. Other words are left to ValueOf, which looks at them
            // only right behind a switch.
            if (
                Array.Find(arguments, static argument => IsSwitch(argument) && !Array.Exists(Switches, entry => entry.Name == argument)) is
                { } unknown
            )
                throw new FormatException($"There is no {unknown}, only:\n{Help}");
            // The default goes through the same parser as a given size.
            var (width, height) = Size(ValueOf("--size") ?? "720x1280");
            return new Options
            {
                Scene = ValueOf("--scene"),
                Width = width,
                Height = height,
                HasSize = Has("--size"),
                Fidelity = ValueOf("--fidelity") is { } fidelity ? Level(fidelity) : null,
                IsDeveloper = Has("--developer"),
                Shot = ValueOf("--shot"),
                Sheet = ValueOf("--sheet"),
                Film = ValueOf("--film"),
                Players = Number<int>("--players", ValueOf("--players") ?? $"{int.MaxValue}"),
                Seconds = ValueOf("--seconds") is { } seconds ? Number<double>("--seconds", seconds) : null,
                IsTimed = Has("--time"),
                Races = ValueOf("--races") is { } races ? Number<int>("--races", races) : 0,
                ShowsFlows = Has("--flows"),
                HasTestAds = Has("--ads"),
            };
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine(exception.Message);
            // The caller ends the program with exit code 1 on null.
            return null;
        }

        bool Has(string name) => arguments.Contains(name);

        string? ValueOf(string name)
        {
            // If a switch is given twice, the first one counts.
            int index = Array.IndexOf(arguments, name);
            if (index < 0)
                return null;
            // Another switch is no value, so "--shot --time" is refused instead of saving a
            // picture named "--time". A value such as "-5" passes here and is turned down later,
            // where a number is wanted.
            return arguments.ElementAtOrDefault(index + 1) is { } value && !IsSwitch(value)
                ? value
                : throw new FormatException($"{name} wants a value");
        }
    }

    private static bool IsSwitch(string argument) => argument.StartsWith("--", StringComparison.Ordinal);

    /// <summary>
    /// Needs exactly two positive whole numbers around a small x: "720x1280" gives 720 and 1280,
    /// while "720", "720x0" and "1x2x3" are refused.
    /// </summary>
    private static (int Width, int Height) Size(string text) =>
        text.Split('x') is [var width, var height] && TryRead(width, out int across) && TryRead(height, out int down)
            ? (across, down)
            : throw Senseless("--size", text);

    private static Fidelity Level(string name)
    {
        // Still is added to the levels, so that it can be chosen by name and is listed in the
        // message below.
        Fidelity[] levels = [.. Fidelity.Levels, Fidelity.Still];
        return Array.Find(levels, level => level.Name == name)
            ?? throw new FormatException(
                $"There is no fidelity \"{name}\", only {string.Join(", ", levels.Select(static level => level.Name))}"
            );
    }

    private static T Number<T>(string name, string text)
        where T : INumber<T> => TryRead(text, out T number) ? number : throw Senseless(name, text);

    /// <summary>
    /// Zero counts as positive for IsPositive, hence the second test: "3" passes, "0" and "-3"
    /// don't. The invariant culture makes "2.5" mean the same on every computer.
    /// </summary>
    private static bool TryRead<T>(string text, out T number)
        where T : INumber<T> => T.TryParse(text, CultureInfo.InvariantCulture, out number!) && T.IsPositive(number) && !T.IsZero(number);

    private static FormatException Senseless(string name, string text) => new($"{name} doesn't understand \"{text}\"");
}
