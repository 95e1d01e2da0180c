/*
 * Runs simulated players against the game without a window, as the first argument chooses. A
 * single life or first hour is played right here, while the commands for many go to Crowd. The
 * settings before the switch are static and have to be in place before a command creates its host.
 * The exit code is 0 for success, 1 for a fault in a life and 2 when no command matches.
 */
using System.Globalization;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.RandomPlay;

const double HoursOfLife = 1;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// Painting takes a third of each frame. Faults in it last for longer than the frames that aren't painted.
InterfaceSystem.FramesPerPicture = 10;
HeadlessHost.IsUsual = KnownErrors.Contains;

switch (args)
{
    case ["life", var seed, .. var rest]:
        return Live(int.Parse(seed), rest.Length > 0 ? double.Parse(rest[0]) : HoursOfLife) ? 0 : 1;
    case ["hours", var total, .. var rest]:
        // Half of the processors by default, but at least one, since 1 / 2 gives 0.
        int processes = rest.Length > 0 ? int.Parse(rest[0]) : Math.Max(1, Environment.ProcessorCount / 2);
        int first = rest.Length > 1 ? int.Parse(rest[1]) : 1;
        // A part of a life counts as a whole one: 2.5 hours at 1 hour each make 3 lives.
        return await Crowd.Live(first, (int)Math.Ceiling(double.Parse(total) / HoursOfLife), HoursOfLife, processes) ? 0 : 1;
    case ["newcomer", var seed, .. var rest]:
        PlayFirstHour(int.Parse(seed), rest.Length > 0 ? double.Parse(rest[0]) : 60);
        return 0;
    case ["newcomers", var count, .. var rest]:
        await Crowd.PlayFirstHours(int.Parse(count), rest.Length > 0 ? int.Parse(rest[0]) : Math.Max(1, Environment.ProcessorCount / 2));
        return 0;
    default:
        Console.WriteLine(
            $"""
            Somebody presses at random and flies through races and lessons, without a window: dotnet run -c Release --project tools/RandomPlay -- COMMAND
              hours 100 [processes] [first seed]  many lives of a simulated hour each
              life SEED [hours]                   one of them alone, to see its fault again
              newcomers COUNT [processes]         how much of their first hour is their own, between lessons
              newcomer SEED [minutes]             the diary of one of them
            """
        );
        return 2;
}

static bool Live(int seed, double hours)
{
    // Stands outside the try so that the catch can still read the summary and the last steps
    // before the life is disposed.
    using var life = new RandomLife(seed);
    try
    {
        life.Live(hours);
        Console.WriteLine($"Seed {seed}: {life.Summary}");
        return true;
    }
    catch (Exception fault)
    {
        // A Fault is told by its message alone; other exceptions are printed whole, with type and
        // stack trace.
        string message = fault is Fault ? fault.Message : $"{fault}";
        Console.WriteLine($"Seed {seed}: {life.Summary}, FAULT: {message}\n{life.LastSteps}\n");
        return false;
    }
}

static void PlayFirstHour(int seed, double minutes)
{
    using var hour = new FirstHour(seed, minutes);
    hour.Play();
    Console.WriteLine(string.Join('\n', hour.Diary));
    Console.WriteLine(string.Join(' ', FirstHour.Figures.Select(figure => $"{figure.Find(hour):0.0}")));
}
