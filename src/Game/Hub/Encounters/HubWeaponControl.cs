using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>Fires the weapon of the ship that the cameras show. Its pilot also fires by itself.</summary>
public sealed class HubWeaponControl : WeaponControl
{
    /// <summary>Seconds after a cut in which a press still counts for the ship that was shown before.</summary>
    private const float SecondsAfterCut = 0.3f;

    /// <summary>How long the control stays with its ship while the cameras show none of the player's, as after a hit.</summary>
    private const float SecondsWithoutShip = 3;

    /// <summary>Takes the place of this control while it is shown.</summary>
    public OrbitalLaserFireButton LaserButton = null!;

    private ActorLogicShip? _ship;
    private float _secondsAway;

    /// <summary>Hits on a merge track pay nothing.</summary>
    public override bool IsInEarnest => false;

    /// <summary>False below a popup, where the player couldn't press the button: it fades away, and the pilot goes on firing alone.</summary>
    protected override bool MayFire =>
        ScreenMainUI.Instance is { } hub && ScreenStack.Instance.IsInFront(hub, besides: ScreenAchievementEarned.Instance);

    /// <summary>Whether nothing else is shown in the place of this control.</summary>
    private bool HasRoom => !LaserButton.IsShown && Duel.Instance is { IsStaged: false };

    /// <summary>The ship that the cameras show, or whose shot they follow.</summary>
    private static ActorLogicShip? ShipInPicture =>
        SceneCameras.Instance?.Target is { } target
        && (target.FiredBy.OrNone() ?? target) is ActorLogicShip { Allegiance: Allegiance.Player } ship
            ? ship
            : null;

    /// <summary>The weapon of the ship. An attacker in a duel has none for the player: it is kept for the shot that decides the duel.</summary>
    protected override WeaponBase? FindWeapon() =>
        HasRoom && _ship.OrNone() is { IsActorAlive: true } ship && !(IDuel.Current.OrNone() is { } duel && duel.IsAttacker(ship.IdActor))
            ? ship.Weapon as WeaponBase
            : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The confirm key presses the button that has the focus, so it can't fire.
        FireButton.Triggers = [Key.Space];
    }

    protected override void OnDisabled() => TurnTo(null);

    protected override void OnUpdate()
    {
        FollowPicture();
        base.OnUpdate();
    }

    private void FollowPicture()
    {
        var shown = ShipInPicture;
        _secondsAway = shown == _ship ? 0 : _secondsAway + Clock.UnscaledDelta;
        if (_secondsAway > (shown is null ? SecondsWithoutShip : SecondsAfterCut) && !FireButton.IsHeld)
            TurnTo(shown);
    }

    private void TurnTo(ActorLogicShip? ship) => (_ship, _secondsAway) = (ship, 0);
}
