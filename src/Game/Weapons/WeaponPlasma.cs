using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A bolt that grows at the ship's nose while fire is held and leaves by itself when it is charged.</summary>
public sealed class WeaponPlasma(ActorLogicShip owner, int level) : WeaponRanged(WeaponType.PLASMA, owner, owner.TransNose, level)
{
    private SceneObject? _goCharge;
    private ActorLogicSpliner? _sureTarget;

    public override WeaponStatus Status =>
        ChargeTimeNormalised > 0 ? new WeaponStatus(WeaponPhase.Charging, ChargeTimeNormalised) : base.Status;

    public override bool IsHeldToFire => true;

    protected override PooledObjectType Pool => PooledObjectType.ACTOR_PLASMA_01;

    protected override string SoundOfShot => GlobalDefines.AudioGroupPlasma;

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
        if (_goCharge)
            PoolHubLocal.Instance.OrNone()?.ReturnInstance(_goCharge!.InstanceId, PooledObjectType.FX_CHARGE_PLASMA_01);
        _goCharge = null;
    }

    /// <summary>
    /// Shows the bolt while it charges. It comes from a pool, since few of the ships with this weapon charge at the same time.
    /// </summary>
    private void ShowCharge()
    {
        if (ChargeTimeNormalised <= 0)
        {
            ShutDown();
            return;
        }
        if (!_goCharge)
            _goCharge = TakeCharge();
        if (_goCharge)
            _goCharge.Transform.LocalScale = new Vector3(ChargeTimeNormalised);
    }

    private SceneObject? TakeCharge()
    {
        var charge = PoolHubLocal.Instance.OrNone()?.RequestPooledGameObject(PooledObjectType.FX_CHARGE_PLASMA_01, initialise: true);
        if (charge == null)
            return null;
        charge.Transform.SetParent(Muzzle);
        charge.Transform.LocalPosition = Vector3.Zero;
        charge.SetActive(true);
        return charge;
    }
}
