using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art;

/// <summary>The light for pictures of models, and the view of them from ahead and above.</summary>
public static class Studio
{
    public static Atmosphere Light { get; } =
        new()
        {
            SunAzimuth = 145,
            SunHeight = 48,
            SunLight = new Vector3(2.9f, 2.7f, 2.5f),
            AmbientAbove = new Vector3(0.55f, 0.68f, 0.95f),
            AmbientBelow = new Vector3(0.30f, 0.26f, 0.34f),
            Haze = new Vector3(0.75f, 0.84f, 0.95f),
            Clouds = 0.35f,
            Exposure = 0.62f,
            HazeDensity = 0,
            IsIndoors = true,
        };

    /// <summary>The light for models that the player turns. It comes over the left shoulder.</summary>
    public static Atmosphere Turntable { get; } = Light with { SunAzimuth = 225, SunHeight = 45 };

    /// <summary>Takes the models in a pose, as large as the picture allows.</summary>
    /// <param name="steepness">How high the camera stands above the models for each unit that it is ahead of them.</param>
    /// <param name="room">Size of the picture by that of the models.</param>
    public static ModelShot Frame(PicturePart[] parts, Quaternion pose, float steepness, float distance, float room)
    {
        var toEye = Vectors.Normalise(new Vector3(0, steepness, -1));
        var up = Vector3.Cross(toEye, -Vector3.UnitX);
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        PicturePart[] posed = [.. parts.Select(part => part with { Model = part.Model * Matrix4x4.CreateFromQuaternion(pose) })];
        foreach (var part in posed)
        foreach (ref readonly var vertex in part.Mesh.Vertices.AsSpan())
        {
            var point = Vector3.Transform(vertex.Position, part.Model);
            float nearness = distance / (distance - Vector3.Dot(point, toEye));
            var seen = new Vector2(point.X, Vector3.Dot(point, up)) * nearness;
            min = Vector2.Min(min, seen);
            max = Vector2.Max(max, seen);
        }
        var (middle, size) = ((min + max) / 2, max - min);
        var target = Vector3.UnitX * middle.X + up * middle.Y;
        return new ModelShot(posed)
        {
            Target = target,
            Eye = target + toEye * distance,
            FieldOfView = Camera.FieldOfViewFor(MathF.Max(size.X, size.Y) * room, distance),
            Light = Light,
        };
    }
}
