using System.Numerics;

namespace Quennarvolt.Platform.Rendering;

public readonly record struct PicturePart(Mesh Mesh, Material Material, Matrix4x4 Place);

/// <summary>A still picture of 3D models on a transparent background. The renderer takes it when it is first shown.</summary>
public sealed class ModelPicture(string name, int size, params PicturePart[] parts) : Texture(name, size, size, null)
{
    public PicturePart[] Parts { get; } = parts;

    public Vector3 Eye { get; init; } = new(4, 3, 8);

    public Vector3 Target { get; init; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; init; } = 30;

    public Atmosphere Light { get; init; } = new();
}
