/*
 * Polls the hit tally each frame and compares its seconds with the highest value seen since Watch;
 * a rise rewrites the text and restarts the countdown from which the alpha follows. Watch puts
 * everything back to 0, so time already in a new tally counts as a rise.
 */
using System.Globalization;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Tells beside a racer how much time all hits of the round have cost, whenever that becomes more.</summary>
public sealed class TimeLost : Component
{
    private const float SecondsToRead = 1.2f;
    private const float FadeSeconds = 0.25f;

    public FadeGroup Fade = null!;
    public Label SecondsText = null!;

    private HitCount? _hits;
    private float _secondsLeft;

    /// <summary>What the hits have cost so far.</summary>
    public float Seconds { get; private set; }

    internal void Watch(HitCount? hits)
    {
        _hits = hits;
        Seconds = _secondsLeft = Fade.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        float seconds = _hits?.Seconds ?? 0;
        // Needs the old Seconds, so it has to run before they are updated below.
        _secondsLeft = seconds > Seconds ? SecondsToRead : _secondsLeft - Clock.Delta;
        // Stays at 1 until the last 0.25 s; 0.1 s left gives 0.4. The clamp holds it at 0 while
        // the countdown runs on below zero.
        Fade.Alpha = Scalars.Clamp01(_secondsLeft / FadeSeconds);
        if (seconds <= Seconds)
            return;
        Seconds = seconds;
        SecondsText.Text = string.Format(
            CultureInfo.CurrentCulture,
            LocalisedTexts.Instance.GetString("UI.RACE.TIME_LOST"),
            $"{Seconds:0.00}"
        );
    }
}
