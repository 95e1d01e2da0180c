using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>The circle that leaves a place in its direction and leads to a destination, and how fast it can be driven.</summary>
public static class Bends
{
    /// <summary>The radius that stands for a straight way.</summary>
    private const float StraightRadius = 10000;

    /// <summary>Infinite if the destination lies straight ahead.</summary>
    public static float FindRadius(in SimpleTransform place, Vector3 destination)
    {
        var way = destination - place.Position;
        float aside = Vector3.Cross(place.Forward, way).Length();
        return aside > 0 ? way.LengthSquared() / (2 * aside) : float.PositiveInfinity;
    }

    /// <summary>The centre lies on the side of the destination.</summary>
    public static Vector3 FindCentre(in SimpleTransform place, Vector3 destination)
    {
        float side = place.ToLocalPoint(destination).X < 0 ? -1 : 1;
        return place.Position + place.Right * (side * FindRadius(place, destination));
    }

    /// <summary>The length of the way along the circle. Infinite if the way is straight.</summary>
    public static float FindLength(in SimpleTransform place, Vector3 destination)
    {
        float radius = FindRadius(place, destination);
        return float.IsFinite(radius)
            ? radius * float.DegreesToRadians(2 * Vectors.Angle(place.Forward, destination - place.Position))
            : float.PositiveInfinity;
    }

    /// <summary>The radius of the narrowest bend that can be driven at that speed.</summary>
    public static float FindRadius(float speed, float grip, float gravity) => MathF.Abs(speed * speed / (grip * gravity));

    public static float FindHighestSpeed(float radius, float grip, float gravity) =>
        MathF.Sqrt(MathF.Abs((float.IsFinite(radius) ? radius : StraightRadius) * grip * gravity));

    /// <summary>
    /// The highest speed at which the bend can be driven, and from which brakes can reach the speed at the destination.
    /// </summary>
    public static float FindHighestSpeed(
        in SimpleTransform place,
        Vector3 destination,
        float speedThere,
        float grip,
        float deceleration,
        float gravity
    ) =>
        MathF.Max(
            1,
            MathF.Min(
                FindHighestSpeed(FindRadius(place, destination), grip, gravity),
                FindLength(place, destination) * deceleration + speedThere
            )
        );
}
