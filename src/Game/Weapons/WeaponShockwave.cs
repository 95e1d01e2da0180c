/*
 * Sends a ball along the beam's chain of links to the target, then slows that ship. FireTap fixes
 * the target and takes the ball from the pool. Update advances the timer and either moves the ball
 * or ends the flight through FinishHit, which spends the ammunition. The timer decides when the
 * hit comes, not the ball's position, so the shot works without a ball too.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>A ball of lightning that always finds its target and slows it for some seconds.</summary>
public sealed class WeaponShockwave(ActorLogicShip owner, int level) : WeaponBeam(WeaponType.SHOCK, owner, level)
{
    private const float TimeFly = 1;

    /// <summary>How fast the ball turns, in degrees a second.</summary>
    private const float TurnRate = 180;
    private const float Speed = 400;

    /// <summary>
    /// The ship chosen at the tap. It outlives ShutDown, because FinishHit reads it afterwards.
    /// </summary>
    private ActorLogicShip? _targetOnShoot;
    private SceneObject? _ball;
    private float _timerFly;

    public bool Active { get; private set; }

    public override bool CanAttack => HasTarget && base.CanAttack;

    /// <summary>A tap hits whoever the ball can reach. Only computer pilots wait for the lock.</summary>
    public override bool GainsByLock => false;

    public override WeaponStatus Status => Active ? new WeaponStatus(WeaponPhase.Firing) : base.Status;

    protected override string OwnReadings =>
        $"{base.OwnReadings}Time = {EffectLength:N2}\nSpeed Multip = {SpeedMultiplier:N2}\n"
        + (Active ? $"Flight = {FlightTimeNormalised:N2}\n" : "");

    [Expose]
    private float SpeedMultiplier { get; set; } = 0.75f;

    /// <summary>Seconds for which the target is slower.</summary>
    [Expose]
    private float EffectLength { get; set; } = 5;

    /// <summary>Share of its way that the ball has flown, 0 to 1.</summary>
    private float FlightTimeNormalised => Active ? Scalars.Clamp01(_timerFly / TimeFly) : 0;

    public override bool FireTap(ActorLogicSpliner? sureTarget)
    {
        if (!base.FireTap(sureTarget) || !HasTarget || Active)
            return false;
        Active = true;
        _timerFly = 0;
        _targetOnShoot = Target;
        _ball = PooledEffects.Show(PooledObjectType.FX_SHOCKWAVE_PROJECTILE, Muzzle.Position, Muzzle.Rotation);
        // Sounds from the muzzle if there is no ball to carry it.
        Sounds.Play(SoundGroups.ShockFire, _ball.OrNone()?.Transform ?? Muzzle);
        CountShot(hasHit: true);
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!Active)
            return;
        _timerFly += TrackClock.Delta;
        // A lost target or a missing ball ends the flight early; FinishHit then checks whether the
        // ship can still be hit.
        if (!HasTarget || _timerFly >= TimeFly || !_ball)
            FinishHit();
        else
            Fly(_ball!.Transform);
    }

    private void Fly(Transform ball)
    {
        // With 5 links and 0.6 of the time flown, way is 2.4: the goal lies 40 percent of the way
        // from link 2 to link 3. The chain must have at least two links. As Update calls this only
        // before TimeFly is reached, link + 1 stays within it.
        float way = (Chain.Links.Count - 1) * FlightTimeNormalised;
        int link = (int)way;
        var (from, normal) = Chain.Links[link];
        var next = Chain.Links[link + 1].Position;
        var goal = Vector3.Lerp(from, next, way - link);
        ball.Rotation = Rotations.MoveTowards(ball.Rotation, Rotations.Look(next - goal, normal), TurnRate * TrackClock.Delta);
        // The ball chases the goal at a limited speed instead of being set on it, so it doesn't
        // leap when the chain shifts. A frame of 0.02 seconds allows 8 units.
        ball.Position = Vectors.MoveTowards(ball.Position, goal, Speed * TrackClock.Delta);
    }

    public override void ShutDown()
    {
        Active = false;
        if (_ball)
            PoolHubLocal.Instance?.ReturnInstance(_ball!.InstanceId, PooledObjectType.FX_SHOCKWAVE_PROJECTILE);
        // Forgotten once returned, so that a second call can't return the same ball twice.
        _ball = null;
    }

    /// <summary>Keeps the target while the ball flies.</summary>
    protected override void UpdateBestTarget()
    {
        // Another ship that becomes the better target can't draw the ball away in flight.
        if (Active)
            Target = _targetOnShoot;
        else
            base.UpdateBestTarget();
    }

    private void FinishHit()
    {
        ShutDown();
        // A ship that is gone or dead by now gets no effect, but the ammunition is spent all the
        // same.
        if (_targetOnShoot.OrNone() is { IsActorAlive: true } target)
        {
            var burst = PooledEffects.Show(PooledObjectType.FX_SHOCKWAVE_EFFECT, target.TargetPos, target.Transform.Rotation);
            burst.OrNone()?.Get<PooledEffect>()!.FlyWith(target.TargetTrans);
            target.ChangeSpeed(SpeedModifierType.Shockwave, SpeedMultiplier, EffectLength, stacks: true);
            target.WarnOfDrain();
        }
        SpendAmmo();
    }
}
