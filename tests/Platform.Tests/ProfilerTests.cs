/*
 * Runs frames in a HeadlessHost and reads what the static Profiler has measured in them. The
 * component Slow sleeps and counts in both of its updates, which gives a known least time and
 * count per frame. Sections are nested: a class is a part of "Objects", and that is a part of the
 * frame.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests;

public sealed class ProfilerTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_slow_class_is_found_in_the_part_that_runs_it()
    {
        new SceneObject("Slow").Add<Slow>();
        _host.Frame();
        Assert.Empty(Profiler.Frame.Parts);

        Profiler.IsOn = true;
        _host.Frame();
        _host.Frame();
        var objects = Profiler.Frame.Parts.Single(static part => part.Name == "Objects");
        var slow = objects.Parts.Single(static part => part.Name == nameof(Slow));
        // Two naps of 2 milliseconds make at least 4, and no part can take longer than the one
        // around it.
        Assert.InRange(slow.LastMilliseconds, 2 * Slow.Milliseconds, objects.LastMilliseconds);
        Assert.InRange(objects.LastMilliseconds, 0, Profiler.Frame.LastMilliseconds);
        // Two frames have napped four times, but the count is that of a single frame.
        Assert.Equal(2, Profiler.LastCounts["naps"]);

        Profiler.IsOn = false;
        using (Profiler.Measure("Nobody measures"))
            _host.Frame();
        Assert.DoesNotContain(Profiler.Frame.Parts, static part => part.Name == "Nobody measures");
    }

    [Fact]
    public void A_section_ends_also_when_its_work_fails()
    {
        Profiler.IsOn = true;
        Assert.Throws<InvalidOperationException>(Fail);
        // If the failed section were still open, "Next" would end up inside it and not directly in
        // the frame.
        using (Profiler.Measure("Next")) { }
        Assert.Contains(Profiler.Frame.Parts, static part => part.Name == "Next");

        static void Fail()
        {
            using (Profiler.Measure("Failing"))
                throw new InvalidOperationException();
        }
    }

    /// <summary>Naps twice a frame.</summary>
    private sealed class Slow : Component
    {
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
