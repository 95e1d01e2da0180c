using System.Diagnostics;

namespace Quennarvolt.RandomPlay;

/// <summary>Many lives at once, each in a process of its own, because a process plays one game at a time.</summary>
internal static class Crowd
{
    /// <returns>Whether all lives went well.</returns>
    public static async Task<bool> Live(int firstSeed, int lives, double hours, int processes)
    {
        int faults = 0;
        await Parallel.ForAsync(
            firstSeed,
            firstSeed + lives,
            new ParallelOptions { MaxDegreeOfParallelism = processes },
            async (seed, stop) =>
            {
                using var life = Process.Start(
                    new ProcessStartInfo(Environment.ProcessPath!, ["life", $"{seed}", $"{hours}"]) { RedirectStandardOutput = true }
                )!;
                Console.Write(await life.StandardOutput.ReadToEndAsync(stop));
                await life.WaitForExitAsync(stop);
                if (life.ExitCode != 0)
                    Interlocked.Increment(ref faults);
            }
        );
        Console.WriteLine($"{(lives - faults) * hours} hours without a fault, {faults} of {lives} lives with one");
        return faults == 0;
    }
}
