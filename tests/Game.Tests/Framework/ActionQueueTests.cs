/*
 * Checks the order in which a queue starts its actions, how many it lets run and when it counts
 * them as ended. The constructor writes the queue's events into one list: a name for a start, the
 * name after a slash for an end, and "all" when nothing is left. Tests compare that list, so they
 * fix the order of events as well as their number. Long actions stay active until End or a
 * cancellation, while short ones end on return.
 */
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class ActionQueueTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });
    private readonly ActionQueue _queue = new("Test");
    private readonly List<string> _heard = [];

    public ActionQueueTests()
    {
        _queue.Started += action => _heard.Add(action.Name);
        _queue.Ended += action => _heard.Add($"/{action.Name}");
        _queue.AllEnded += () => _heard.Add("all");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Long_actions_start_in_their_order_as_many_as_are_allowed()
    {
        var first = AddLong("first");
        AddLong("second");
        // Next puts "third" ahead of the two that already wait, so Start(2) takes "third" and
        // "first" and leaves "second".
        AddLong("third", QueuePlace.Next);
        _queue.Start(2);
        Assert.Equal(["third", "first"], _heard);

        // Now goes past the limit: "fourth" starts although two are active. After the end of
        // "first" two remain, so Start(3) has room for "second".
        AddLong("fourth", QueuePlace.Now);
        _queue.Start(2);
        first.End();
        _queue.Start(3);
        Assert.Equal(["third", "first", "fourth", "/first", "second"], _heard);
    }

    [Fact]
    public void Short_actions_are_over_when_they_return_even_if_they_fail()
    {
        _queue.Add(() => _heard.Add("!"), "short");
        _queue.Add(static () => throw new InvalidOperationException("on purpose"), "failing");
        _queue.Start(1);
        // A limit of 1 lets one action run in this call, even though it is already over when it
        // returns.
        Assert.Equal(["short", "!", "/short"], _heard);

        _queue.Start();
        // The exception does not reach the caller of Start; it is logged by the host, and the
        // action ends like any other.
        Assert.Equal(["failing", "/failing", "all"], _heard[3..]);
        Assert.Empty(_queue.Actions);
        Assert.Contains("on purpose", Assert.Single(_host.Errors));
    }

    [Fact]
    public void What_is_added_when_all_have_ended_stays()
    {
        _queue.AllEnded += () =>
        {
            // The constructor's handler was added earlier and runs first, so "all" is already in
            // the list here. A count of 1 limits the addition to the first time.
            if (_heard.Count(static word => word == "all") == 1)
                AddLong("again");
        };
        // Ending an action that has not started is reported and leaves it waiting, so it can still
        // be started and ended below.
        AddLong("first").End();
        Assert.Contains("Unexpected action state: Waiting", Assert.Single(_host.Errors));

        _queue.Start();
        _queue.Actions[0].End();
        Assert.Equal("again", Assert.Single(_queue.Actions).Name);
    }

    [Theory]
    [InlineData(ActionRemovePolicy.OnAllEnded, 3)]
    [InlineData(ActionRemovePolicy.OnOneEnded, 1)]
    [InlineData(ActionRemovePolicy.Unmanaged, 3)]
    public void A_cancelled_group_counts_as_ended_and_is_skipped(ActionRemovePolicy policy, int kept)
    {
        _queue.RemovePolicy = policy;
        AddLong("running", group: "group");
        AddLong("waiting", group: "group");
        AddLong("other");
        _queue.Start(1);
        Assert.False(_queue.HaveAllEnded("group"));

        _queue.CancelGroup("group");
        Assert.True(_queue.HaveAllEnded("group"));
        // Two of the three are over by now. OnOneEnded drops them at once, while OnAllEnded keeps
        // them because "other" still waits.
        Assert.Equal(kept, _queue.Actions.Count);

        _queue.Start();
        // "/waiting" stands without a "waiting" before it: an action cancelled before its turn is
        // told as ended but never as started.
        Assert.Equal(["running", "/running", "/waiting", "other"], _heard);
    }

    [Fact]
    public void All_have_ended_once_when_a_group_is_cancelled_of_which_some_were_over()
    {
        AddLong("running", group: "group");
        _queue.Add(static () => { }, "short", group: "group");
        _queue.Start();
        _queue.CancelGroup("group");
        // "short" was over before the cancellation and must not end twice, or "all" would come too
        // early or more than once.
        Assert.Equal(["running", "short", "/short", "/running", "all"], _heard);
    }

    [Fact]
    public void An_action_that_is_cancelled_as_it_starts_does_nothing()
    {
        // Runs after the constructor's handler, so the start is logged before the cancellation;
        // the missing "!" shows that the body was skipped.
        _queue.Started += static action => action.Cancel();
        _queue.Add(() => _heard.Add("!"), "short");
        _queue.Start();
        Assert.Equal(["short", "/short", "all"], _heard);
        Assert.Empty(_host.Errors);
    }

    [Fact]
    public void An_action_may_reset_its_queue()
    {
        _queue.Add(_queue.Reset);
        _queue.Start();
        Assert.Equal((0, true), (_queue.ActiveCount, _queue.HaveAllEnded()));
        AddLong("first");
        AddLong("second");
        _queue.Start(1);
        // The action returned after its own queue had been reset. If that return lowered the count
        // below zero, Start(1) would let both actions run.
        Assert.Equal(1, _queue.ActiveCount);
    }

    /// <summary>
    /// The body does nothing, so the test alone decides when the action ends.
    /// </summary>
    private QueuedAction AddLong(string name, QueuePlace place = QueuePlace.Last, object? group = null) =>
        _queue.AddLong(static _ => { }, name, place, group);
}
