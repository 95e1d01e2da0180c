using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>For the ship in the picture. Its pilot fires too, whenever it sees fit.</summary>
public sealed class HubWeaponControl : WeaponControl
{
    /// <summary>A press that was on its way when the cameras cut to another ship still finds what it was meant for.</summary>
    private const float SecondsAfterCut = 0.3f;

    /// <summary>Whoever was hit is in the picture for a moment.</summary>
    private const float SecondsWithoutShip = 3;

    /// <summary>It needs the room.</summary>
    public OrbitalLaserFireButton LaserButton = null!;

    private ActorLogicShip? _ship;
    private float _secondsAway;

    protected override bool HasVoice => false;

    private bool HasRoom =>
        ScreenHelper.HudOnTop
        && !HubMoments.IsCalm
        && !LaserButton.IsShown
        && ControllerQte.Instance is { IsStaged: false }
        && ScreenMainUI.Instance is { MusicWidget.IsShown: false };

    /// <summary>Or the one whose shot the cameras follow.</summary>
    private static ActorLogicShip? ShipInPicture =>
        GameCameraManager.Instance?.Target.OrNone() is { } target && (target.FiredBy.OrNone() ?? target) is ActorLogicShip { Allegiance: Allegiance.Player } ship
            ? ship
            : null;

    protected override WeaponBase? FindWeapon()
    {
        FollowPicture();
        return HasRoom && _ship.OrNone() is { IsActorAlive: true } ship ? ship.Weapon as WeaponBase : null;
    }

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

    private void TurnTo(ActorLogicShip? ship) => (_ship, _secondsAway) = (ship, 0);

    private void OnFired(ActorLogicShip ship)
    {
        if (ship != _ship || !IsInUse)
            return;
        // The cameras follow the shot of whoever took aim, as pilots do before they fire.
        ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToFire, true);
        ship.ActorDataShip.SetFlagShip(ShipFlags.AboutToFire, false);
    }
}
