using System.Numerics;

namespace Quennarvolt.Platform.Rendering;

public readonly record struct PicturePart(Mesh Mesh, Material Material, Matrix4x4 Place);

/// <summary>What a picture of models shows, and from where.</summary>
public sealed record ModelShot(params PicturePart[] Parts)
{
    public Vector3 Eye { get; init; } = new(0, 3, -8);

    public Vector3 Target { get; init; }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; init; } = 30;

    public Atmosphere Light { get; init; } = new();
}

/// <summary>
/// A still picture of 3D models on a transparent background. The renderer takes it when it is first shown; the models may
/// be made on another thread until then.
/// </summary>
public sealed class ModelPicture(string name, int size, Task<ModelShot> shot) : Texture(name, size, size, null)
{
    public ModelShot Shot => shot.GetAwaiter().GetResult();
}
