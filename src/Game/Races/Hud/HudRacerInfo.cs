using System.Globalization;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>Shows one racer during a race: name, points so far, ship and weapon.</summary>
public sealed class HudRacerInfo : Component
{
    private const float HitScale = 1.08f;

    public bool IsPlayer;
    public Image RacerAvatarPicture = null!;
    public Label RacerNameText = null!;
    public Label ScoreText = null!;

    public WeaponInfo Weapon = null!;
    public DrawnElement Ship = null!;
    public ShieldBar Shield = null!;
    public TimeLost TimeLost = null!;

    private ActorLogicShip? _ship;

    public Racer Racer => RaceSession.Current!.GetRacer(IsPlayer);

    /// <summary>The points to show. They change step by step while the points of a round are added.</summary>
    public int Score
    {
        get;
        set
        {
            field = value;
            ScoreText.Text = value.ToString("n0", CultureInfo.CurrentCulture);
        }
    }

    /// <summary>Shows the racer of a new round.</summary>
    public void Fill()
    {
        var chosen = RaceSession.Current!;
        var pilot = IsPlayer ? RaceSession.Player : chosen.Opponent;
        RacerNameText.Text = pilot.Name;
        RacerAvatarPicture.Sprite = pilot.Avatar;
        Score = IsPlayer ? chosen.Scoreboard.TotalPointsPlayer : chosen.Scoreboard.TotalPointsOpponent;
        var round = RaceSession.Round;
        _ship = IsPlayer ? round?.PlayerShip : round?.OpponentShip;
        if (_ship)
            _ship.Damaged += _ => Tweening.PingScale(this, HitScale, 0.25f);
        (Weapon.Weapon, Weapon.Level) = (Racer.Weapon, Racer.WeaponLevel);
        Ship.Redraw();
        Shield.Watch(_ship);
        TimeLost.Watch(round?.HitsOn(IsPlayer));
    }

    protected override void OnUpdate()
    {
        // The weapon is spent.
        if (Weapon.IsWeaponValid && _ship.OrNone() is { HasWeaponValid: false })
            Weapon.Weapon = null;
    }
}
