/*
 * Hangs one smoke emitter for each engine of the ship under the given haze object, and sizes it by
 * the engine's radius: with radius 2 a puff grows from 2.4 to 10.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Actors;

/// <summary>Hot air that rises behind the engines of a ship that stands still.</summary>
internal static class HeatHaze
{
    private static readonly Color Air = Color.White.WithAlpha(0.3f);

    public static void AddTo(SceneObject haze, ShipModel ship)
    {
        foreach (var engine in ship.Engines)
        {
            var air = new SceneObject("Hot air", haze.Transform).Add(
                new ParticleSystem
                {
                    IsSmoke = true,
                    Duration = 0,
                    Rate = 26,
                    Lifetime = 1.6f,
                    Radius = engine.Radius * 0.7f,
                    Speed = 6,
                    Spread = 0.35f,
                    Gravity = -7,
                    Size = engine.Radius * 1.2f,
                    EndSize = engine.Radius * 5,
                    StartColor = Air,
                }
            );
            // The engine's position is used as it is in the space of the haze object, so that
            // object must share the origin and axes of the ship's model. The half turn below
            // points the emitter's Z axis backwards.
            air.Transform.LocalPosition = engine.Position - Vector3.UnitZ * engine.Radius;
            air.Transform.LocalEuler = new Vector3(0, 180, 0);
        }
    }
}
