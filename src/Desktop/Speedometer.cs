using System.Diagnostics;
using System.Globalization;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Desktop;

/// <summary>Says on the standard output when the window showed its first picture and the running scene, and then how fast that runs.</summary>
internal static class Speedometer
{
    public static void Run(GameWindow window, SceneLoad load, double seconds)
    {
        Console.WriteLine("picture");
        while (!load.IsOver)
            window.Frame();
        window.Frame();
        Console.WriteLine("scene");

        var watch = Stopwatch.StartNew();
        int frames = 0;
        for (; watch.Elapsed.TotalSeconds < seconds; frames++)
            window.Frame();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"fps {frames / watch.Elapsed.TotalSeconds:0.0}"));
    }
}
