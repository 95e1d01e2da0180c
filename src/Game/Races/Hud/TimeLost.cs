using System.Globalization;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Counts beside a racer how much time hits are costing, for as long as they slow the ship.</summary>
public sealed class TimeLost : Component
{
    private const float SecondsToRead = 1.2f;
    private const float FadeSeconds = 0.25f;

    public FadeGroup Fade = null!;
    public Label SecondsText = null!;

    private ActorLogicShip? _ship;
    private float _secondsLeft;

    /// <summary>What the last hits have cost.</summary>
    public float Seconds { get; private set; }

    public void Watch(ActorLogicShip? ship)
    {
        _ship = ship;
        Seconds = _secondsLeft = Fade.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        float lost = _ship.OrNone()?.SpeedData?.SecondsLostToWeapons ?? 0;
        _secondsLeft = lost > 0 ? SecondsToRead : _secondsLeft - Clock.Delta;
        Fade.Alpha = Scalars.Clamp01(_secondsLeft / FadeSeconds);
        if (_secondsLeft <= 0)
            Seconds = 0;
        if (lost <= 0)
            return;
        Seconds += lost;
        SecondsText.Text = string.Format(
            CultureInfo.CurrentCulture,
            LocalisedTexts.Instance.GetString("UI.RACE.TIME_LOST"),
            $"{Seconds:0.00}"
        );
    }
}
