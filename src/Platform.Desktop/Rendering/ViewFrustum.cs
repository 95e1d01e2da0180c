using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What a camera can see, to leave out the rest.</summary>
internal readonly struct ViewFrustum
{
    private readonly Vector3 _eye;
    private readonly Vector3 _forward;
    private readonly float _far;

    // Ways out of the view, at right angles to its sides.
    private readonly Vector3 _outRight;
    private readonly Vector3 _outLeft;
    private readonly Vector3 _outAbove;
    private readonly Vector3 _outBelow;

    /// <param name="coveredBelow">The lower share of the picture, which nobody sees.</param>
    public ViewFrustum(Camera camera, float far, float coveredBelow)
    {
        var (up, right) = (camera.Transform.Up, camera.Transform.Right);
        _eye = camera.Transform.Position;
        _forward = camera.Transform.Forward;
        _far = far;
        float slope = Camera.SlopeOf(camera.FieldOfView);
        _outRight = right - _forward * (slope * camera.Aspect);
        _outLeft = -right - _forward * (slope * camera.Aspect);
        _outAbove = up - _forward * slope;
        _outBelow = -up - _forward * (slope * (1 - 2 * coveredBelow));
    }

    /// <summary>
    /// Whether any part of a box may be seen, and how far away its centre is. A ball around it would do for small things, but stands and
    /// stretches of road are long: those beside the camera would be drawn, too.
    /// </summary>
    public bool Sees(Bounds bounds, in Matrix4x4 model, out float distance)
    {
        var (centre, radius) = BallAround(bounds, model);
        var way = centre - _eye;
        distance = Vector3.Dot(way, _forward);
        if (distance > _far + radius)
            return false;
        var x = new Vector3(model.M11, model.M12, model.M13) * bounds.HalfSize.X;
        var y = new Vector3(model.M21, model.M22, model.M23) * bounds.HalfSize.Y;
        var z = new Vector3(model.M31, model.M32, model.M33) * bounds.HalfSize.Z;
        return Reaches(-_forward) && Reaches(_outRight) && Reaches(_outLeft) && Reaches(_outAbove) && Reaches(_outBelow);

        // Whether the corner that lies farthest inside is on the view's side.
        bool Reaches(Vector3 wayOut) =>
            Vector3.Dot(way, wayOut)
            <= MathF.Abs(Vector3.Dot(x, wayOut)) + MathF.Abs(Vector3.Dot(y, wayOut)) + MathF.Abs(Vector3.Dot(z, wayOut));
    }

    public static (Vector3 Centre, float Radius) BallAround(Bounds bounds, in Matrix4x4 model)
    {
        float scale = MathF.Sqrt(
            MathF.Max(
                new Vector3(model.M11, model.M12, model.M13).LengthSquared(),
                MathF.Max(
                    new Vector3(model.M21, model.M22, model.M23).LengthSquared(),
                    new Vector3(model.M31, model.M32, model.M33).LengthSquared()
                )
            )
        );
        return (Vector3.Transform(bounds.Centre, model), bounds.HalfSize.Length() * scale);
    }
}
