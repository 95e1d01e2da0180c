/*
 * Checks the random picks, the shuffling, the list helpers and the card deck of the game's
 * collections. Most tests draw many times and compare the sorted results, so they hold rules about
 * which elements may come up without depending on a particular order.
 */
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class CollectionTests
{
    /// <summary>
    /// A fixed seed makes the draws the same in each run; 200 picks would otherwise miss an element
    /// once in a great while.
    /// </summary>
    public CollectionTests() => SharedRandom.Seed(1);

    [Fact]
    public void A_pick_among_matches_reaches_each_of_them_and_nothing_else()
    {
        int[] list = [1, 2, 3, 4, 5];
        var picked = Enumerable.Range(0, 200).Select(_ => list.GetRandom(item => item % 2 == 1)).ToHashSet();

        Assert.Equal([1, 3, 5], picked.Order());
        // Without a match the default of the element type comes back, here 0, and no exception is
        // thrown.
        Assert.Equal(0, list.GetRandom(item => item > 5));
        Assert.Equal(0, new[] { 7 }.GetRandomExcept(7));
        Assert.Equal([1, 3], Enumerable.Range(0, 100).Select(static _ => new[] { 1, 2, 3 }.GetRandomExcept(2)).Distinct().Order());
    }

    [Fact]
    public void Shuffling_moves_every_element()
    {
        int[] list = [.. Enumerable.Range(0, 20)];
        list.Shuffle();

        // Stronger than a usual shuffle, which may leave an element where it was: here no index
        // may keep its own number.
        Assert.All(list.Index(), entry => Assert.NotEqual(entry.Index, entry.Item));
        Assert.Equal(Enumerable.Range(0, 20), list.Order());
    }

    [Fact]
    public void Several_picks_repeat_only_after_all_had_their_turn()
    {
        int[] picks = new[] { 1, 2, 3 }.GetRandom(8);

        Assert.Equal([1, 2, 3], picks[..3].Order());
        Assert.Equal([1, 2, 3], picks[3..6].Order());
        // Eight picks from three are two full rounds and a rest of two, and the rest may not
        // repeat itself either.
        Assert.Equal(2, picks[6..].Distinct().Count());
        Assert.Equal([0, 0], Array.Empty<int>().GetRandom(2));
    }

    [Fact]
    public void Who_hears_of_a_changed_count_finds_the_element_there()
    {
        List<string> list = ["a"];
        var told = new List<string>();
        // Growing from 1 to 2 tells of index 1 before and after the addition, with counts 1 and 2.
        // Shrinking back tells of it while it is still there and once it is gone, with counts 2
        // and 1.
        foreach (int count in (int[])[2, 1])
            list.SetCount(
                count,
                "new",
                index => Tell("before", index),
                index => Tell("added", index),
                index => Tell("leaves", index),
                index => Tell("gone", index)
            );

        Assert.Equal(["before 1: 1", "added 1: 2", "leaves 1: 2", "gone 1: 1"], told);
        Assert.Equal(["a"], list);

        void Tell(string what, int index) => told.Add($"{what} {index}: {list.Count}");
    }

    [Fact]
    public void A_list_to_be_read_shows_what_it_wraps_now_and_refuses_changes()
    {
        List<int> list = [1];
        // The wrapper holds a function, not the list, so it follows the variable to the new list
        // assigned below.
        IList<int> view = new ReadOnlyListWrapper<int>(() => list);
        list = [2, 3];

        Assert.Equal([2, 3], view);
        Assert.Equal("Cannot set item in readonly list", Assert.Throws<NotImplementedException>(() => view[0] = 1).Message);
        Assert.Throws<NotImplementedException>(view.Clear);
    }

    [Fact]
    public void A_deck_deals_no_card_again_before_all_others()
    {
        var deck = new Deck<int>([1, 2, 3, 4, 5]);
        var dealt = Enumerable.Range(0, 40).Select(_ => deck.Deal()).ToArray();
        // Every run of five must hold all cards, also across the end of a round. Neighbouring runs
        // share four cards, so card i + 5 has to equal card i and the first order repeats.
        for (int i = 0; i + 5 <= dealt.Length; i++)
            Assert.Equal([1, 2, 3, 4, 5], dealt[i..(i + 5)].Order());
        Assert.Null(new Deck<string>([]).Deal());
    }
}
