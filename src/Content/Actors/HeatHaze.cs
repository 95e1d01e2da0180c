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
            var air = new SceneObject("Hot air", haze.Transform).Add<ParticleSystem>();
            air.Transform.LocalPosition = engine.Place - Vector3.UnitZ * engine.Radius;
            air.Transform.LocalEuler = new Vector3(0, 180, 0);
            air.IsSmoke = true;
            air.Duration = 0;
            air.Rate = 26;
            air.Lifetime = 1.6f;
            air.Radius = engine.Radius * 0.7f;
            air.Speed = 6;
            air.Spread = 0.35f;
            air.Gravity = -7;
            air.Size = engine.Radius * 1.2f;
            air.EndSize = engine.Radius * 5;
            air.StartColor = Air;
        }
    }
}
