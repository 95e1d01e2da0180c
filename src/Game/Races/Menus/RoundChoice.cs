namespace Quennarvolt.Game.Races.Menus;

/// <summary>Gives things to the rounds of a race: one to each round, and nothing twice. Things are known by their index.</summary>
public class RoundChoice(int count, int rounds)
{
    private const int Nothing = -1;

    /// <summary>Index of the thing that each round has.</summary>
    private readonly int[] _chosen = [.. Enumerable.Repeat(Nothing, rounds)];

    public int Count => count;

    public bool IsEmpty => Array.TrueForAll(_chosen, static option => option == Nothing);

    /// <summary>Whether every round has something.</summary>
    public bool IsFull => NextRound is null;

    /// <summary>Whether nothing more can be given, because all rounds or all things are taken.</summary>
    public bool IsComplete => IsFull || Count == _chosen.Count(static option => option != Nothing);

    /// <summary>The first round that has nothing yet.</summary>
    public int? NextRound => Array.IndexOf(_chosen, Nothing) is >= 0 and var round ? round : null;

    /// <summary>Index of what a round has; null if it has nothing.</summary>
    public int? OptionOf(int round) => _chosen[round] is var option and not Nothing ? option : null;

    public bool IsTaken(int option) => _chosen.Contains(option);

    /// <summary>Gives something to a round. What that had before is free again.</summary>
    public void Put(int option, int round)
    {
        if (Array.IndexOf(_chosen, option) is >= 0 and var before)
            Clear(before);
        _chosen[round] = option;
    }

    public void Clear(int round) => _chosen[round] = Nothing;

    public void ClearAll() => Array.Fill(_chosen, Nothing);

    /// <summary>Takes the last thing back. False when there was none.</summary>
    public bool ClearLast()
    {
        int last = Array.FindLastIndex(_chosen, static option => option != Nothing);
        if (last < 0)
            return false;
        Clear(last);
        return true;
    }
}

public sealed class RoundChoice<T>(IReadOnlyList<T> options, int rounds) : RoundChoice(options.Count, rounds)
    where T : class
{
    public IReadOnlyList<T> Options => options;

    public IEnumerable<T> Free => options.Where((_, option) => !IsTaken(option));

    /// <summary>What a round has; null if it has nothing.</summary>
    public T? this[int round] => OptionOf(round) is { } option ? options[option] : null;

    /// <summary>Gives a thing to a round. It must be free.</summary>
    public void Choose(T thing, int round) =>
        Put(Enumerable.Range(0, Count).First(option => !IsTaken(option) && thing.Equals(options[option])), round);
}
