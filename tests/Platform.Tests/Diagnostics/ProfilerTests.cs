/*
 * Checks how the profiler sorts measured time into nested parts, and what it reports of a frame.
 * Sections are opened with Profiler.Measure and closed by disposing what it returns, while
 * Profiler.Split ends one step of a section and begins the next. Profiler.Frame gives the parts as
 * objects and Profiler.Dump gives them as indented text. Measuring starts with IsOn, and a frame
 * of the headless host ends what was collected so far.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Diagnostics;

public sealed class ProfilerTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_slow_class_is_found_in_the_part_that_runs_it()
    {
        new SceneObject("Slow").Add<Slow>();
        _host.Frame();
        // While the profiler is off, a frame leaves no parts behind.
        Assert.Empty(Profiler.Frame.Parts);

        Profiler.IsOn = true;
        _host.Frame();
        _host.Frame();
        var objects = Profiler.Frame.Parts.Single(static part => part.Name == "Objects");
        var slow = objects.Parts.Single(static part => part.Name == nameof(Slow));
        // Slow sleeps twice a frame, so its part takes at least 4 ms, and a part can't take longer
        // than the one around it.
        Assert.InRange(slow.LastMilliseconds, 2 * Slow.Milliseconds, objects.LastMilliseconds);
        Assert.InRange(objects.LastMilliseconds, 0, Profiler.Frame.LastMilliseconds);
        // Two naps a frame still give a count of 1, for the class as for the whole frame. The part
        // around it keeps no counts of its own.
        Assert.Equal((1, 1, 0), (slow.Counts["naps"], Profiler.Frame.CountOf("naps"), objects.Counts.Count));
        // The time of a single run: it holds one nap, and the other nap of the frame must be
        // missing from it.
        Assert.InRange(slow.MillisecondsOfRun, Slow.Milliseconds, slow.LastMilliseconds - Slow.Milliseconds);
        Assert.Matches(@"^root:\d+\.\d\dms\n", Profiler.Dump());
        Assert.Matches(@"\n    Slow:\d+\.\d\dms\n      naps:1\n", Profiler.Dump());

        Profiler.IsOn = false;
        // Measure can be used while the profiler is off; it then leaves no part.
        using (Profiler.Measure("Nobody measures"))
            _host.Frame();
        Assert.DoesNotContain(Profiler.Frame.Parts, static part => part.Name == "Nobody measures");
    }

    [Fact]
    public void Steps_follow_each_other_within_their_section()
    {
        Profiler.IsOn = true;
        // A split outside a section belongs to nothing and must leave no part.
        Profiler.Split("Nobody's");
        using (Profiler.Measure("Meal", firstStep: "Soup"))
            Profiler.Split("Cake");
        using (Profiler.Measure("Walk")) { }
        var meal = Profiler.Frame.Parts.First();
        Assert.Equal(["Meal", "Walk"], Profiler.Frame.Parts.Select(static part => part.Name));
        Assert.Equal(["Soup", "Cake"], meal.Parts.Select(static part => part.Name));
    }

    [Fact]
    public void Only_what_ran_in_the_last_frame_is_told_and_a_section_that_stayed_open_is_closed()
    {
        Profiler.IsOn = true;
        _host.Frame();
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        using (Profiler.Measure("Work", firstStep: "First", isLogged: true))
            Profiler.Split("Second");
        // A logged section writes a line for itself and one for each step, indented by two spaces.
        Assert.Equal(["Work", "  First", "  Second"], written.Select(static line => line.Split(':')[0]));

        // The result is dropped undisposed, so the section is still open when the frame ends.
        _ = Profiler.Measure("Open");
        _host.Frame();
        Assert.Equal("[DebugProfiler] Finalize error", written[^1]);
        Assert.Contains("\n  Open:", Profiler.Dump());
        _host.Frame();
        // Three lines from the logged section and one about the open one. The second frame must
        // not complain again.
        Assert.Equal(4, written.Count);
        Assert.DoesNotContain("Open", Profiler.Dump());
    }

    [Fact]
    public void Sections_are_told_in_the_order_of_their_frame()
    {
        Profiler.IsOn = true;
        RunFrame("Breakfast", "Lunch");
        RunFrame("Lunch", "Breakfast", "Lunch");
        // Lunch came first in the last frame, though Breakfast did in the frame before. The
        // pattern reaches to the end of the text, so the second Lunch must have joined the first
        // and not follow Breakfast.
        Assert.Matches(@"\n  Lunch:.*\n  Breakfast:.*\n$", Profiler.Dump());

        void RunFrame(params string[] sections)
        {
            foreach (string section in sections)
                using (Profiler.Measure(section)) { }
            _host.Frame();
        }
    }

    [Fact]
    public void A_section_ends_also_when_its_work_fails()
    {
        Profiler.IsOn = true;
        Assert.Throws<InvalidOperationException>(Fail);
        using (Profiler.Measure("Next")) { }
        // Next stands directly below the frame, which it could not if Failing were still open
        // around it.
        Assert.Contains(Profiler.Frame.Parts, static part => part.Name == "Next");

        static void Fail()
        {
            using (Profiler.Measure("Failing"))
                throw new InvalidOperationException();
        }
    }

    /// <summary>A component that sleeps twice a frame.</summary>
    private sealed class Slow : Component
    {
        /// <summary>
        /// Both the length of a nap and the measure for the bounds that the test expects.
        /// </summary>
        public const int Milliseconds = 2;

        protected override void OnUpdate() => Nap();

        protected override void OnLateUpdate() => Nap();

        private static void Nap()
        {
            Thread.Sleep(Milliseconds);
            Profiler.Count("naps", 1);
        }
    }
}
