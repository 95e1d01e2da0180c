using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Simplifies an object on a weak machine. This is decided once, before the object is first drawn.</summary>
public abstract class LowFidelityChange : Component
{
    /// <summary>Makes the change on any machine.</summary>
    public abstract void Change();

    protected sealed override void OnStart()
    {
        if (Fidelity.IsSimple)
            Change();
    }
}

/// <summary>Leaves its object out, or only switches some components off.</summary>
public sealed class DeactivateOnLowFidelity : LowFidelityChange
{
    public Component[] Components = [];

    public override void Change()
    {
        if (Components.Length == 0)
            Object.SetActive(false);
        foreach (var component in Components)
            if (component)
                component.IsEnabled = false;
    }
}

/// <summary>Shows a cheaper object instead.</summary>
public sealed class SwapObjectOnLowFidelity : LowFidelityChange
{
    public SceneObject Original = null!;

    /// <summary>The cheaper object, which is inactive until then.</summary>
    public SceneObject Cheaper = null!;

    public override void Change()
    {
        Original.SetActive(false);
        Cheaper.SetActive(true);
    }
}

/// <summary>Gives the renderers of its object cheaper materials.</summary>
public sealed class SwapMaterialOnLowFidelity : LowFidelityChange
{
    /// <summary>Null: the materials of <see cref="LowFidelityMaterials"/>.</summary>
    public Material? Cheaper;

    /// <summary>The only material that is replaced. Null: all are.</summary>
    public Material? OnlyInsteadOf;

    public bool AffectsChildren;

    public override void Change()
    {
        foreach (var renderer in GetAllInChildren<MeshRenderer>(includeInactive: true))
            if (renderer.Material is { } normal && (OnlyInsteadOf ?? normal) == normal && (AffectsChildren || renderer.Object == Object))
                renderer.Material = Cheaper ?? LowFidelityMaterials.Instance.Find(normal) ?? normal;
    }
}
