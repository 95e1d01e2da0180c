using System.Diagnostics;
using System.Globalization;
using Quennarvolt.Content;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Benchmarks;

/// <summary>One run of the real program in low fidelity without a graphics card, from its start through some seconds of play.</summary>
internal sealed class ProgramRun
{
    private static readonly Lazy<ProgramRun> TrackRun = new(static () =>
        new ProgramRun(sound: null, "--scene", "Round VEXHOLT", "--seconds", "1")
    );
    private static readonly Lazy<ProgramRun> RaceRun = new(static () => new ProgramRun(sound: null, "--races", "1", "--seconds", "1"));
    private static readonly Lazy<ProgramRun> LoudRun = new(static () => new ProgramRun(sound: "dummy", "--races", "1", "--seconds", "1"));
    private static readonly Lazy<ProgramRun> HubRun = new(static () => new ProgramRun(sound: null, "--seconds", "30"));

    /// <summary>Runs the program with the save data of a player whose hub is full.</summary>
    /// <param name="sound">The way to the loudspeakers, such as "dummy" for none behind it; null for the machine's own.</param>
    private ProgramRun(string? sound, params string[] arguments)
    {
        string folder = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        try
        {
            using (var host = new HeadlessHost(GameContent.Register, folder))
            {
                HubFigure.Fill();
                host.Quit();
            }
            Run(folder, sound, arguments);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>A run that starts with a race, with nothing over it. All figures that ask share it.</summary>
    public static ProgramRun Track => TrackRun.Value;

    /// <summary>A run with a race that begins on the hub. All figures that ask share it.</summary>
    public static ProgramRun Race => RaceRun.Value;

    /// <summary>The same on a machine that plays the sounds and the music, which are made for the first time.</summary>
    public static ProgramRun LoudRace => LoudRun.Value;

    /// <summary>A run on the hub. All figures that ask share it.</summary>
    public static ProgramRun Hub => HubRun.Value;

    public double SecondsToPicture { get; private set; } = double.NaN;

    public double SecondsToScene { get; private set; } = double.NaN;

    public double SecondsToRace { get; private set; } = double.NaN;

    /// <summary>Frame rate of what the program showed last.</summary>
    public double FramesPerSecond { get; private set; } = double.NaN;

    public double Megabytes { get; private set; } = double.NaN;

    public double MostMegabytes { get; private set; } = double.NaN;

    private void Run(string folder, string? sound, string[] arguments)
    {
        var start = new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, "quennarvolt"),
            ["--time", "--fidelity", "Low", .. arguments]
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["QUENNARVOLT_DATA"] = folder;
        if (sound is not null)
            start.Environment["SDL_AUDIODRIVER"] = sound;
        var watch = Stopwatch.StartNew();
        using var program = Process.Start(start)!;
        program.BeginErrorReadLine();
        while (program.StandardOutput.ReadLine() is { } line)
            switch (line.Split(' '))
            {
                case ["picture"]:
                    SecondsToPicture = watch.Elapsed.TotalSeconds;
                    break;
                case ["scene"]:
                    SecondsToScene = watch.Elapsed.TotalSeconds;
                    break;
                case ["load", var number]:
                    SecondsToRace = double.Parse(number, CultureInfo.InvariantCulture);
                    break;
                case ["fps", var number]:
                    FramesPerSecond = double.Parse(number, CultureInfo.InvariantCulture);
                    break;
                case ["memory", var number]:
                    Megabytes = double.Parse(number, CultureInfo.InvariantCulture);
                    break;
                case ["most-memory", var number]:
                    MostMegabytes = double.Parse(number, CultureInfo.InvariantCulture);
                    break;
            }
    }
}
