using GameDefines;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>Hides its ship from radars, aims and eyes for a while.</summary>
public sealed class WeaponCloak(ActorLogicShip owner, int level) : WeaponBase(eWeaponType.CLOAK, owner, owner._pTransNose, level)
{
    private const float UsualTime = 5;

    public float _pTimeActive => Read("TimeActive", UsualTime);

    public float _pTimeLeft { get; private set; }

    public bool _pIsActive => _pTimeLeft > 0;

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride) || _pIsActive)
            return false;
        _pTimeLeft = _pTimeActive;
        SetCloak(true);
        CountShot();
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!_pIsActive)
            return;
        _pTimeLeft -= Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (_pIsActive)
            return;
        SetCloak(false);
        SpendAmmo();
    }

    public override void ShutDown() => SetCloak(false);

    private void SetCloak(bool isOn) => Owner._pActorDataShip.SetFlagShip(eShipFlags.CLOAK_ON, isOn);
}
