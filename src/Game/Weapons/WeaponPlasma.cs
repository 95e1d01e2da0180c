using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A bolt that grows at the ship's nose while fire is held and leaves by itself when it is charged.</summary>
public sealed class WeaponPlasma : WeaponRanged
{
    private SceneObject? _goCharge;

    public WeaponPlasma(ActorLogicShip owner, int level)
        : base(eWeaponType.PLASMA, owner, owner._pTransNose, level)
    {
        _goCharge = PoolHubLocal._pInstance.OrNone()?.RequestPooledGameObject(ePooledObjectType.FX_CHARGE_PLASMA_01, initialise: true);
        if (_goCharge == null)
            return;
        _goCharge.Transform.SetParent(Muzzle);
        _goCharge.Transform.LocalPosition = Vector3.Zero;
        ShowCharge();
    }

    protected override ePooledObjectType Pool => ePooledObjectType.ACTOR_PLASMA_01;

    /// <summary>It can only be held.</summary>
    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        base.FireTap(targetOverride);
        return false;
    }

    public override void Update()
    {
        base.Update();
        if (_pWeaponsValidForUse && _pIsCharged)
        {
            Launch(NoTarget);
            CountShot();
            SpendAmmo();
        }
        ShowCharge();
    }

    public override void ShutDown()
    {
        if (_goCharge)
            PoolHubLocal._pInstance.OrNone()?.ReturnInstance(_goCharge!.InstanceId, ePooledObjectType.FX_CHARGE_PLASMA_01);
        _goCharge = null;
    }

    private void ShowCharge()
    {
        if (!_goCharge)
            return;
        _goCharge!.SetActive(_pChargeTimeNormalised > 0);
        _goCharge.Transform.LocalScale = new Vector3(_pChargeTimeNormalised);
    }
}
