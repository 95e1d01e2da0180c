/*
 * Shows a short text at full opacity, leaves it readable for two seconds, then fades it out and
 * switches its object off. A new text restarts that time, and a change of the localised texts or
 * the disabling of the object ends it early.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Says something for a moment, such as why a press did nothing.</summary>
public sealed class BriefSign : Component
{
    private const float SecondsToRead = 2;
    private const float FadeSeconds = 0.2f;

    private readonly Tweening.CancellationToken _fade = new();

    public Label Text = null!;

    public void Say(string text)
    {
        Text.Text = text;
        Object.SetActive(true);
        // A fade left from the previous text must end here, or it would go on dimming this one and
        // switch it off too soon.
        _fade.Cancel();
        Object.SetAlpha(1);
        Tweening.Fade(
            Object,
            InOrOut.Out,
            FadeSeconds,
            new()
            {
                Delay = SecondsToRead,
                OnComplete = () => Object.SetActive(false),
                Cancellation = _fade,
            }
        );
    }

    protected override void OnEnabled() => LocalisedTexts.TextsChanged += Remove;

    /// <summary>Removes the sign, so that it isn't there when its screen comes back.</summary>
    protected override void OnDisabled()
    {
        LocalisedTexts.TextsChanged -= Remove;
        Remove();
    }

    private void Remove()
    {
        _fade.Cancel();
        Object.SetActive(false);
    }
}
