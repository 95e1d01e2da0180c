using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>
/// For the ship in the picture. Its pilot leaves each shot to the player for a moment before it fires by itself. The player
/// fires only at the pilot's target, and hits nobody else.
/// </summary>
public sealed class HubWeaponControl : WeaponControl
{
    private const float PilotPatience = 2;

    /// <summary>A press that was on its way when the cameras cut to another ship still finds what it was meant for.</summary>
    private const float SecondsAfterCut = 0.3f;

    /// <summary>Whoever was hit is in the picture for a moment.</summary>
    private const float SecondsWithoutShip = 3;

    private const float SecondsOfShot = 4;

    /// <summary>It needs the room.</summary>
    public OrbitalLaserFireButton LaserButton = null!;

    private ActorLogicShip? _ship;
    private float _secondsAway;
    private double _shotEnds;

    /// <summary>The player looks at what a shot does.</summary>
    public bool IsShotOn => Clock.Time < _shotEnds;

    protected override bool HasVoice => false;

    private bool HasRoom =>
        ScreenHelper.HudOnTop
        && !HubMoments.IsCalm
        && !LaserButton.IsShown
        && ControllerQte.Instance is { IsActive: false }
        && ScreenMainUI.Instance is { DailyGoalsDrawer.IsExpanded: false, MusicWidget.IsShown: false };

    /// <summary>Or the one whose shot the cameras follow.</summary>
    private static ActorLogicShip? ShipInPicture =>
        GameCameraManager.Instance?.Target.OrNone() is { } target && (target.FiredBy.OrNone() ?? target) is ActorLogicShip { Allegiance: Allegiance.Player } ship
            ? ship
            : null;

    protected override WeaponBase? FindWeapon()
    {
        FollowPicture();
        if (_ship.OrNone() is not { IsActorAlive: true } ship)
            return null;
        bool hasRoom = HasRoom;
        ship.Fight.PilotPatience = hasRoom ? PilotPatience : 0;
        return hasRoom ? ship.Weapon as WeaponBase : null;
    }

    protected override bool Fire(WeaponBase weapon) => weapon.Quarry.OrNone() is { } quarry && (weapon.FireTap(quarry) || weapon.IsHeldToFire);

    protected override void OnCreated()
    {
        base.OnCreated();
        // The confirm key uses what has the focus.
        BtnFire.Triggers = [Key.Space];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        WeaponBase.Fired += OnFired;
    }

    protected override void OnDisabled()
    {
        WeaponBase.Fired -= OnFired;
        TurnTo(null);
    }

    private void FollowPicture()
    {
        var shown = ShipInPicture;
        _secondsAway = shown == _ship ? 0 : _secondsAway + Clock.UnscaledDelta;
        if (_secondsAway > (shown is null ? SecondsWithoutShip : SecondsAfterCut) && !BtnFire.IsHeld)
            TurnTo(shown);
    }

    private void TurnTo(ActorLogicShip? ship)
    {
        if (_ship)
            _ship.Fight.PilotPatience = 0;
        (_ship, _secondsAway) = (ship, 0);
    }

    private void OnFired(ActorLogicShip ship)
    {
        if (ship != _ship || !BtnFire.IsHeld)
            return;
        (ship.Brain?.GetBehaviour(BehaviourKind.Attack) as BehaveAttackShipBase)?.TakeAimAnew();
        _shotEnds = Clock.Time + SecondsOfShot;
        ControllerPlayerStats.CountShot();
    }
}
