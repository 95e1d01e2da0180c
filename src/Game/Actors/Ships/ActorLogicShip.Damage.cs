using System.Numerics;
using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>Hits take the shield first, then the hull, and always some speed.</summary>
public sealed partial class ActorLogicShip
{
    private float _healthShield;
    private float _shipShieldMultiplier = 1;

    public float _pShieldHealthNorm
    {
        get
        {
            float full = _shipShieldMultiplier * GetStat(eShipStat.SHIELDS);
            return full > 0 ? Scalars.Clamp01(_healthShield / full) : 0;
        }
    }

    public void ApplyShieldMultiplier(float multiplier)
    {
        _shipShieldMultiplier = multiplier;
        RefillShield();
    }

    public override void TakeDamage(float amount, Vector3 pos, Vector3 normal, int damagerActorId, bool quiet = false, int damageType = 0)
    {
        if (_pIsDead)
            return;
        if (_healthShield > 0)
            amount = HitShield(amount, pos);
        if (amount > 0)
            SlowAfterHullHit(amount);
        RaiseDamage(amount, damageType);
        base.TakeDamage(amount, pos, normal, damagerActorId, quiet, damageType);
    }

    public override void OnDeath(bool quiet, int damageType, int killerId)
    {
        if (!_pIsAlive)
            return;
        base.OnDeath(quiet, damageType, killerId);
        _pActorDataShip.SetFlagShip(eShipFlags.HEAT_HAZE_ON, false);
        _pActorDataShip.SetFlagShip(eShipFlags.ENGINES_ON, false);
        if (quiet)
            ReturnActor();
    }

    public void OnHitByShockwave(float modifier, float time)
    {
        _pSpeedData?.ApplyModifier(eSpeedModifier.SHOCKWAVE, modifier, true, time, canStack: true);
        if (_pIsPlayer)
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("VO_ENERGY_CRITICAL");
    }

    public void OnHitByLeech(float modifier, float time) =>
        _pSpeedData?.ApplyModifier(eSpeedModifier.LEECH_DRAIN, modifier, isMultiplier: true, time);

    public void OnHitWithLeech(float modifier, float time) =>
        _pSpeedData?.ApplyModifier(eSpeedModifier.LEECH_BUFF, modifier, isMultiplier: true, time);

    private void RefillShield() => _healthShield = _shipShieldMultiplier * GetStat(eShipStat.SHIELDS);

    /// <summary>What is left for the hull.</summary>
    private float HitShield(float amount, Vector3 pos)
    {
        var tuning = GameData._pInstance;
        _pSpeedData?.ApplyModifier(
            eSpeedModifier.SHIELD_HIT,
            tuning._pDamageShieldHitModMultipler,
            true,
            tuning._pDamageShieldHitModTime,
            canStack: false,
            immediate: true
        );
        if (amount < _healthShield)
        {
            _healthShield -= amount;
            _pWobbler.OrNone()?.ShieldHitJolt();
            _pActorVisualShip.OrNone()?.OnShieldHit(_pShieldHealthNorm);
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("SHIP_SHIELD_HIT", pos);
            return 0;
        }
        amount -= _healthShield;
        _healthShield = 0;
        _pWobbler.OrNone()?.ShieldDestroyedJolt();
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("SHIP_SHIELD_BREAK", _pTargetTrans);
        return amount;
    }

    private void SlowAfterHullHit(float amount)
    {
        var tuning = GameData._pInstance;
        float threshold = tuning._pDamageHullDecimateThreshold;
        float share = Scalars.Clamp01(amount / threshold);
        float factor = Scalars.Lerp(tuning._pDamageHullHitModMultiplerMin, tuning._pDamageHullHitModMultiplerMax, share);
        float time = tuning._pDamageHullHitModTimeBase + MathF.Max(0, amount - threshold) * tuning._pDamageHullTimePerDecimateDamage;
        _pSpeedData?.ApplyModifier(eSpeedModifier.HULL_HIT, factor, true, time, canStack: true, immediate: true);
    }
}
