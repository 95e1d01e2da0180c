/*
 * Plays a ParticleSystem with a second one below it and checks when particles appear, wait, fade
 * and vanish. The constructor registers and loads a scene whose function sets _parent and _child,
 * so both can be used only after that. The tests then call Play, Pause, Stop or Restart on the
 * parent alone and let the host's time pass. What the child does shows whether the call has
 * reached it too.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Platform.Tests.Rendering;

public sealed class ParticleTests : IDisposable
{
    private readonly HeadlessHost _host;
    private ParticleSystem _parent = null!;
    private ParticleSystem _child = null!;

    public ParticleTests()
    {
        _host = new HeadlessHost(() =>
            Scenes.Register(
                "sparks",
                () =>
                {
                    _parent = Sparks(null);
                    _child = Sparks(_parent.Transform);
                }
            )
        );
        Scenes.Load("sparks");
        _host.Frame();
    }

    public void Dispose() => _host.Dispose();

    private static ParticleSystem Sparks(Transform? parent)
    {
        var system = new SceneObject("sparks", parent: parent).Add<ParticleSystem>();
        // Otherwise the systems would already be playing when a test begins.
        system.PlaysWhenEnabled = false;
        system.Burst = 5;
        system.Duration = 0.5f;
        system.Lifetime = 1;
        return system;
    }

    [Fact]
    public void A_system_plays_with_its_children_until_nothing_is_left()
    {
        Assert.True(_parent.IsOver);
        _parent.Play();
        // The burst is there at once, before another frame runs.
        Assert.Equal((5, 5), (_parent.Particles.Length, _child.Particles.Length));

        // Just past the duration of 0.5: nothing new is sent out, but particles can live for up to
        // 1 second. After 1.15 seconds the last are gone.
        _host.Advance(0.55);
        Assert.False(_parent.IsPlaying);
        Assert.False(_parent.IsOver);
        _host.Advance(0.6);
        Assert.True(_parent.IsOver && _child.IsOver);
    }

    [Fact]
    public void Paused_particles_wait_and_go_on_where_they_were()
    {
        _parent.Play();
        _host.Advance(0.2);
        _parent.Pause();
        var position = _child.Particles[0].Position;
        // Far longer than a particle lives, so time must really stand still for them.
        _host.Advance(5);
        Assert.Equal(position, _child.Particles[0].Position);

        _parent.Play();
        _host.Frame();
        Assert.NotEqual(position, _child.Particles[0].Position);
        // Going on must neither lose particles nor send out a second burst.
        Assert.Equal(5, _child.Particles.Length);
    }

    [Theory]
    [InlineData(40, 0.5f)]
    [InlineData(2, 0.2f)]
    public void Who_looks_after_a_while_sees_what_was_sent_out_last(float rate, float lifetime)
    {
        (_parent.Burst, _parent.Duration, _parent.Rate, _parent.Lifetime, _parent.IsLocal) = (0, 0, rate, lifetime, true);
        _parent.Play();
        int seen = 0;
        const int looks = 50;
        for (int i = 0; i < looks; i++)
        {
            // Longer than both lifetimes, so whatever is seen was sent out since the last look.
            _host.Advance(1.37);
            seen += _parent.Particles.Length;
        }
        // Particles live for 0.8 of the longest time on average.
        Assert.Equal(0.8f * rate * lifetime, (float)seen / looks, rate * lifetime * 0.4f);
    }

    [Fact]
    public void Stopping_lets_them_fade_or_clears_them()
    {
        _parent.Play();
        _parent.Stop();
        Assert.False(_parent.IsOver);
        _parent.Restart();
        // Unlike the Stop above, this removes the living particles at once, also those of the
        // child.
        _parent.Stop(doClear: true);
        Assert.True(_parent.IsOver && _child.IsOver);
    }
}
