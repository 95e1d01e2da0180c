namespace Quennarvolt.Game.Races.Menus;

/// <summary>Hands things out to the rounds of a race: one to each round, and nothing twice. The things go by their numbers.</summary>
public class RoundChoice(int count, int rounds)
{
    private const int Nothing = -1;

    /// <summary>The option by round.</summary>
    private readonly int[] _chosen = [.. Enumerable.Repeat(Nothing, rounds)];

    public int Count => count;

    public bool IsEmpty => Array.TrueForAll(_chosen, static option => option == Nothing);

    /// <summary>Every round has something.</summary>
    public bool IsFull => NextRound is null;

    /// <summary>Nothing more can be handed out.</summary>
    public bool IsComplete => IsFull || Count == _chosen.Count(static option => option != Nothing);

    /// <summary>The first one that has nothing yet.</summary>
    public int? NextRound => Array.IndexOf(_chosen, Nothing) is >= 0 and var round ? round : null;

    /// <summary>None for a round that has nothing.</summary>
    public int? OptionOf(int round) => _chosen[round] is var option and not Nothing ? option : null;

    public bool IsTaken(int option) => _chosen.Contains(option);

    /// <summary>What the round had before can be chosen again.</summary>
    public void Put(int option, int round)
    {
        if (Array.IndexOf(_chosen, option) is >= 0 and var before)
            Clear(before);
        _chosen[round] = option;
    }

    public void Clear(int round) => _chosen[round] = Nothing;

    /// <summary>False when there was nothing to take back.</summary>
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

    /// <summary>None for a round that has nothing.</summary>
    public T? this[int round] => OptionOf(round) is { } option ? options[option] : null;

    /// <summary>It has to be free.</summary>
    public void Choose(T thing, int round) => Put(Enumerable.Range(0, Count).First(option => !IsTaken(option) && thing.Equals(options[option])), round);
}
