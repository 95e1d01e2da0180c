using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Hits take the shield first, then the hull, and always some speed.</summary>
public sealed partial class ActorLogicShip
{
    private float _healthShield;
    private float _shipShieldMultiplier = 1;

    public float ShieldHealthNorm
    {
        get
        {
            float full = _shipShieldMultiplier * GetStat(ShipStat.SHIELDS);
            return full > 0 ? Scalars.Clamp01(_healthShield / full) : 0;
        }
    }

    /// <summary>Whether hits have taken all of the shield. Each further one slows the ship more.</summary>
    public bool IsShieldBroken => _healthShield <= 0 && GetStat(ShipStat.SHIELDS) > 0;

    public void ApplyShieldMultiplier(float multiplier)
    {
        _shipShieldMultiplier = multiplier;
        RefillShield();
    }

    protected override bool TellsEachHit => true;

    public override void TakeDamage(Impact hit, bool quiet = false)
    {
        if (IsDead)
            return;
        if (_healthShield > 0)
            hit = hit with { Amount = HitShield(hit.Amount, hit.Point) };
        if (hit.Amount > 0)
            SlowAfterHullHit(hit.Amount);
        HurtHull(hit, quiet);
    }

    /// <summary>Hurts a ship on which an earlier hit still lasts. It takes no more speed, or the ship would soon stand.</summary>
    public void TakeMoreDamage(Impact hit)
    {
        if (IsDead)
            return;
        if (_healthShield > 0)
            hit = hit with { Amount = WearShield(hit.Amount) };
        if (hit.Amount > 0 && HealthMax > 0)
            HurtHull(hit, quiet: false);
    }

    /// <summary>Whether the ship is dead and its wreck is gone from sight.</summary>
    public bool HasExploded => IsDead && Model is { Object.IsActive: false };

    public void Explode()
    {
        PooledEffects.Show(PooledObjectType.FX_SHIP_EXPLODE, TargetPos, Rotations.Look(Up, -Forward));
        HideWreck();
        Model?.Rotation = Quaternion.Identity;
    }

    /// <summary>Makes the wreck vanish behind a comic word, with the noise of its explosion.</summary>
    private void HideWreck()
    {
        ComicWord.Burst(PooledObjectType.WORD_EXPLOSION, this);
        Sounds.Play(SoundGroups.NpcShipExplode, TargetTrans);
        Model?.Object.SetActive(false);
    }

    public override void OnDeath(bool quiet, DamageType damageType, int killerId)
    {
        if (!IsActorAlive)
            return;
        base.OnDeath(quiet, damageType, killerId);
        ActorDataShip.SetFlagShip(ShipFlags.HeatHazeOn, false);
        ActorDataShip.SetFlagShip(ShipFlags.EnginesOn, false);
        if (quiet)
            ReturnActor();
    }

    /// <summary>
    /// Shows a hit on a merge track, where nothing hurts: the player's ships tumble and fly on, traffic explodes, and ships that
    /// take no side aren't hit.
    /// </summary>
    public void TumbleFromHit()
    {
        if (Allegiance == Allegiance.Player)
            Tumble<MoveShipCrashAnim>();
        else if (Allegiance != Allegiance.Neutral)
            Tumble<MoveShipRollOut>();
    }

    /// <summary>Crashes the ship into something that stands on the road.</summary>
    public void Crash()
    {
        if (MovementSystem is not { CurrentMove: not MoveShipCrashAnim } moves)
            return;
        moves.Play<MoveShipCrashAnim>(interrupts: true, waits: false);
        Sounds.Play(SoundGroups.CollisionWall, TargetTrans);
        ActorVisualShip.OrNone()?.HullHit.OrNone()?.Show();
    }

    /// <summary>Makes the ship slower or faster for a while, as weapons do to others and their owner.</summary>
    /// <param name="why">Each weapon has a value of its own: with that of another one the ship would look and sound as if that had hit it.</param>
    /// <param name="stacks">Whether several such changes add up. Otherwise the latest takes the place of the one before.</param>
    public void ChangeSpeed(SpeedModifierType why, float factor, float seconds, bool stacks = false) =>
        SpeedData?.ApplyModifier(
            new SpeedModifier(why)
            {
                Factor = factor,
                Seconds = seconds,
                Stacks = stacks,
            }
        );

    /// <summary>Lets the speaker tell the player why the ship slows down.</summary>
    public void WarnOfDrain()
    {
        if (IsPlayer)
            Sounds.Play(SoundGroups.VoEnergyCritical);
    }

    /// <summary>Plays the move unless the ship is in the middle of it.</summary>
    private void Tumble<T>()
        where T : MoveBase
    {
        if (MovementSystem is { CurrentMove: not T } moves)
            moves.Play<T>(interrupts: true, waits: true);
    }

    private void RefillShield() => _healthShield = _shipShieldMultiplier * GetStat(ShipStat.SHIELDS);

    /// <summary>Hits the shield, and returns the damage that is left for the hull.</summary>
    private float HitShield(float amount, Vector3 pos)
    {
        var tuning = GameData.Instance;
        SpeedData?.ApplyModifier(
            new SpeedModifier(SpeedModifierType.ShieldHit)
            {
                Factor = tuning.DamageShieldHitModMultiplier,
                Seconds = tuning.DamageShieldHitModTime,
                IsImmediate = true,
            }
        );
        amount = WearShield(amount);
        if (_healthShield > 0)
        {
            Wobbler.OrNone()?.ShieldHitJolt();
            Sounds.Play(SoundGroups.ShipShieldHit, pos);
        }
        return amount;
    }

    /// <summary>Takes damage off the shield, and returns what is left for the hull.</summary>
    private float WearShield(float amount)
    {
        if (amount < _healthShield)
        {
            _healthShield -= amount;
            ActorVisualShip.OrNone()?.OnShieldHit(ShieldHealthNorm);
            return 0;
        }
        amount -= _healthShield;
        _healthShield = 0;
        ActorVisualShip.OrNone()?.OnShieldBroken();
        Wobbler.OrNone()?.ShieldDestroyedJolt();
        Sounds.Play(SoundGroups.ShipShieldBreak, TargetTrans);
        return amount;
    }

    private void HurtHull(Impact hit, bool quiet)
    {
        base.TakeDamage(hit, quiet);
        if (IsDead)
            HideWreck();
    }

    private void SlowAfterHullHit(float amount)
    {
        var tuning = GameData.Instance;
        float threshold = tuning.DamageHullDecimateThreshold;
        float share = Scalars.Clamp01(amount / threshold);
        float factor = Scalars.Lerp(tuning.DamageHullHitModMultiplierMin, tuning.DamageHullHitModMultiplierMax, share);
        float seconds = tuning.DamageHullHitModTimeBase + MathF.Max(0, amount - threshold) * tuning.DamageHullTimePerDecimateDamage;
        SpeedData?.ApplyModifier(
            new SpeedModifier(SpeedModifierType.HullHit)
            {
                Factor = factor,
                Seconds = seconds,
                Stacks = true,
                IsImmediate = true,
            }
        );
    }
}
