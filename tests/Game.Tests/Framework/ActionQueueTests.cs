using Quennarvolt.Game.Framework.Jobs;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class ActionQueueTests
{
    private readonly ActionQueue _queue = new();
    private readonly List<string> _started = [];

    [Fact]
    public void Actions_start_in_their_order_as_many_as_are_allowed()
    {
        var first = Add("first");
        Add("second");
        Add("third", QueuePlace.Next);
        _queue.Start(2);
        Assert.Equal(["third", "first"], _started);

        Add("fourth", QueuePlace.Now);
        _queue.Start(2);
        first.End();
        first.End();
        _queue.Start(3);
        Assert.Equal(["third", "first", "fourth", "second"], _started);
    }

    [Fact]
    public void The_end_of_all_is_told_once_and_what_is_added_then_stays()
    {
        int ends = 0;
        _queue.AllEnded += () =>
        {
            if (++ends == 1)
                Add("again");
        };
        Add("kept", group: "group");
        Add("cancelled", group: "group");
        _queue.Start(1);
        Assert.False(_queue.HaveAllEnded("group"));
        _queue.Cancel("group");
        Assert.True(_queue.HaveAllEnded("group"));
        _queue.Start(1);
        Assert.Equal(["kept", "again"], _started);
        Assert.Equal(1, ends);
    }

    private QueuedAction Add(string name, QueuePlace place = QueuePlace.Last, object? group = null) => _queue.Add(_ => _started.Add(name), place, group);
}
