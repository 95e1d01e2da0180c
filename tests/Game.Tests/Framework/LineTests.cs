/*
 * Checks geometry on lines, rays and bends, a wave easing, a spring and a follower that trails a
 * leader. The expected values can be worked out by hand, and the tests share no state. Spring and
 * follower are stepped with explicit times, so their results don't hang on a real clock.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class LineTests
{
    [Fact]
    public void Lines_meet_where_they_are_nearest()
    {
        // The results count in lengths of the given directions: 5 - 2.5 * 2 = 0 on the first line
        // and -3 + 3 * 1 = 0 on the second. The lines still pass each other at a distance of 1.
        // Parallel lines give false.
        Assert.True(Lines.TryFindNearest(new(0, 1, 5), new(0, 0, 2), new(-3, 0, 0), Vector3.UnitX, out float alongA, out float alongB));
        Assert.Equal((-2.5f, 3), (alongA, alongB));
        Assert.False(Lines.TryFindNearest(Vector3.Zero, Vector3.UnitX, Vector3.One, -2 * Vector3.UnitX, out _, out _));
    }

    [Fact]
    public void Rays_hit_planes_before_them()
    {
        var ray = new Ray(new(0, 10, 0), new Vector3(0.6f, -0.8f, 0));
        // The plane lies at height 2, so the ray falls by 8 and needs 8 / 0.8 = 10 lengths, which
        // takes it to x = 6. A plane behind the start or parallel to the ray isn't hit.
        Assert.True(ray.TryHit(new(50, 2, 9), Vector3.UnitY, out var hit));
        Assert.Equal(0, Vector3.Distance(new(6, 2, 0), hit), 3);
        Assert.False(ray.TryHit(new(0, 11, 0), Vector3.UnitY, out _));
        Assert.False(ray.TryHit(Vector3.Zero, Vector3.UnitZ, out _));
    }

    [Fact]
    public void A_quarter_of_a_circle_has_its_radius()
    {
        // The circle touches the direction at the start and goes through the end: 200 / (2 * 10) =
        // 10. The length of the direction doesn't count, and a point straight ahead gives an
        // infinite radius.
        Assert.Equal(10, Lines.FindBendRadius(Vector3.Zero, 3 * Vector3.UnitZ, new(10, 0, 10)), 3);
        Assert.Equal(float.PositiveInfinity, Lines.FindBendRadius(Vector3.Zero, Vector3.UnitZ, new(0, 0, 10)));
    }

    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(1, 0)]
    [InlineData(1.5f, 1)]
    [InlineData(2, 0)]
    public void Waves_come_back(float time, float expected) =>
        Assert.Equal(expected, Easing.Wave(Easing.EaseType.Linear, time, duration: 2, start: 0, max: 1, cycles: 2), 5);

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.05f)]
    public void A_spring_swings_through_its_rest_and_calms_down(float frame)
    {
        var (offset, speed, farthestBack) = (Vector2.UnitX, Vector2.Zero, 0f);
        for (float time = 0; time < 3; time += frame)
        {
            MathHelper.StepSpring(ref offset, ref speed, swingsPerSecond: 2, halfLife: 0.3f, frame);
            farthestBack = MathF.Min(farthestBack, offset.X);
        }
        // The first swing back must keep 60 to 85 percent of the start, at either frame time.
        Assert.InRange(farthestBack, -0.85f, -0.6f);
        Assert.InRange(offset.Length(), 0, 0.05f);
    }

    [Fact]
    public void A_follower_makes_up_half_of_the_way_in_each_half_life_and_turns_the_short_way()
    {
        using var host = new HeadlessHost(static () => { });
        var leader = new SceneObject("leader").Transform;
        leader.SetPose(new Vector3(8, 8, 8), Rotations.Euler(0, 10, 0));
        var follower = new SceneObject("follower").Add<SmoothedFollower>();
        follower.Transform.Rotation = Rotations.Euler(0, 350, 0);
        (follower.Target, follower.IsLed) = (leader, true);
        (follower.HalfLife, follower.TurnHalfLife) = (new(0, 1, float.PositiveInfinity), Vector3.One);
        // Two seconds are two half-lives for Y, so a quarter of 8 is left and Y is 6. A half-life
        // of 0 arrives at once and an infinite one doesn't move. The turn from 350 to 10 degrees
        // is 20 the short way, of which 5 are left.
        follower.Follow(2);
        Assert.Equal(0, Vector3.Distance(new(8, 6, 0), follower.Transform.Position), 3);
        Assert.Equal(5, Rotations.Angle(leader.Rotation, follower.Transform.Rotation), 2);
    }
}
