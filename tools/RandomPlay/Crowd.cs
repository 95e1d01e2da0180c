using System.Diagnostics;

namespace Quennarvolt.RandomPlay;

/// <summary>Many lives at once, each in a process of its own, because a process plays one game at a time.</summary>
internal static class Crowd
{
    /// <returns>Whether all lives went well.</returns>
    public static async Task<bool> Live(int firstSeed, int lives, double hours, int processes)
    {
        int faults = 0;
        await Run(
            firstSeed,
            lives,
            processes,
            seed => ["life", $"{seed}", $"{hours}"],
            (_, report, hasFailed) =>
            {
                Console.Write(report);
                faults += hasFailed ? 1 : 0;
            }
        );
        Console.WriteLine($"{(lives - faults) * hours} hours without a fault, {faults} of {lives} lives with one");
        return faults == 0;
    }

    /// <summary>Plays newcomers' first hours, and writes what the quick and the unhurried ones had of them on average.</summary>
    public static async Task PlayFirstHours(int newcomers, int processes)
    {
        double[][] hours = new double[newcomers][];
        await Run(
            0,
            newcomers,
            processes,
            static seed => ["newcomer", $"{seed}"],
            (seed, report, _) => hours[seed] = [.. report.TrimEnd().Split('\n')[^1].Split(' ').Select(double.Parse)]
        );
        Console.WriteLine("| | quick | unhurried |\n|---|---|---|");
        for (int figure = 0; figure < FirstHour.Figures.Length; figure++)
            Console.WriteLine(
                $"| {FirstHour.Figures[figure].Name} | {Average(figure, isQuick: true):0.0} | {Average(figure, isQuick: false):0.0} |"
            );

        double Average(int figure, bool isQuick) =>
            hours.Where((_, seed) => FirstHour.IsQuick(seed) == isQuick).Average(hour => hour[figure]);
    }

    /// <summary>Runs one process for each seed, and hands over what each has written.</summary>
    private static async Task Run(
        int firstSeed,
        int count,
        int processes,
        Func<int, string[]> findArguments,
        Action<int, string, bool> onEnd
    )
    {
        var turn = new Lock();
        await Parallel.ForAsync(
            firstSeed,
            firstSeed + count,
            new ParallelOptions { MaxDegreeOfParallelism = processes },
            async (seed, stop) =>
            {
                using var run = Process.Start(
                    new ProcessStartInfo(Environment.ProcessPath!, findArguments(seed)) { RedirectStandardOutput = true }
                )!;
                string report = await run.StandardOutput.ReadToEndAsync(stop);
                await run.WaitForExitAsync(stop);
                lock (turn)
                    onEnd(seed, report, run.ExitCode != 0);
            }
        );
    }
}
