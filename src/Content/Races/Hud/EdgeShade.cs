using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Races.Hud;

/// <summary>Darkens the edges of the picture, so that the player looks at its middle.</summary>
internal sealed class EdgeShade : Component
{
    private const float Darkness = 0.8f;
    private const float ChangePerSecond = 1.5f;

    private float _usual;

    protected override void OnEnabled() => _usual = ViewEffects.Vignette;

    protected override void OnUpdate() =>
        ViewEffects.Vignette = Scalars.MoveTowards(ViewEffects.Vignette, Darkness, ChangePerSecond * Clock.UnscaledDelta);

    protected override void OnDisabled() => ViewEffects.Vignette = _usual;
}
