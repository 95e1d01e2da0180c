/*
 * Draws what the player drags and keeps it under the finger. Taking it redraws the content and
 * starts the shrinking, following moves it, and the end is either an instant hiding or a fade that
 * hides it when done.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>The thing that the player has picked up. It shrinks onto the finger and follows it.</summary>
public class HeldThing : DrawnElement
{
    private const float LiftSeconds = 0.2f;
    private const float FadeSeconds = 0.25f;
    private const float LiftFromScale = 3;

    private readonly Tweening.CancellationToken _fade = new();

    public void Take(PointerEvent pointer)
    {
        // If the last thing is still fading, its end would switch this one off in the player's
        // hand.
        _fade.Cancel();
        Object.SetActive(true);
        this.SetAlpha(1);
        Redraw();
        Follow(pointer);
        // Starts at three times the size and settles at 1.
        Tweening.TweenLocalScale(
            this,
            Vector3.One,
            LiftSeconds,
            new Vector3(LiftFromScale),
            new() { Ease = Easing.EaseType.EaseOutCircle }
        );
    }

    public void Follow(PointerEvent pointer)
    {
        // When the screen point can't be converted, the thing stays where it was.
        if (Rect.ParentRect!.ScreenToLocal(pointer.Position, out var finger))
            Rect.LocalPosition = new Vector3(finger, 0);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>Fades the thing away when it was dropped where it can't be.</summary>
    public void FadeOut() =>
        Tweening.Fade(
            Object,
            InOrOut.Out,
            FadeSeconds,
            new()
            {
                OnComplete = Hide,
                Cancellation = _fade,
                Ease = Easing.EaseType.EaseOut,
            }
        );
}
