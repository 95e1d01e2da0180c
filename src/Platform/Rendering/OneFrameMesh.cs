using System.Numerics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A mesh at a place for one camera and one frame. Its values win over the material's.</summary>
public readonly record struct OneFrameMesh(
    Mesh Mesh,
    int SubMesh,
    Material Material,
    Matrix4x4 Place,
    Camera Camera,
    ShaderValues? Values = null
);
