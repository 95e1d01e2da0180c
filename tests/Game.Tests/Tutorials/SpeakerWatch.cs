/*
 * Compares the panel of the current speaker with the frame before, and lists each change of place
 * in Jumps.
 */
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>Notes when a speaker moves to another place in the middle of a speech.</summary>
internal sealed class SpeakerWatch : Component
{
    private UICharacterPanel? _speaker;
    /// <summary>
    /// A boxed tuple of position, scale and mirroring; Equals compares its values.
    /// </summary>
    private object? _place;

    public List<string> Jumps { get; } = [];

    protected override void OnLateUpdate()
    {
        var popup = ScreenCharacterPopup.Instance;
        if (popup is not { IsSpeaking: true })
        {
            // Forgetting the speaker lets the next speech begin elsewhere without counting as a
            // jump.
            _speaker = null;
            return;
        }
        var (last, before) = (_speaker, _place);
        _speaker = popup.CurrentPanel;
        _place = (_speaker.Transform.LocalPosition, _speaker.Transform.LocalScale, _speaker.IsMirrored);
        if (last == _speaker && !_place.Equals(before))
            Jumps.Add($"{ScreenStack.Instance.CurrentLocation}: \"{_speaker.SpeechBubbleText.Text}\" from {before} to {_place}");
    }
}
