/*
 * Tests clip players and state animators by stepping the world in frames of a sixtieth of a
 * second. Each test has a box with a child named "lid", which clips find by that name, and a
 * Recorder on the box that hears clip events. World and clock are static, so the state is reset
 * before and after each test.
 */
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Animation;

public sealed class AnimationTests : IDisposable
{
    private readonly SceneObject _box;
    private readonly Recorder _recorder;

    public AnimationTests()
    {
        StaticState.Reset();
        // Has to follow the reset and come before the first step, as it is what moves the clips
        // on.
        World.AddSystem(new AnimationSystem());
        _box = new SceneObject("box");
        // Needs no variable: the box holds it as its first child, where Lid finds it.
        _ = new SceneObject("lid", _box.Transform);
        _recorder = _box.Add<Recorder>();
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_clip_moves_its_objects_tells_its_events_once_and_ends_at_the_last_pose()
    {
        var player = Player(new AnimationClip("open", 0.5f).With("lid", Animated.Y, 0, 2).Event(0, "start").Event(0.5f, "end"));

        player.Play();
        Step(15);
        // 15 frames are 0.25 seconds, half of the clip, so the lid is near 1 on its way from 0 to
        // 2. With the next 30 frames the clip's end at 0.5 seconds is well passed.
        Assert.InRange(Lid.LocalPosition.Y, 0.5f, 1.5f);
        Step(30);

        Assert.False(player.IsPlaying);
        Assert.Equal(2, Lid.LocalPosition.Y);
        Assert.Equal(["start", "end"], _recorder.Heard);
    }

    [Fact]
    public void A_clip_can_be_posed_at_either_end_without_playing()
    {
        var player = Player(new AnimationClip("open", 1).With("lid", Animated.Y, 1, 2));

        player.SetProgress(1);
        player.Play();
        // Applies the pose at once, without a step of the world; Stop then leaves it in place.
        player.Sample();
        player.Stop();
        Assert.Equal(2, Lid.LocalPosition.Y);

        player.Rewind();
        player.Play();
        player.Sample();
        player.Stop();
        // The stopped player must not move the lid on during these frames.
        Step(5);
        Assert.Equal(1, Lid.LocalPosition.Y);
    }

    [Fact]
    public void A_loop_tells_its_event_in_every_round()
    {
        var player = Player(new AnimationClip("beat", 0.25f) { IsLooping = true }.Event(0.1f, "tick"));
        player.Play();
        Step(60);
        // 60 frames are one second, four rounds of 0.25 seconds with one tick each.
        Assert.Equal(4, _recorder.Heard.Count);
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void Slow_motion_holds_up_the_world_but_not_the_interface()
    {
        var clip = new AnimationClip("open", 0.5f).With("", Animated.Y, 0, 2);
        var thing = Player(clip);
        var element = Building.NewCanvas("Canvas").Object.Add<ClipPlayer>();
        element.Clips.Add(clip);
        thing.Play();
        element.Play();

        Clock.RequestTimeScale(this, 0.1f);
        // 31 frames are just over the clip's 0.5 seconds, so the element on the canvas finishes.
        // The box gets only a tenth of that time, about 0.05 seconds, and reaches roughly 0.2 of
        // 2.
        Step(31);

        Assert.InRange(_box.Transform.LocalPosition.Y, 0.01f, 0.5f);
        Assert.Equal(2, element.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_missing_clip_counts_as_stopped()
    {
        var player = Player(new AnimationClip("open", 1));
        player.Play("nothing");
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void States_follow_triggers_and_ends_and_show_their_transitions()
    {
        var animator = _box.Add<StateAnimator>();
        animator.Machine = new StateMachine("door")
            .State("Closed")
            .State("Opening", new AnimationClip("opening", 0.2f).With("lid", Animated.Y, 0, 1))
            .State("Open")
            .OnTrigger("Open", "Closed", "Opening")
            .AfterEnd("Opening", "Open");
        var left = new List<string>();
        animator.StateLeft += left.Add;
        animator.Play("Closed");
        // Forgets whatever entering the first state has reported, so that the list holds only what
        // the trigger sets off.
        left.Clear();
        Step(2);
        Assert.False(animator.IsInTransition);

        animator.SetTrigger("Open");
        // The transition shows as soon as the trigger is set and for the frame after, so code that
        // asks in either moment sees it.
        Assert.True(animator.IsInTransition);
        Step(1);
        Assert.True(animator.IsInTransition);
        Assert.Equal("Opening", animator.CurrentState);
        // The opening lasts 0.2 seconds or 12 frames; 20 are enough to pass its end and reach
        // "Open".
        Step(20);

        Assert.Equal("Open", animator.CurrentState);
        Assert.Equal(["Closed", "Opening"], left);
        // "Open" has no clip, so the lid keeps the last pose of the opening.
        Assert.Equal(1, Lid.LocalPosition.Y);
        Step(60);
        Assert.Equal("Open", animator.CurrentState);
    }

    private Transform Lid => _box.Transform[0];

    private static void Step(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Step(1 / 60f);
    }

    private ClipPlayer Player(AnimationClip clip)
    {
        var player = _box.Add<ClipPlayer>();
        player.Clips.Add(clip);
        return player;
    }

    private sealed class Recorder : Component, IClipEventListener
    {
        public readonly List<string> Heard = [];

        public void OnClipEvent(string name) => Heard.Add(name);
    }
}
