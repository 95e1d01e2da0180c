/*
 * Checks how AnalyticsSystems hands recorded events to the systems connected to it, and what a
 * RecordedEvent makes of its data. Tell sends a numbered Sample, frames of the headless host let
 * waiting events go out, and Listener writes down the values that reached it. AnalyticsSystems is
 * static, so the tests share it. Each test therefore gets a host of its own, which Dispose ends.
 * The last two tests look at a RecordedEvent directly, without any system.
 */
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Statistics;

public sealed class AnalyticsSystemsTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Events 1 and 2 are told before the listener is ready, so nothing may be heard until GetReady
    /// runs. It then gets event 1 at once, with the global value that was set only after the event
    /// was told. Event 3 overtakes event 2, which was still waiting: the order is 1, 3, 2.
    /// </summary>
    [Fact]
    public void A_system_that_takes_a_while_hears_of_the_beginning_step_by_step()
    {
        Tell(1);
        var slow = new Listener { IsSlow = true };
        AnalyticsSystems.Connect(slow);
        Tell(2);
        AnalyticsSystems.SetGlobalData("Spender", true);
        _host.Frame();
        Assert.Empty(slow.Heard);

        slow.GetReady();
        Assert.Equal(["Step=1 Spender=True"], slow.Heard);
        Tell(3);
        _host.Frame();
        Assert.Equal(["Step=1 Spender=True", "Step=3 Spender=True", "Step=2 Spender=True"], slow.Heard);
    }

    /// <summary>
    /// Event 3 names its receiver, so the main system must not hear it. Events 1 and 2 name none,
    /// so the system that is not main must not hear them.
    /// </summary>
    [Fact]
    public void A_system_that_stands_aside_hears_only_what_is_meant_for_it_alone()
    {
        Tell(1);
        var (main, aside) = (new Listener(), new Listener());
        AnalyticsSystems.Connect(main);
        AnalyticsSystems.Connect(aside, isMain: false);
        Tell(2);
        Tell(3, aside);
        _host.Frame();
        Assert.Equal(["Step=1", "Step=2"], main.Heard);
        Assert.Equal(["Step=3"], aside.Heard);
    }

    [Fact]
    public void A_system_that_is_connected_twice_hears_each_event_once()
    {
        var listener = new Listener();
        AnalyticsSystems.Connect(listener);
        AnalyticsSystems.Connect(listener);
        _host.Frame();
        Tell(1);
        Assert.Equal(["Step=1"], listener.Heard);
    }

    /// <summary>
    /// The user type is set before the restart and must still be known after it. Single also fails
    /// if an event has no such value, or has it twice.
    /// </summary>
    [Fact]
    public void Where_the_player_came_from_is_told_with_each_event_once_a_service_knows()
    {
        Assert.Equal("", UserTypeOfNext());
        GameEvents.UserType = "Organic";
        _host.Restart();
        Assert.Equal("Organic", UserTypeOfNext());

        object? UserTypeOfNext()
        {
            var listener = new Listener();
            AnalyticsSystems.Connect(listener);
            GameEvents.Record(new Sample(1));
            _host.Frame();
            return listener.Last!.Values.Single(static value => value.Key == "userType").Value;
        }
    }

    /// <summary>
    /// Step goes from 1 to 2 and gameTime from 5 to 7, each without a second entry. Ordinal order
    /// puts "Step" before "configID", because capitals come first.
    /// </summary>
    [Fact]
    public void Data_of_all_events_replaces_whatever_has_the_same_name()
    {
        var told = new RecordedEvent(new Sample(1), default, 5, null)
        {
            GlobalData = new Dictionary<string, object> { ["Step"] = 2, ["gameTime"] = 7 },
        };
        Assert.Equal(
            ["Step=2", "configID=", "gameTime=7", "userType="],
            told.Values.Select(static value => $"{value.Key}={value.Value}").Order(StringComparer.Ordinal)
        );
    }

    /// <summary>
    /// An event without parts of its own counts under its name. Otherwise the parts are joined by a
    /// colon and spaces become underscores. The second part is cut from 24 characters to 16, which
    /// is logged as an error with the whole name.
    /// </summary>
    [Fact]
    public void Names_are_counted_by_their_parts()
    {
        Assert.Equal(["Sample"], new RecordedEvent(new Sample(1), default, 0, null).CountedNames);
        Assert.Equal(["Step:1", "Step:A_long_name_that"], new RecordedEvent(new CountedSample(), default, 0, null).CountedNames);
        Assert.Contains("A_long_name_that_goes_on", Assert.Single(_host.Errors));
    }

    private static void Tell(int step, IAnalyticsSystem? specificSystem = null) =>
        AnalyticsSystems.CustomEvent(new RecordedEvent(new Sample(step), default, 0, null), specificSystem);

    private sealed class Listener : IAnalyticsSystem
    {
        public bool IsSlow { get; init; }

        /// <summary>
        /// Does nothing until Initialise has stored the callback here. A slow listener leaves it to
        /// the test to call it.
        /// </summary>
        public Action GetReady { get; private set; } = static () => { };

        public List<string> Heard { get; } = [];

        public RecordedEvent? Last { get; private set; }

        public string Name => "Listener";

        public GlobalDataHandling GlobalDataHandling => GlobalDataHandling.None;

        public void Initialise(Action onComplete)
        {
            GetReady = onComplete;
            if (!IsSlow)
                onComplete();
        }

        public bool CustomEvent(RecordedEvent happened)
        {
            // Last keeps the whole event, while Heard takes only two keys, so that values such as
            // gameTime don't disturb the comparisons.
            Last = happened;
            Heard.Add(
                string.Join(
                    ' ',
                    happened
                        .Values.Where(static value => value.Key is "Step" or "Spender")
                        .Select(static value => $"{value.Key}={value.Value}")
                )
            );
            return true;
        }
    }

    private sealed record Sample(int Step) : GameEvent;

    private sealed record CountedSample : GameEvent
    {
        internal override string[][] CountedAs =>
            [
                ["Step", "1"],
                ["Step", "A long name that goes on"],
            ];
    }
}
