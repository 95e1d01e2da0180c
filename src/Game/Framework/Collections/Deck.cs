namespace Quennarvolt.Game.Framework.Collections;

/// <summary>
/// Deals its cards in a random order, and then again in the same one: so none comes back before all others were seen.
/// </summary>
public sealed class Deck<T>(IReadOnlyList<T> cards)
{
    private readonly Queue<T> _next = [];

    /// <summary>Returns the default value if there are no cards.</summary>
    public T? Deal()
    {
        if (_next.Count == 0)
            foreach (var one in cards.GetRandom(cards.Count))
                _next.Enqueue(one);
        if (!_next.TryDequeue(out var card))
            return default;
        _next.Enqueue(card);
        return card;
    }

    /// <summary>The next card begins another order.</summary>
    public void Shuffle() => _next.Clear();
}
