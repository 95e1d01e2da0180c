/*
 * Checks tweens on a headless host, and the easing curves by themselves. Start runs a tween that
 * belongs to _target, collects each value in _values and counts completions, so a test can see
 * what was reported and whether the tween came to its end. Tweens move only while the host
 * advances, except for one without a duration, which is over when the call returns.
 */
using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly List<float> _values = [];
    private readonly SceneObject _target = new("target");
    private int _completions;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_tween_starts_with_its_start_ends_with_exactly_its_end_and_completes_once()
    {
        Start(from: 2, to: 3, duration: 0.1f);
        _host.Advance(0.3);

        Assert.Equal(2, _values[0]);
        Assert.Equal(3, _values[^1]);
        // The values equal their own sorted order, so the tween never runs backwards.
        Assert.Equal(_values.Order(), _values);
        Assert.Equal(1, _completions);
    }

    [Fact]
    public void Nothing_is_left_to_wait_for_when_there_is_no_duration()
    {
        Assert.True(Start(0, 1, duration: 0).IsOver);
        Assert.Equal([1], _values);
        Assert.Equal(1, _completions);
    }

    [Theory]
    [InlineData("cancelled")]
    [InlineData("switched off")]
    [InlineData("destroyed")]
    public void A_tween_that_is_cut_short_neither_ends_nor_completes_but_wakes_who_waits_for_it(string how)
    {
        var token = new Tweening.CancellationToken();
        var tween = Start(0, 1, 0.5f, token);
        var waiting = LastingRoutines.Instance.StartRoutine(WaitFor(tween));
        // This is 0.05 of the 0.5 seconds, so the tween has begun but is far from its end when it
        // is cut short.
        _host.Advance(3 / 60.0);

        switch (how)
        {
            case "cancelled":
                token.Cancel();
                break;
            case "switched off":
                _target.SetActive(false);
                break;
            default:
                _target.Destroy();
                break;
        }
        _host.Advance(3 / 60.0);

        Assert.True(waiting.IsOver);
        // A whole second would be enough to finish the tween, so a last value below 0.5 shows that
        // it has really stopped.
        _host.Advance(1);
        Assert.True(_values[^1] < 0.5f);
        Assert.Equal(0, _completions);
    }

    [Fact]
    public void A_cancelled_token_serves_the_next_tween_without_reviving_the_old_one()
    {
        var token = new Tweening.CancellationToken();
        var old = Start(0, 1, 0.5f, token);
        _host.Advance(3 / 60.0);
        token.Cancel();
        // Only values from here on count: one from the old tween would lie between 0 and 1,
        // outside the range of the new one.
        _values.Clear();

        Start(5, 6, 0.5f, token);
        _host.Advance(1);

        Assert.True(old.IsOver);
        Assert.All(_values, value => Assert.InRange(value, 5, 6));
        Assert.Equal(1, _completions);
    }

    [Fact]
    public void A_running_tween_allocates_nothing()
    {
        float value = 0;
        Tweening.Tween(0, 1, 1000, next => value = next);
        // The first stretch lets one-time allocations happen before the measurement. The tween
        // lasts 1000 seconds, so it can't end during the test.
        _host.Advance(100 / 60.0);

        long before = GC.GetAllocatedBytesForCurrentThread();
        _host.Advance(100 / 60.0);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(value > 0);
    }

    /// <summary>
    /// The cases come from the enum itself, so a new curve is tested without a change here.
    /// </summary>
    public static TheoryData<Easing.EaseType> AllCurves => [.. Enum.GetValues<Easing.EaseType>()];

    [Theory]
    [MemberData(nameof(AllCurves))]
    public void Every_curve_runs_from_0_to_1_without_a_jump(Easing.EaseType easing)
    {
        float previous = Easing.CalculateTime(easing, 0, 2);
        Assert.Equal(0, previous, 0.002f);
        // Time runs from 0 to the duration of 2 in steps of 0.002. A step may change the value by
        // 0.05 either way, so a curve may swing back but not jump.
        for (int i = 1; i <= 1000; i++)
        {
            float next = Easing.CalculateTime(easing, i / 500f, 2);
            Assert.InRange(next - previous, -0.05f, 0.05f);
            previous = next;
        }
        Assert.Equal(1, previous, 0.002f);
    }

    private static IEnumerator WaitFor(Routine tween)
    {
        yield return tween;
    }

    private Routine Start(float from, float to, float duration, Tweening.CancellationToken? token = null) =>
        Tweening.Tween(
            from,
            to,
            duration,
            _values.Add,
            new()
            {
                OnComplete = () => _completions++,
                Owner = _target,
                Cancellation = token,
            }
        );
}
