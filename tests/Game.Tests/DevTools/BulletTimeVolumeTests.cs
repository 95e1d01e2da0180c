/*
 * Puts a collider of size 10 with a BulletTimeVolume at the origin and moves a second collider,
 * the guest, in and out along x. The local function moves the guest and lets time run before it
 * reads Clock.TimeScale. The checks build on each other, since the request for 0.5 stays in force
 * through the later ones.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class BulletTimeVolumeTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Time_is_slow_while_something_is_inside_and_another_slow_motion_goes_on()
    {
        Transform guest = null!;
        Scenes.Register(
            "Volume",
            () =>
            {
                var volume = new SceneObject("Volume");
                volume.Add<Collider>().Size = new Vector3(10);
                volume.Add<BulletTimeVolume>();
                guest = new SceneObject("Guest").Transform;
                guest.Position = new Vector3(20, 0, 0);
                guest.Object.Add<Collider>();
            }
        );
        Scenes.Load("Volume");
        Assert.Equal(1, TimeScaleWithGuestAt(20), 1e-3);
        Assert.Equal(0.1, TimeScaleWithGuestAt(0), 1e-3);
        Assert.Equal(Clock.UsualPhysicsStep / 10, Clock.PhysicsStep, 1e-6);
        // The factors multiply: 0.1 from the volume times 0.5 gives 0.05 with the guest inside.
        Clock.RequestTimeScale(this, 0.5f);
        Assert.Equal(0.05, TimeScaleWithGuestAt(2), 1e-3);
        Assert.Equal(0.5, TimeScaleWithGuestAt(20), 1e-3);
        // The request for 0.5 still stands here, so it is the volume that shortens the physics
        // step.
        Assert.Equal(Clock.UsualPhysicsStep, Clock.PhysicsStep, 1e-6);

        float TimeScaleWithGuestAt(float x)
        {
            guest.Position = new Vector3(x, 0, 0);
            _host.Advance(1);
            return Clock.TimeScale;
        }
    }
}
