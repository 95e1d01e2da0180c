using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Shines along its object's forward axis. It takes the sun's place for cameras that see nothing but its layers.</summary>
public sealed class DirectionalLight : Component
{
    public Color Color = Color.White;
    public float Intensity = 1;

    /// <summary>One bit for each layer that the light reaches.</summary>
    public uint LayerMask = uint.MaxValue;

    protected override void OnEnabled() => RenderList.Add(this);

    protected override void OnDisabled() => RenderList.Remove(this);
}
