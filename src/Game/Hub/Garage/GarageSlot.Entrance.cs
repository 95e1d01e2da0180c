/*
 * Times one garage row's entrance by delays alone, so no step waits for another to end.
 * ScreenGarage starts it with a delay that grows from row to row, and calls ResetAnimation when
 * the list gives a row up. Each entrance begins with that same reset.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>The row slides in from the right. Then its ship lights up, and the name is typed.</summary>
public sealed partial class GarageSlot
{
    private const float SlideSeconds = 0.2f;
    private const float SlideWay = 400;
    private const float SecondsToName = 0.1f;

    /// <summary>Holds everything on the row.</summary>
    public InterfaceRect Row = null!;

    private readonly Tweening.CancellationToken _entrance = new();

    public void AnimateIn(float delay)
    {
        ResetAnimation();
        Tweening.Fade(Row.Object, InOrOut.In, SlideSeconds, new() { Delay = delay, Cancellation = _entrance });
        Tweening.Tween(
            SlideWay,
            0,
            SlideSeconds,
            way => Row.AnchoredPosition = new Vector2(way, 0),
            new()
            {
                Ease = Easing.EaseType.EaseOutCircle,
                Delay = delay,
                Owner = Object,
                ShowsStart = true,
                Cancellation = _entrance,
            }
        );
        // For a delay of 0.08 the ship lights up at 0.28 seconds and the name starts at 0.38.
        ShipPopupButton.FlickerIn(delay + SlideSeconds);
        NameText.TickerText(delay + SlideSeconds + SecondsToName);
    }

    /// <summary>Called when the row shows another ship.</summary>
    public void ResetAnimation()
    {
        // Stops fade and slide first, since a slide still running would move the row away from
        // zero again.
        _entrance.Cancel();
        ShipPopupButton.CancelFlickerIn();
        NameText.CancelTickerText();
        Tweening.ResetFade(Row.Object);
        Row.AnchoredPosition = Vector2.Zero;
    }
}
