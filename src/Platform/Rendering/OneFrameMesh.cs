using System.Numerics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A part of a mesh that is drawn for one frame. Its values win over the material's.</summary>
/// <param name="Camera">Null: all cameras that see the layer.</param>
public readonly record struct OneFrameMesh(
    Mesh Mesh,
    int SubMesh,
    Material Material,
    Matrix4x4 Model,
    Camera? Camera,
    int Layer,
    ShaderValues? Values = null
)
{
    internal bool IsFor(Camera camera) => (Camera is null || ReferenceEquals(Camera, camera)) && camera.Sees(Layer);
}
