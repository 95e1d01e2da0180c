using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>The band that runs across the track for a moment when something is about to happen there. It takes no touches.</summary>
public sealed class EventWarning : Component
{
    public string Voice = "";

    /// <summary>The band's movement is its first clip.</summary>
    public ClipPlayer Band = null!;

    public bool IsShown => Band.Object.IsActive;

    public void Play()
    {
        Band.Object.SetActive(true);
        Band.Play();
        Sounds.Play(Voice);
    }

    protected override void OnEnabled() => Band.Object.SetActive(false);

    protected override void OnUpdate()
    {
        if (IsShown && !Band.IsPlaying)
            Band.Object.SetActive(false);
    }
}
