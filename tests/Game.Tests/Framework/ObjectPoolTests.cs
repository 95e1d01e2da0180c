using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class ObjectPoolTests
{
    private readonly ObjectPool<string> _pool;

    public ObjectPoolTests()
    {
        int made = 0;
        _pool = new ObjectPool<string>(3, () => "abcdef"[made++].ToString());
    }

    [Fact]
    public void The_object_that_has_been_free_longest_goes_out_first_and_an_empty_pool_gives_none()
    {
        Assert.Equal("a b c none", Take(4));

        _pool.Free("b");
        _pool.Free("a");
        _pool.Free("a");
        _pool.Free("stranger");

        Assert.Equal("b a none", Take(3));
    }

    private string Take(int count) => string.Join(' ', Enumerable.Range(0, count).Select(_ => _pool.Allocate() ?? "none"));
}
