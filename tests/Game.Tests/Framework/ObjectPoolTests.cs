using Quennarvolt.Game.Framework.Pools;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class ObjectPoolTests
{
    private readonly ObjectPool<string> _pool;
    private readonly List<string> _released = [];

    public ObjectPoolTests()
    {
        int made = 0;
        _pool = new ObjectPool<string>(3, () => "abcdef"[made++].ToString(), _released.Add);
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

    [Fact]
    public void Objects_may_be_taken_back_while_walking()
    {
        _pool.Allocate();
        _pool.Allocate();
        var walked = new List<string>();
        foreach (string active in _pool.ActiveObjects)
        {
            walked.Add(active);
            _pool.Free(active);
        }

        Assert.Equal(["a", "b"], walked);
        Assert.Equal(3, _pool.FreeCount);
    }

    [Fact]
    public void Shrinking_releases_free_objects_before_those_in_use()
    {
        _pool.Allocate();
        _pool.Allocate();
        _pool.Size = 1;

        Assert.Equal(["c", "b"], _released);
        Assert.Equal(1, _pool.ActiveCount);
    }

    private string Take(int count) => string.Join(' ', Enumerable.Range(0, count).Select(_ => _pool.Allocate() ?? "none"));
}
