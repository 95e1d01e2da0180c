using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons.Laser;

/// <summary>
/// A beam from the sky. It aims at a ship for a second and follows it, then strikes: time nearly stands still for a moment,
/// and the ship is gone.
/// </summary>
public sealed class OrbitalLaser : Component
{
    public const float HitTime = 1;

    /// <summary>Then the shot is over, although the wreck still falls.</summary>
    private const float CompleteTime = 1.5f;

    /// <summary>Real seconds.</summary>
    private const float SlowMotionSeconds = 2;
    private const float SlowestTime = 0.1f;

    private ActorLogicShip? _target;
    private Action? _onHit;
    private float _slowMotion = SlowMotionSeconds;

    public bool IsFiring => ShotTime < CompleteTime;

    /// <summary>Seconds since it was fired last; none if the ship got away.</summary>
    public float? ShotTime { get; private set; }

    public void Fire(ActorLogicShip target, Action onHit)
    {
        (_target, _onHit) = (target, onHit);
        ShotTime = 0;
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupOrbitalLaserCharge);
    }

    protected override void OnUpdate()
    {
        UpdateSlowMotion();
        if (ShotTime is not { } time)
            return;
        ShotTime = time + TrackClock.Delta;
        if (_target.OrNone() is not { IsInUse: true } target)
        {
            // It has escaped.
            if (time < HitTime)
                ShotTime = null;
            return;
        }
        var up = target.TrackData?.DirTrackNormal ?? Vector3.UnitY;
        Transform.SetPose(target.Position, Rotations.Look(target.Forward, up));
        if (time < HitTime && ShotTime >= HitTime)
            Hit(target);
    }

    protected override void OnDisabled() => Clock.ReleaseTimeScale(this);

    private void Hit(ActorLogicShip ship)
    {
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupOrbitalLaserImpact);
        GameCamera.ShakeWhereWatched(ship, decayLambda: 0.1f, intensity: 1, frequency: 6);
        // The wreck coasts on with it, and the cameras follow.
        ship.MovementSystem?.PlayMove(MoveShipRollOut.MoveStaticHash, abortCurrentIfPoss: true, queueOtherwise: false);
        ship.Model.OrNone()?.Object.SetActive(false);
        _slowMotion = 0;
        _onHit.Raise();
    }

    /// <summary>From the usual pace to the slowest and back.</summary>
    private void UpdateSlowMotion()
    {
        if (_slowMotion >= SlowMotionSeconds)
            return;
        _slowMotion += Clock.UnscaledDelta;
        if (_slowMotion >= SlowMotionSeconds)
            Clock.ReleaseTimeScale(this);
        else
            Clock.RequestTimeScale(this, Scalars.Lerp(1, SlowestTime, MathF.Sqrt(MathF.Sin(MathF.PI * _slowMotion / SlowMotionSeconds))));
    }
}
