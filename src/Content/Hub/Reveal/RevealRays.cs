/*
 * Builds a fan of light lines with a flare at its middle, set behind the place over the platform.
 * The component has no update of its own: the fan turns and changes its strength only when Show is
 * called.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Hub.Reveal;

/// <summary>A fan of light behind a new ship that turns slowly.</summary>
internal sealed class RevealRays : Component
{
    private const int Count = 16;
    private const float Behind = 14;

    /// <summary>Length of the rays, which end beyond the farther edge of a wide window.</summary>
    private const float Reach = 84;

    private const float DegreesPerSecond = 5;

    private static readonly Color Ray = Color.Hex(0x7FC8FF, 0.2f);

    public LightLine[] Rays = [];
    public Flare Flare = null!;

    public static RevealRays AddTo(SceneObject stage)
    {
        var fan = new SceneObject("Rays", stage.Transform).Add<RevealRays>();
        fan.Transform.LocalPosition = RevealMoment.OverPlatform + Vector3.UnitZ * Behind;
        fan.Rays = [.. Enumerable.Range(0, Count).Select(fan.AddRay)];
        fan.Flare = fan.Object.Add<Flare>();
        fan.Flare.Color = Color.Hex(0x8FCBFF, 0.34f);
        return fan;
    }

    /// <param name="strength">1 is what stays after the ship is finished.</param>
    public void Show(Transform camera, float strength)
    {
        // Starts from the camera's rotation so that the fan faces the view, then turns it about
        // the view's axis. The time wraps before the cast to keep the float exact, and 360 seconds
        // at 5 degrees are 1800, five whole turns, so the wrap makes no jump.
        Transform.Rotation = camera.Rotation * Rotations.Euler(0, 0, (float)(Clock.UnscaledTime % 360) * DegreesPerSecond);
        foreach (var ray in Rays)
            ray.Color = Ray.WithAlpha(Ray.A * strength);
        Flare.Size = 21 * strength;
    }

    private LightLine AddRay(int index)
    {
        var rim = Vectors.OnCircle(index + 0.3f, Count);
        var way = new Vector3(rim.Y, rim.X, 0);
        var ray = Object.Add<LightLine>();
        ray.IsLocal = true;
        ray.Points = [way * 1.5f, way * Reach];
        ray.Width = 0.5f;
        // Wide and narrow ends take turns, and as Count is even this also holds where ray 15 meets
        // ray 0.
        ray.EndWidth = index % 2 == 0 ? 14 : 8;
        // The far end is fully transparent, and Show changes only the near colour, so the rays
        // fade out at any strength.
        ray.EndColor = Color.Hex(0x2A7BFF, 0);
        return ray;
    }
}
