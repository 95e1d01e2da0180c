using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks;

/// <summary>A piece of a place that is drawn or left out as a whole.</summary>
internal sealed record ModelPart(Mesh Mesh, Material Material)
{
    public Mesh? FarMesh { get; init; }
    public float FarDistance { get; init; } = 300;
    public float VisibleDistance { get; init; } = float.PositiveInfinity;
    public bool CastsShadow { get; init; } = true;

    /// <summary>Called for the part's object in each scene, such as to make it move.</summary>
    public Action<SceneObject>? Enliven { get; init; }

    public void AddTo(SceneObject parent)
    {
        var renderer = parent.Transform.AddMesh(Mesh.Name, Mesh, Material);
        renderer.FarMesh = FarMesh;
        renderer.FarDistance = FarDistance;
        renderer.VisibleDistance = VisibleDistance;
        renderer.CastsShadow = CastsShadow;
        Enliven?.Invoke(renderer.Object);
    }
}
