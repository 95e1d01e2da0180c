using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Interface;

/// <summary>Tells where a place in the window, y down, shows after the element that it belongs to was turned in space.</summary>
internal readonly struct PerspectiveView
{
    /// <summary>Distance of the eye, in heights of the turned element.</summary>
    private const float EyeDistance = 2.4f;

    private readonly Vector2 _centre;
    private readonly float _height;
    private readonly float _eye;
    private readonly Matrix4x4 _turn;

    public PerspectiveView(Vector2 centre, float pixelsPerUnit, float size, float height, Vector2 angles)
    {
        (_centre, _height, _eye) = (centre, height * pixelsPerUnit, size * pixelsPerUnit * EyeDistance);
        _turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(angles.Y)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(-angles.X));
    }

    public void Turn(Span<PaintVertex> vertices)
    {
        foreach (ref var vertex in vertices)
            (vertex.Position, vertex.Depth) = See(vertex.Position);
    }

    public Vector2 PlaceOf(Vector2 point) => See(point).Place;

    private (Vector2 Place, float Depth) See(Vector2 point)
    {
        var flat = point - _centre;
        // Towards the eye, z is positive.
        var turned = Vector3.Transform(new Vector3(flat.X, -flat.Y, _height), _turn);
        float depth = -turned.Z / _eye;
        return (_centre + new Vector2(turned.X, -turned.Y) / (1 + depth), depth);
    }
}
