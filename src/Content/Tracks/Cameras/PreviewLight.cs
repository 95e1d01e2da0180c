using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>A track that isn't the player's yet lies in the dark, with only its lights on, as before an opening night.</summary>
internal sealed class PreviewLight : Component
{
    private const float Daylight = 0.5f;
    private const float Vignette = 0.7f;

    private (float Daylight, float Vignette) _usual;

    protected override void OnEnabled()
    {
        _usual = (ViewEffects.Daylight, ViewEffects.Vignette);
        (ViewEffects.Daylight, ViewEffects.Vignette) = (Daylight, Vignette);
    }

    protected override void OnDisabled() => (ViewEffects.Daylight, ViewEffects.Vignette) = _usual;
}
