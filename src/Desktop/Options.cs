using System.Globalization;
using System.Numerics;

namespace Quennarvolt.Desktop;

/// <summary>
/// Switches for developers: <c>--scene NAME</c> starts there, <c>--size 720x1280</c> instead of the window that the player left, <c>--fidelity Low</c>,
/// <c>--shot FILE</c> saves a picture and ends, after <c>--seconds</c> of game time or once the screen has shown its intro,
/// <c>--sheet FILE</c> saves pictures of all screens and ends, with <c>--players 1</c> only those of the first sample player, <c>--time</c>
/// tells how quickly the program starts and, after as many seconds, how many frames it drew in each, with <c>--race</c>
/// also how a race loads and runs after that, <c>--flows</c> shows which screens are open and the ways back from them, <c>--ads</c> shows a test card where other games have ads,
/// <c>--film FILE</c> plays a script and saves its pictures, <c>--developer</c> gives F12 a menu and the game a data folder of its own.
/// </summary>
internal sealed record Options(
    string? Scene,
    int Width,
    int Height,
    bool HasSize,
    string? Fidelity,
    string? Shot,
    string? Sheet,
    string? Film,
    int Players,
    bool IsTimed,
    bool HasRace,
    bool ShowsFlows,
    bool HasTestAds,
    bool IsDeveloper,
    double? Seconds
)
{
    /// <summary>Seconds for switches that were given without a number.</summary>
    public const double UsualSeconds = 3;

    /// <summary>Somebody plays, so the window opens where the player left it.</summary>
    public bool IsPlayed => !HasSize && !IsTimed && (Scene, Shot, Sheet) is (null, null, null);

    /// <summary>Screens shown by themselves belong to a made-up player, and keep away from the real one's data.</summary>
    public bool ShowsSamplePlayer => Sheet is not null || Scene?.StartsWith("Screen", StringComparison.Ordinal) == true;

    /// <summary>Reads the switches. Null, with a line that says why, when one is unknown, or its value is missing or senseless.</summary>
    public static Options? Read(string[] arguments)
    {
        var known = new HashSet<string>();
        try
        {
            var size = (ValueOf("--size") ?? "720x1280").Split('x');
            var options = new Options(
                ValueOf("--scene"),
                Number<int>("--size", size[0]),
                Number<int>("--size", size.Length == 2 ? size[1] : ""),
                Has("--size"),
                ValueOf("--fidelity"),
                ValueOf("--shot"),
                ValueOf("--sheet"),
                ValueOf("--film"),
                Number<int>("--players", ValueOf("--players") ?? $"{int.MaxValue}"),
                Has("--time"),
                Has("--race"),
                Has("--flows"),
                Has("--ads"),
                Has("--developer"),
                ValueOf("--seconds") is { } seconds ? Number<double>("--seconds", seconds) : null
            );
            return Array.Find(arguments, argument => argument.StartsWith("--", StringComparison.Ordinal) && !known.Contains(argument)) is { } unknown
                ? throw new FormatException($"There is no {unknown}, only {string.Join(' ', known.Order())}")
                : options;
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return null;
        }

        bool Has(string name)
        {
            known.Add(name);
            return arguments.Contains(name);
        }

        string? ValueOf(string name)
        {
            known.Add(name);
            int index = Array.IndexOf(arguments, name);
            if (index < 0)
                return null;
            return index + 1 < arguments.Length ? arguments[index + 1] : throw new FormatException($"{name} wants a value");
        }
    }

    private static T Number<T>(string name, string text)
        where T : INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) && T.IsPositive(number) && !T.IsZero(number)
            ? number
            : throw new FormatException($"{name} doesn't understand \"{text}\"");
}
