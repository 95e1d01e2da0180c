using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A bolt that grows at the ship's nose while fire is held and leaves by itself when it is charged.</summary>
public sealed class WeaponPlasma : WeaponRanged
{
    private SceneObject? _charge;
    private ActorLogicSpliner? _sureTarget;

    public WeaponPlasma(ActorLogicShip owner, int level)
        : base(WeaponType.PLASMA, owner, owner.Nose, level)
    {
        _charge = PoolHubLocal.Instance?.RequestPooledGameObject(PooledObjectType.FX_CHARGE_PLASMA_01, initialise: true);
        if (!_charge)
            return;
        _charge.Transform.SetParent(Muzzle);
        _charge.Transform.LocalPosition = Vector3.Zero;
        ShowCharge();
    }

    public override WeaponStatus Status =>
        ChargeTimeNormalised > 0 ? new WeaponStatus(WeaponPhase.Charging, ChargeTimeNormalised) : base.Status;

    public override bool IsHeldToFire => true;

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_PLASMA_01;

    protected override string SoundOfShot => SoundGroups.Plasma;

    protected override string NameOfShot => "Plasma";

    /// <summary>A tap only names the target. The bolt leaves when fire was held for long enough.</summary>
    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        base.FireTap(sureTarget);
        _sureTarget = sureTarget;
        return false;
    }

    public override void Update()
    {
        base.Update();
        if (Owner.Fight.MayFire && IsCharged && Shoot(_sureTarget))
        {
            _sureTarget = null;
            SpendAmmo();
        }
        ShowCharge();
    }

    public override void ShutDown()
    {
        if (_charge)
            PoolHubLocal.Instance?.ReturnInstance(_charge!.InstanceId, PooledObjectType.FX_CHARGE_PLASMA_01);
        _charge = null;
    }

    /// <summary>Shows the bolt while it charges.</summary>
    private void ShowCharge()
    {
        if (!_charge)
            return;
        _charge.Transform.LocalScale = new Vector3(ChargeTimeNormalised);
        _charge.SetActive(ChargeTimeNormalised != 0);
    }
}
