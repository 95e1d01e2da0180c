/*
 * Checks delayed and repeated calls that belong to a component, and what ends them. DoWithDelay
 * and DoOnNextFrame run on even when game time stands still but end when their owner is switched
 * off, whereas Invoke and InvokeRepeating follow game time and outlive that. The tests move time
 * forward through the host, so no real waiting is involved.
 */
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class DelayTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });
    private readonly List<string> _done = [];
    /// <summary>
    /// Initializers run from top to bottom, so the host exists before this scene object is made.
    /// </summary>
    private readonly Owner _owner = new SceneObject("owner").Add<Owner>();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Nothing_runs_inside_the_call_and_slow_motion_does_not_stretch_a_delay()
    {
        // Game time stands still from here on, so the delay can only end if it is measured in real
        // time.
        Clock.RequestTimeScale(this, 0);
        _owner.DoWithDelay(() => _done.Add("delayed"), 0.1f);
        _owner.DoOnNextFrame(() => _done.Add("next frame"));
        Assert.Empty(_done);

        _host.Frame();
        Assert.Equal(["next frame"], _done);
        _host.Advance(0.1);
        Assert.Equal("delayed", _done[^1]);
    }

    [Fact]
    public void A_delay_ends_with_its_owner_or_its_handle()
    {
        var handle = _owner.DoWithDelay(() => _done.Add("stopped"), 0.1f);
        _owner.StopRoutine(ref handle);
        Assert.Null(handle);

        _owner.DoWithDelay(() => _done.Add("switched off"), 0.1f);
        _owner.Object.SetActive(false);
        // An inactive owner starts nothing and gives no handle. Switching it on again does not
        // revive the delay it lost.
        Assert.Null(_owner.DoWithDelay(() => _done.Add("inactive"), 0.1f));
        _owner.Object.SetActive(true);
        _host.Advance(0.5);

        Assert.Empty(_done);
    }

    [Fact]
    public void What_repeats_in_game_time_goes_on_while_its_owner_is_off_until_it_is_cancelled()
    {
        int calls = 0;
        // Kept in a variable because the same delegate is needed to cancel the calls.
        Action count = () => calls++;
        _owner.InvokeRepeating(count, 0.1f, 0.2f);
        _owner.Object.SetActive(false);
        _host.Advance(0.6);
        // Calls fall at 0.1, 0.3 and 0.5; the next would come at 0.7.
        Assert.Equal(3, calls);

        Clock.RequestTimeScale(this, 0);
        _host.Advance(0.6);
        Clock.ReleaseTimeScale(this);
        Assert.Equal(3, calls);

        _owner.Invoke(count, 0.1f);
        // Cancels the single call and the repetition together, since both use this delegate;
        // otherwise the count would rise in the next 0.6 seconds.
        _owner.CancelInvoke(count);
        _host.Advance(0.6);
        Assert.Equal(3, calls);

        _owner.InvokeRepeating(count, 0.1f);
        _owner.Destroy();
        _host.Advance(0.6);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void Repeated_calls_keep_their_pace_between_frames()
    {
        int calls = 0;
        _owner.InvokeRepeating(() => calls++, 0.11f);
        // The hundredth call is due at 11.0 and the next at 11.11. Waiting for 0.11 anew from the
        // frame of each call would add up delays and give fewer than 100.
        _host.Advance(11.05);
        Assert.Equal(100, calls);
    }

    [Fact]
    public void Frames_are_counted()
    {
        int start = Clock.Frame;
        int end = 0;
        _owner.InvokeAfterFrames(() => end = Clock.Frame, 3);
        _host.Advance(0.5);
        Assert.Equal(3, end - start);
    }

    private sealed class Owner : Component;
}
