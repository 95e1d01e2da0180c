using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons;

/// <summary>A ball of lightning that always finds its target and slows it for some seconds.</summary>
public sealed class WeaponShockwave(ActorLogicShip owner, int level) : WeaponBeam(eWeaponType.SHOCK, owner, level)
{
    private const float TIME_FLY = 1;

    private ActorLogicShip? _targetOnShoot;
    private SceneObject? _goFx;
    private float _timerFly;

    public bool _pActive { get; private set; }

    public override bool FireTap(ActorLogicSpliner? targetOverride)
    {
        if (!base.FireTap(targetOverride) || !_pHasTarget || _pActive)
            return false;
        _pActive = true;
        _timerFly = 0;
        _targetOnShoot = _pTargetShip;
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("SHOCK_FIRE", Muzzle.Position);
        _goFx = PooledEffects.Show(ePooledObjectType.FX_SHOCKWAVE_PROJECTILE, Muzzle.Position, Muzzle.Rotation);
        CountShot();
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!_pActive)
            return;
        _timerFly += Clock.Delta * GlobalDefines._timeScaleSpliner;
        if (!_pHasTarget || _timerFly >= TIME_FLY)
            FinishHit();
        else if (_goFx)
            _goFx!.Transform.Position = Chain.At(_timerFly / TIME_FLY);
    }

    public override void ShutDown()
    {
        _pActive = false;
        if (_goFx)
            PoolHubLocal._pInstance.OrNone()?.ReturnInstance(_goFx!.InstanceId, ePooledObjectType.FX_SHOCKWAVE_PROJECTILE);
        _goFx = null;
    }

    /// <summary>A shot on its way stays with its target.</summary>
    protected override void UpdateBestTarget()
    {
        if (_pActive)
            _pTargetShip = _targetOnShoot;
        else
            base.UpdateBestTarget();
    }

    private void FinishHit()
    {
        ShutDown();
        if (_targetOnShoot.OrNone() is { _pIsAlive: true } target)
            target.OnHitByShockwave(Read("SpeedMultiplier", 0.75f), Read("EffectLength", 5f));
        SpendAmmo();
    }
}
