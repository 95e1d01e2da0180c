/*
 * Checks how routines run, wait and end. A routine is an iterator handed to StartRoutine on a
 * component: each yield names what it waits for, and Host.Frame or Host.Advance moves it on. The
 * steps write into _notes, which is apart from Recorder's static list, and most tests compare the
 * order found there.
 */
using System.Collections;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Objects;

public sealed class RoutineTests : PlatformTest
{
    private readonly List<string> _notes = [];

    [Fact]
    public void A_routine_starts_inside_the_call_and_goes_on_after_the_updates()
    {
        var a = NewRecorder("a");
        a.On["Update"] = _ => _notes.Add("update");
        a.On["LateUpdate"] = _ => _notes.Add("late");
        IEnumerator Steps()
        {
            _notes.Add("1");
            yield return null;
            _notes.Add("2");
            yield return Wait.EndOfFrame;
            _notes.Add("3");
            yield return Wait.UnscaledSeconds(0);
            _notes.Add("4");
        }
        // The first step runs inside this call. null goes on after the updates, EndOfFrame after
        // the late updates, and a wait of 0 seconds still lasts until the next frame, so frame one
        // gives "update 2 late 3".
        var routine = a.StartRoutine(Steps());
        Host.Frame();
        Host.Frame();
        Assert.Equal("1 update 2 late 3 update 4 late", string.Join(" ", _notes));
        Assert.True(routine.IsOver);
    }

    [Fact]
    public void A_routine_can_wait_for_time_conditions_other_routines_and_inner_steps()
    {
        var a = NewRecorder("a");
        var b = NewRecorder("b");
        bool isOpen = false;
        IEnumerator Inner()
        {
            yield return Wait.Seconds(0.1);
            _notes.Add($"inner {Clock.Frame}");
        }
        IEnumerator Other()
        {
            yield return Wait.For(() => isOpen);
            yield return Inner();
        }
        IEnumerator Steps()
        {
            yield return b.StartRoutine(Other());
            _notes.Add("done");
        }
        a.StartRoutine(Steps());
        Host.Advance(0.5);
        Assert.Empty(_notes);
        isOpen = true;
        // At half speed the 0.1 seconds of Inner take 0.2 unscaled seconds: 0.15 is too short, and
        // 0.1 more is enough.
        Clock.RequestTimeScale(this, 0.5f);
        Host.Advance(0.15);
        Assert.Empty(_notes);
        Host.Advance(0.1);
        Assert.Equal("done", _notes[^1]);
    }

    /// <summary>Whoever waits for a routine must wake up however it ends.</summary>
    [Theory]
    [InlineData("stop")]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    [InlineData("fail")]
    [InlineData("failing condition")]
    public void A_routine_that_is_cut_short_cleans_up_and_wakes_who_waits(string how)
    {
        var a = NewRecorder("a");
        IEnumerator Steps()
        {
            try
            {
                yield return null;
                if (how == "fail")
                    throw new InvalidOperationException("no");
                // In the last case the condition throws, not the routine's own code, and the
                // finally block must run all the same. Otherwise the wait has no end of its own
                // and lasts until the routine is cut short.
                yield return Wait.While(() => how == "failing condition" ? throw new InvalidOperationException("no") : true);
            }
            finally
            {
                _notes.Add("clean");
            }
        }
        IEnumerator Waiting(Routine other)
        {
            yield return other;
            _notes.Add("awake");
        }
        var routine = a.StartRoutine(Steps());
        NewRecorder("b").StartRoutine(Waiting(routine));
        Host.Frame();
        if (how == "stop")
            routine.Stop();
        if (how == "deactivate")
            a.Object.SetActive(false);
        if (how == "destroy")
            a.Object.Destroy();
        Host.Frame();
        // Switching the object on again must not revive the routine, so "clean" is noted once.
        a.Object.SetActive(true);
        Host.Frame();
        Assert.Equal(["clean", "awake"], _notes);
        // Both "fail" and "failing condition" start this way and log one error each; the other
        // endings log none.
        Assert.Equal(how.StartsWith("fail") ? 1 : 0, Host.Errors.Count());
    }

    [Fact]
    public void When_the_program_ends_routines_still_find_all_objects()
    {
        var (a, b) = (NewRecorder("a"), NewRecorder("b"));
        var found = new List<bool>();
        // Each routine looks for the other's component in its finally block. If Quit destroyed one
        // object before ending both routines, one of them would add false.
        a.StartRoutine(Watch(b));
        b.StartRoutine(Watch(a));
        Host.Frame();
        Host.Quit();
        Assert.Equal([true, true], found);

        IEnumerator Watch(Component other)
        {
            try
            {
                yield return Wait.While(static () => true);
            }
            finally
            {
                found.Add(other);
            }
        }
    }

    [Fact]
    public void Disabling_a_component_leaves_its_routines_and_an_inactive_object_starts_none()
    {
        var a = NewRecorder("a");
        IEnumerator Steps()
        {
            yield return null;
            _notes.Add("on");
        }
        a.StartRoutine(Steps());
        a.IsEnabled = false;
        Host.Frame();
        Assert.Equal(["on"], _notes);
        a.Object.SetActive(false);
        Assert.True(a.StartRoutine(Steps()).IsOver);
    }
}
