using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Rendering.Effects;

/// <summary>A component that paints light or smoke into the world.</summary>
public abstract class WorldEffect : Component
{
    /// <summary>The effect is laid over the picture like smoke, instead of being added like light.</summary>
    public bool IsSmoke;

    /// <summary>Called once for each camera and frame.</summary>
    public abstract void Paint(EffectList list);

    protected override void OnEnabled() => RenderList.Add(this);

    protected override void OnDisabled() => RenderList.Remove(this);
}
