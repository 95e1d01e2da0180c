using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>Hides its ship from radars, aims and eyes for a while.</summary>
public sealed class WeaponCloak(ActorLogicShip owner, int level) : WeaponBase(WeaponType.CLOAK, owner, owner.Nose, level)
{
    private const float UsualTime = 5;

    public float TimeActive { get; private set; } = UsualTime;

    public float TimeLeft { get; private set; }

    public bool IsActive => TimeLeft > 0;

    /// <summary>A cloak works at any distance.</summary>
    public override TargetPlace TargetPlace => TargetPlace.InReach;

    public override WeaponStatus Status => IsActive ? new WeaponStatus(WeaponPhase.Firing, TimeLeft / TimeActive) : base.Status;

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget) || IsActive)
            return false;
        TimeLeft = TimeActive;
        SetCloak(true);
        CountShot(hasHit: true);
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!IsActive)
            return;
        TimeLeft = MathF.Max(0, TimeLeft - TrackClock.Delta);
        if (IsActive)
            return;
        SetCloak(false);
        SpendAmmo();
    }

    public override void ShutDown() => SetCloak(false);

    private void SetCloak(bool isOn) => Owner.ActorDataShip.SetFlagShip(ShipFlags.CloakOn, isOn);
}
