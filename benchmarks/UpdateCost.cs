using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Benchmarks;

/// <summary>A frame step of 2,000 updating components over a plain loop of virtual calls that does the same work.</summary>
public sealed class UpdateCost() : Figure("update-cost", "times a plain loop")
{
    private const int Count = 2000;
    private const int FramesPerTurn = 10;

    public override double Measure()
    {
        using var host = new HeadlessHost(static () => { });
        var movers = new Mover[Count];
        for (int i = 0; i < Count; i++)
        {
            var mover = new SceneObject("mover");
            movers[i] = (i % 4) switch
            {
                0 => mover.Add<Ship>(),
                1 => mover.Add<Crate>(),
                2 => mover.Add<Rocket>(),
                _ => mover.Add<Coin>(),
            };
        }
        return RatioOfTimes(
            () =>
            {
                for (int frame = 0; frame < FramesPerTurn; frame++)
                    host.Frame();
            },
            () =>
            {
                for (int frame = 0; frame < FramesPerTurn; frame++)
                    foreach (var mover in movers)
                        mover.Move();
            }
        );
    }

    /// <summary>With a single kind of component, the compiler would turn the virtual calls of the plain loop into direct ones.</summary>
    private abstract class Mover : Component
    {
        private float _angle;

        public virtual void Move() => Step();

        protected override void OnUpdate() => Step();

        private void Step()
        {
            _angle += Clock.Delta;
            Transform.LocalPosition = new Vector3(_angle, 0, 1 - _angle);
        }
    }

    private sealed class Ship : Mover;

    private sealed class Crate : Mover;

    private sealed class Rocket : Mover;

    private sealed class Coin : Mover;
}
