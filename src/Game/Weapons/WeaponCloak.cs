/*
 * Hides the ship by setting a flag in its data for as long as _timeLeft is above zero. FireTap
 * starts the time and sets the flag; Update counts down, then clears the flag and spends the
 * ammunition. So the ammunition goes at the end of the cloak, not at the tap.
 */
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>Hides its ship from radars, aims and eyes for a while.</summary>
public sealed class WeaponCloak(ActorLogicShip owner, int level) : WeaponBase(WeaponType.CLOAK, owner, owner.Nose, level)
{
    private float _timeLeft;

    /// <summary>Seconds for which the ship is hidden.</summary>
    [Expose]
    public float TimeActive { get; private set; } = 5;

    public bool IsActive => _timeLeft > 0;

    /// <summary>A cloak works at any distance.</summary>
    public override TargetPlace TargetPlace => TargetPlace.InReach;

    public override WeaponStatus Status => IsActive ? new WeaponStatus(WeaponPhase.Firing, _timeLeft / TimeActive) : base.Status;

    protected override string OwnReadings => $"Active Time = {TimeActive:N2}\n" + (IsActive ? $"Time Left = {_timeLeft:N2}\n" : "");

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        // A tap while the cloak runs is refused, so it can't prolong the time.
        if (!base.FireTap(sureTarget) || IsActive)
            return false;
        _timeLeft = TimeActive;
        SetCloak(true);
        CountShot(hasHit: true);
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!IsActive)
            return;
        // With 0.01 seconds left and a frame of 0.02, this gives 0 and the end below runs once;
        // the next frame leaves at the first check.
        _timeLeft = MathF.Max(0, _timeLeft - TrackClock.Delta);
        if (IsActive)
            return;
        SetCloak(false);
        SpendAmmo();
    }

    public override void ShutDown() => SetCloak(false);

    private void SetCloak(bool isOn) => Owner.ActorDataShip.SetFlagShip(ShipFlags.CloakOn, isOn);
}
