/*
 * Checks events with handlers that are heard once, and a counter that joins overlapping jobs into
 * one batch.
 */
using Quennarvolt.Game.Framework.Jobs;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class EventTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Who_waits_for_the_next_time_hears_of_it_last_and_once()
    {
        var raised = new AutoEvent<int, string>();
        // Added before the permanent handler but heard after it. Again adds itself anew while it
        // runs, and that addition waits for the next Raise.
        raised.AddNext(Again);
        raised.Add((number, text) => _heard.Add($"always {number}{text}"));
        raised.Raise(1, "a");
        raised.Raise(2, "b");
        Assert.Equal(["always 1a", "next 1", "always 2b", "next 2"], _heard);

        raised.RemoveNext(Again);
        // The permanent handler is still there, so IsAwaited speaks only of those waiting for the
        // next time.
        Assert.False(raised.IsAwaited);

        void Again(int number, string text)
        {
            _heard.Add($"next {number}");
            raised.AddNext(Again);
        }
    }

    [Fact]
    public void No_handler_is_lost_when_several_threads_add_theirs()
    {
        var raised = new AutoEvent();
        int heard = 0;
        // Only the adding is parallel. The increments run later inside the single Raise, so they
        // need no lock.
        Parallel.For(0, 1000, _ => raised.AddNext(() => heard++));
        raised.Raise();
        Assert.Equal(1000, heard);
    }

    [Fact]
    public void A_batch_begins_with_its_first_unit_and_ends_with_its_last()
    {
        var counter = new JobCounter(() => _heard.Add("begin"), () => _heard.Add("end"));
        // An end without a beginning must leave the counter at zero, or the next job would not
        // open a batch.
        counter.EndJob();
        counter.BeginJob(() => _heard.Add("first"));
        counter.BeginJob(() => _heard.Add("second"));
        counter.EndJob();
        Assert.Equal(["begin"], _heard);

        counter.EndJob();
        counter.BeginJob();
        counter.EndJob();
        // The actions handed to BeginJob run when the last open job ends, in their order and
        // before "end".
        Assert.Equal(["begin", "first", "second", "end", "begin", "end"], _heard);
    }
}
