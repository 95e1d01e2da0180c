/*
 * Checks the motion helpers: a wave easing, a spring that reports its energy, a follower with a
 * smoothing rule for each axis, and an approach that doesn't depend on the frame rate. Times are
 * passed in by hand, and each test builds what it needs.
 */
using System.Numerics;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class MotionTests
{
    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(1, 0)]
    [InlineData(1.5f, 1)]
    [InlineData(2, 0)]
    [InlineData(2.5f, 1)]
    public void Waves_come_back(float time, float expected) =>
        Assert.Equal(expected, Easing.Wave(Easing.EaseType.Linear, time, duration: 2, start: 0, max: 1, cycles: 2), 5);

    [Theory]
    [InlineData(0.001f)]
    [InlineData(0.005f)]
    public void A_spring_swings_through_its_rest_and_calms_down(float frame)
    {
        var (offset, speed, farthestBack, energy) = (1f, 0f, 0f, 0f);
        for (float time = 0; time < 3; time += frame)
        {
            // The step returns the change in energy. At the start the spring holds 158 * 1 * 1 / 2
            // = 79, and nearly all of it is lost after 3 seconds, so the sum must come close to
            // -79.
            energy += Maths.StepSpring(ref offset, ref speed, spring: 158, damping: 2.3f, externalForce: 0, mass: 1, frame);
            farthestBack = MathF.Min(farthestBack, offset);
        }
        Assert.InRange(farthestBack, -0.85f, -0.6f);
        Assert.InRange(MathF.Abs(offset), 0, 0.07f);
        Assert.InRange(energy, -79, -78);
    }

    [Fact]
    public void A_follower_has_a_rule_for_each_axis_and_turns_the_short_way()
    {
        using var host = new HeadlessHost(static () => { });
        var leader = new SceneObject("leader").Transform;
        leader.SetPose(new Vector3(8, 8, 8), Rotations.Euler(0, 10, 0));
        var follower = new SceneObject("follower").Add<SmoothedFollower>();
        follower.Transform.Rotation = Rotations.Euler(0, 350, 0);
        (follower.Target, follower.Moment) = (leader, SmoothedFollower.UpdateType.Manual);
        follower.PositionX = new SmoothingSpec(SmoothingType.NoSmooth);
        follower.PositionY = new SmoothingSpec(SmoothingType.Lambda, 1);
        follower.Rotation = new SmoothingSpec(SmoothingType.Exp, 0.75f);
        // X jumps to 8. Y has two half-lives of 1 second and gets to 8 - 8 / 4 = 6, while Z has no
        // rule set here and stays at 0. The rotation covers 0.75 of the 20 degrees between 350 and
        // 10, which leaves 5.
        follower.DoSmoothing(2);
        Assert.Equal(0, Vector3.Distance(new(8, 6, 0), follower.Transform.Position), 3);
        Assert.Equal(5, Rotations.Angle(leader.Rotation, follower.Transform.Rotation), 2);
    }

    [Fact]
    public void A_value_approaches_its_target_equally_fast_at_any_frame_rate()
    {
        // One step as long as the half-life covers half of the way. Fifty steps of 0.01 make up
        // the same 0.5 seconds, so they must end at the same value.
        float oneStep = Maths.LambdaApproach(0, 1f, 0.5f, 0.5f);
        float smallSteps = 0;
        for (int i = 0; i < 50; i++)
            smallSteps = Maths.LambdaApproach(smallSteps, 1, 0.5f, 0.01f);

        Assert.Equal(0.5f, oneStep, 1e-5f);
        Assert.Equal(oneStep, smallSteps, 1e-4f);
        // A half-life of 0 reaches the target in one step, however short.
        Assert.Equal(1, Maths.LambdaApproach(0, 1f, 0, 0.01f));
    }
}
