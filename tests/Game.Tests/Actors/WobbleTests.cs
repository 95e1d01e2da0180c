/*
 * Tests that Wobble turns the movement of an object into the shader values _WobbleX and _WobbleZ.
 * HighestWaves moves the tank by one step per frame for 60 frames and reads the values back from
 * the renderer's overrides.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class WobbleTests : IDisposable
{
    private readonly HeadlessHost _host = new(static () => { });

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_liquid_sloshes_along_the_way_that_its_tank_is_moved_and_calms_down(bool isAlongX)
    {
        var tank = new SceneObject("Tank").Add<MeshRenderer>();
        tank.Object.Add<Wobble>();
        // The tank is put far from the origin before its first frame. That must not count as a
        // movement, so the first measurement expects no waves.
        tank.Transform.Position = new Vector3(500, 0, 500);
        Assert.Equal((0, 0), HighestWaves(Vector3.Zero));
        var (along, across) = HighestWaves(isAlongX ? Vector3.UnitX : Vector3.UnitZ);
        Assert.InRange(along, 0.1f, 2);
        Assert.Equal(0, across);
        // After six seconds at rest, the waves of the last push must have sunk to 0.01 or less.
        _host.Advance(6);
        Assert.InRange(HighestWaves(Vector3.Zero).Along, 0, 0.01f);

        (float Along, float Across) HighestWaves(Vector3 step)
        {
            var highest = Vector2.Zero;
            for (int frame = 0; frame < 60; frame++)
            {
                tank.Transform.Position += step;
                _host.Frame();
                // Waves swing to both sides, so the sign is dropped before the highest is kept.
                highest = Vector2.Max(highest, Vector2.Abs(new(Read("_WobbleX"), Read("_WobbleZ"))));
            }
            return isAlongX ? (highest.X, highest.Y) : (highest.Y, highest.X);
        }

        float Read(string value) => tank.Overrides.GetFloat(ShaderProperty.Id(value));
    }
}
