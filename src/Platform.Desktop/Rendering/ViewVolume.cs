/*
 * Tests balls against a camera's view, reduced to an eye, three axes and the slopes of its sides.
 * These are taken over once in the constructor, so a camera that moves later needs a new value.
 * BallAround turns a placed box into the ball that Sees takes.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What a camera can see, to leave out the rest.</summary>
internal readonly struct ViewVolume
{
    private readonly Vector3 _eye;
    private readonly Vector3 _forward;
    private readonly Vector3 _up;
    private readonly Vector3 _right;
    private readonly float _slopeY;
    private readonly float _slopeX;
    private readonly float _slopeDown;
    private readonly float _far;

    /// <param name="coveredBelow">The lower share of the picture, which nobody sees.</param>
    public ViewVolume(Camera camera, float far, float coveredBelow)
    {
        _eye = camera.Transform.Position;
        _forward = camera.Transform.Forward;
        _up = camera.Transform.Up;
        _right = camera.Transform.Right;
        _slopeY = Camera.SlopeOf(camera.FieldOfView);
        _slopeX = _slopeY * camera.Aspect;
        // With 0 covered the lower side slopes like the upper one; 0.25 halves its slope, and 0.5
        // puts it level with the view's middle.
        _slopeDown = _slopeY * (1 - 2 * coveredBelow);
        _far = far;
    }

    /// <summary>Whether any part of the ball may be seen, and how far away its centre is.</summary>
    public bool Sees(Vector3 centre, float radius, out float distance)
    {
        var way = centre - _eye;
        distance = Vector3.Dot(way, _forward);
        // The distance is measured along the view direction, so it is negative behind the eye.
        if (distance < -radius || distance > _far + radius)
            return false;
        float up = Vector3.Dot(way, _up);
        return IsWithin(MathF.Abs(Vector3.Dot(way, _right)), distance, _slopeX, radius)
            && IsWithin(up, distance, _slopeY, radius)
            && IsWithin(-up, distance, _slopeDown, radius);
    }

    public static (Vector3 Centre, float Radius) BallAround(Bounds bounds, in Matrix4x4 place)
    {
        // The rows are the box's axes after placing. The longest counts, so scales of 1, 2 and 3
        // give 3 and the ball still encloses the box.
        float scale = MathF.Sqrt(
            MathF.Max(
                new Vector3(place.M11, place.M12, place.M13).LengthSquared(),
                MathF.Max(
                    new Vector3(place.M21, place.M22, place.M23).LengthSquared(),
                    new Vector3(place.M31, place.M32, place.M33).LengthSquared()
                )
            )
        );
        return (Vector3.Transform(bounds.Centre, place), bounds.HalfSize.Length() * scale);
    }

    /// <summary>
    /// The root turns the radius, which is at right angles to the slanted side, into a length
    /// straight across the view. With slope 0.75 and radius 2 the limit is 2.5: at distance 4, a
    /// centre 5.5 aside just passes.
    /// </summary>
    private static bool IsWithin(float aside, float distance, float slope, float radius) =>
        aside - distance * slope <= radius * MathF.Sqrt(1 + slope * slope);
}
