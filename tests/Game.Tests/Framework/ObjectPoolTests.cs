/*
 * Checks two object pools of fixed size: the order in which objects go out, what happens to wrong
 * returns, and what a smaller size releases. Objects are numbered or lettered in the order they
 * are made, so the results show which one was handed out.
 */
using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class ObjectPoolTests
{
    private readonly ObjectPool<string> _pool;

    public ObjectPoolTests()
    {
        int made = 0;
        // Letters beyond c would show that the pool made more than its three objects.
        _pool = new ObjectPool<string>(3, () => "abcdef"[made++].ToString());
    }

    [Fact]
    public void The_object_that_has_been_free_longest_goes_out_first_and_an_empty_pool_gives_none()
    {
        Assert.Equal("a b c none", Take(4));

        _pool.Free("b");
        _pool.Free("a");
        // A second return of the same object and the return of a stranger must both be ignored, or
        // the next round would hand out more than b and a.
        _pool.Free("a");
        _pool.Free("stranger");

        Assert.Equal("b a none", Take(3));
    }

    [Fact]
    public void A_smaller_pool_releases_what_is_free_and_then_what_went_out_last()
    {
        var released = new List<Item>();
        int made = 0;
        var pool = new ObjectPoolFF<Item>(4, () => new Item(made++), released.Add);
        Item[] items = [pool.Allocate()!, pool.Allocate()!, pool.Allocate()!];
        // Two objects have to go: number 3, the only free one, then number 2, which went out last.
        pool.Size = 2;
        Assert.Equal([3, 2], released.Select(static item => item.Number));

        pool.FreeSome(static item => item.Number == 1);
        Assert.Equal([items[0]], pool.Active);
        pool.FreeAll();
        // Already free, so the counts stay. Number 1 was freed before number 0 and goes out first.
        pool.Free(items[0]);
        Assert.Equal((2, 0), (pool.FreeCount, pool.Out));
        Assert.Equal(items[1], pool.Allocate());
    }

    [Fact]
    public void A_pool_that_makes_nothing_still_counts_its_places()
    {
        var pool = new ObjectPool<string>(2);
        // The tuple is read from left to right, so Out is taken after three requests, of which the
        // third finds no place.
        Assert.Equal((null, null, null, 2), (pool.Allocate(), pool.Allocate(), pool.Allocate(), pool.Out));
        // This call and the next one give back one place between them.
        pool.Free(null);
        pool.FreeOldest(1);
        Assert.Equal((1, 1), (pool.FreeCount, pool.Out));
    }

    private sealed class Item : IObjectPoolFFItem<Item>
    {
        /// <summary>
        /// The node is made with the item itself, so the pool can reach the item's place in a list
        /// without a search.
        /// </summary>
        public Item(int number) => (Number, ObjectPoolListNode) = (number, new LinkedListNode<Item>(this));

        public int Number { get; }

        public LinkedListNode<Item> ObjectPoolListNode { get; }
    }

    private string Take(int count) => string.Join(' ', Enumerable.Range(0, count).Select(_ => _pool.Allocate() ?? "none"));
}
