namespace Quennarvolt.Game.Races.Menus;

/// <summary>Hands things out to the rounds of a race: one to each round, and nothing twice. The things go by their numbers.</summary>
/// <param name="piles">For each thing the number of its pile, from 0 on: what is alike lies together.</param>
public class RoundChoice(int[] piles, int rounds)
{
    private const int Nothing = -1;

    /// <summary>The option by round.</summary>
    private readonly int[] _chosen = [.. Enumerable.Repeat(Nothing, rounds)];

    public int Count => piles.Length;

    public int Piles => piles.Length == 0 ? 0 : piles[^1] + 1;

    public bool IsEmpty => Array.TrueForAll(_chosen, static option => option == Nothing);

    /// <summary>Every round has something.</summary>
    public bool IsFull => NextRound is null;

    /// <summary>Nothing more can be handed out.</summary>
    public bool IsComplete => IsFull || Count == _chosen.Count(static option => option != Nothing);

    /// <summary>The first one that has nothing yet.</summary>
    public int? NextRound => Array.IndexOf(_chosen, Nothing) is >= 0 and var round ? round : null;

    public int PileOf(int option) => piles[option];

    public IEnumerable<int> OptionsOn(int pile) => Enumerable.Range(0, Count).Where(option => piles[option] == pile);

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

/// <param name="options">Those that are alike one after the other.</param>
public sealed class RoundChoice<T>(IReadOnlyList<T> options, int rounds) : RoundChoice(PileUp(options), rounds)
    where T : class
{
    public IReadOnlyList<T> Options => options;

    public IEnumerable<T> Free => options.Where((_, option) => !IsTaken(option));

    /// <summary>None for a round that has nothing.</summary>
    public T? this[int round] => OptionOf(round) is { } option ? options[option] : null;

    /// <summary>It has to be free.</summary>
    public void Choose(T thing, int round) => Put(Enumerable.Range(0, Count).First(option => !IsTaken(option) && thing.Equals(options[option])), round);

    private static int[] PileUp(IReadOnlyList<T> options)
    {
        int[] piles = new int[options.Count];
        for (int i = 1; i < piles.Length; i++)
            piles[i] = piles[i - 1] + (options[i].Equals(options[i - 1]) ? 0 : 1);
        return piles;
    }
}
