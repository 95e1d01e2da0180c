/*
 * Each frame the drawn share chases the watched ship's shield value, and Show turns it into width,
 * colour, blinking and the text for an empty shield. Watch sets the ship and resets the state;
 * without a ship, OnUpdate leaves everything as it stands. OnCreated has to come before the first
 * Show, which overwrites the width it measures.
 */
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Shows what is left of a racer's shield, from the start of the race on.</summary>
public sealed class ShieldBar : Component
{
    private const float FadeSeconds = 0.3f;
    private const float LowShare = 0.3f;
    private const float SharePerSecond = 1.2f;

    /// <summary>Length of the two blinks when the shield gets low.</summary>
    private const float BlinkSeconds = 0.8f;

    private const float PulseWhenGone = 1.2f;

    public Graphic Bar = null!;
    public Color UsualColor;
    public Color LowColor;
    public FadeGroup Fade = null!;

    /// <summary>Tells what it means that the shield is gone.</summary>
    public Label GoneText = null!;

    private ActorLogicShip? _ship;
    private float _fullWidth;
    private float _share;
    private float _sinceLow;

    public void Watch(ActorLogicShip? ship)
    {
        _ship = ship;
        (_share, _sinceLow) = (1, 0);
        Fade.Alpha = 0;
        Show();
    }

    protected override void OnCreated() => _fullWidth = Bar.Rect.Size.X;

    protected override void OnUpdate()
    {
        if (_ship.OrNone() is not { } ship)
            return;
        bool isRaceOn = RaceSession.Round is { State: >= Round.RoundState.Racing };
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isRaceOn ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
        _share = Scalars.MoveTowards(_share, ship.ShieldHealthNorm, SharePerSecond * Clock.Delta);
        // A frame at or above LowShare sets this back to 0, so the next drop below it blinks anew.
        _sinceLow = _share < LowShare ? _sinceLow + Clock.Delta : 0;
        Show();
    }

    private void Show()
    {
        bool isGone = _share <= 0;
        // Has to be asked before SetActive below: the text is still inactive when the share
        // reaches 0, so it pulses once and not in each frame.
        if (isGone && !GoneText.Object.IsActive)
            Tweening.PingScale(GoneText, PulseWhenGone, BlinkSeconds);
        GoneText.Object.SetActive(isGone);
        Bar.Rect.Size = Bar.Rect.Size with { X = _fullWidth * _share };
        Bar.Color = _share < LowShare ? LowColor : UsualColor;
        // Two cycles of 0.4 s, each dark in its second half: 0.3 s gives 0.75, dark; 0.5 s gives
        // 1.25 % 1 = 0.25, bright.
        bool isDark = _sinceLow < BlinkSeconds && _sinceLow * 2 / BlinkSeconds % 1 > Shares.Half;
        Bar.Alpha = isDark ? 0.2f : 1;
    }
}
