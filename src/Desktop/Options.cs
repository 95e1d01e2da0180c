using System.Globalization;

namespace Quennarvolt.Desktop;

/// <summary>
/// Switches for developers: <c>--scene NAME</c> starts there, <c>--size 720x1280</c>, <c>--fidelity Low</c>,
/// <c>--shot FILE</c> saves a picture after <c>--seconds</c> of game time and ends, <c>--sheet FILE</c> saves
/// pictures of all screens and ends, with <c>--players 1</c> only those of the first sample player, <c>--time</c>
/// tells how quickly the program starts and, after as many seconds, how many frames it drew in each, <c>--flows</c>
/// shows which screens are open and the ways back from them, <c>--ads</c> shows a test card where other games have ads.
/// </summary>
internal sealed record Options(
    string? Scene,
    int Width,
    int Height,
    string? Fidelity,
    string? Shot,
    string? Sheet,
    int Players,
    bool IsTimed,
    bool ShowsFlows,
    bool HasTestAds,
    double Seconds
)
{
    /// <summary>Screens by themselves show a player who is made up, and keep away from the real one's data.</summary>
    public bool ShowsSamplePlayer => Sheet is not null || Scene?.StartsWith("Screen", StringComparison.Ordinal) == true;

    public static Options Read(string[] arguments)
    {
        string? ValueOf(string name)
        {
            int index = Array.IndexOf(arguments, name);
            return index >= 0 && index + 1 < arguments.Length ? arguments[index + 1] : null;
        }

        var size = (ValueOf("--size") ?? "720x1280").Split('x');
        return new Options(
            ValueOf("--scene"),
            int.Parse(size[0], CultureInfo.InvariantCulture),
            int.Parse(size[1], CultureInfo.InvariantCulture),
            ValueOf("--fidelity"),
            ValueOf("--shot"),
            ValueOf("--sheet"),
            int.Parse(ValueOf("--players") ?? $"{int.MaxValue}", CultureInfo.InvariantCulture),
            arguments.Contains("--time"),
            arguments.Contains("--flows"),
            arguments.Contains("--ads"),
            double.Parse(ValueOf("--seconds") ?? "2", CultureInfo.InvariantCulture)
        );
    }
}
