using System.Diagnostics;
using System.Globalization;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Desktop;

/// <summary>
/// Says on the standard output when the window showed its first picture and the running game, and then how fast that runs
/// and how much memory it takes.
/// </summary>
internal static class Speedometer
{
    public static void Run(GameWindow window, Func<bool> isRunning, double seconds)
    {
        Console.WriteLine("picture");
        do
            window.Frame();
        while (!isRunning() || !Screen.IsComplete);
        Console.WriteLine("scene");

        var watch = Stopwatch.StartNew();
        int frames = 0;
        for (; watch.Elapsed.TotalSeconds < seconds; frames++)
            window.Frame();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"fps {frames / watch.Elapsed.TotalSeconds:0.0}"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"memory {Environment.WorkingSet / 1e6:0}"));
    }
}
