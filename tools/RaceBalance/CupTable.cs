namespace Quennarvolt.RaceBalance;

/// <summary>Asks something about each race of the cups. They are flown track by track, but the answers come in the order of the cups.</summary>
internal sealed class CupTable(string head, Func<RaceTrial, string> ask, int flights)
{
    private readonly SortedDictionary<(int Cup, int Race), string> _answers = [];

    /// <summary>Asks about all cups on a track.</summary>
    public void Add(Course course)
    {
        foreach (var cup in Course.Cups.Where(cup => cup.TrackId == course.Track))
        foreach (var race in cup.Races)
            _answers[(cup.IndexInChampionship, race.IndexInCup)] = ask(new RaceTrial(course, cup, race, flights));
    }

    public void Write()
    {
        Console.WriteLine(head);
        foreach (var ((cup, race), answer) in _answers)
            Console.WriteLine($"{cup + 1}.{race + 1} {answer}");
    }
}
