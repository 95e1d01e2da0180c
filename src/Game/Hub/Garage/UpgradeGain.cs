/*
 * Keeps the old value and its formatter from ShowBefore, which has to come before CountUp, since
 * the tween there starts from the one and writes both labels with the other.
 */
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>A value that an upgrade has raised, with the gain beside it.</summary>
public sealed class UpgradeGain : Component
{
    private const float CountDelay = 0.15f;
    private const float CountSeconds = 0.25f;

    public Label ValueText = null!;
    public Label GainText = null!;

    private double _before;
    private Func<double, string> _format = null!;

    public void ShowBefore(double value, Func<double, string> format)
    {
        (_before, _format) = (value, format);
        ValueText.Text = format(value);
        GainText.Object.SetActive(false);
    }

    public void CountUp(double after, float delay)
    {
        double gain = after - _before;
        GainText.FlickerIn(delay);
        // With a delay of 0.5 the numbers run from 0.65 to 0.9 seconds, after the gain has begun
        // to flicker in.
        Tweening.Tween(
            0,
            1,
            CountSeconds,
            share =>
            {
                // From 100 to 120, a share of 0.5 shows 110 and +10.
                ValueText.Text = _format(Maths.Lerp(0, _before, 1, after, share));
                GainText.Text = $"+{_format(gain * share)}";
            },
            new()
            {
                Delay = delay + CountDelay,
                Owner = Object,
                ShowsStart = true,
            }
        );
    }
}
