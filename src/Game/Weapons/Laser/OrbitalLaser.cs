using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Weapons.Laser;

/// <summary>A beam from the sky. It follows a ship for a second, then destroys it, and time nearly stands still for a moment.</summary>
public sealed class OrbitalLaser : Component
{
    /// <summary>Seconds for which the beam follows the ship before it hits.</summary>
    public const float HitTime = 1;

    /// <summary>Seconds after which the shot is over, and the ship's object can be removed.</summary>
    private const float DestroyObjectTime = 1.5f;

    /// <summary>Length of the slow motion, in real seconds.</summary>
    private const float SlowMotionSeconds = 2;
    private const float SlowestTime = 0.1f;

    private ActorLogicShip? _target;
    private Action? _onHit;
    private Action? _onObjectDestroyed;
    private float _slowMotion = SlowMotionSeconds;

    public bool IsFiring => ShotTime < DestroyObjectTime;

    /// <summary>Seconds since the last shot; null before the first one, and after one that missed.</summary>
    public float? ShotTime { get; private set; }

    /// <summary>Whether the beam goes on following its target without a hit. When that ends, the shot begins anew. Once it has hit, it can't be held.</summary>
    public bool IsHeld
    {
        get;
        set
        {
            if (field && !value && ShotTime < HitTime)
                ShotTime = 0;
            field = value;
        }
    }

    /// <param name="onObjectDestroyed">Called when the shot is over.</param>
    public void Fire(ActorLogicShip target, Action onHit, Action onObjectDestroyed)
    {
        (_target, _onHit, _onObjectDestroyed) = (target, onHit, onObjectDestroyed);
        ShotTime = 0;
        Sounds.Play(SoundGroups.OrbitalLaserCharge);
    }

    protected override void OnUpdate()
    {
        UpdateSlowMotion();
        if (ShotTime is not { } time)
            return;
        if (!IsHeld || time >= HitTime)
            ShotTime = time + TrackClock.Delta;
        if (time < HitTime)
            Follow();
        else if (time < DestroyObjectTime && !IsFiring)
            _onObjectDestroyed.Raise();
    }

    protected override void OnDisabled() => Clock.ReleaseTimeScale(this);

    private void Follow()
    {
        if (_target.OrNone() is not { IsActorAlive: true } target)
        {
            // The ship has escaped or died.
            ShotTime = null;
            return;
        }
        var up = target.TrackData?.DirTrackNormal ?? Vector3.UnitY;
        Transform.SetPose(target.Position, Rotations.Look(target.Forward, up));
        if (ShotTime >= HitTime)
            Hit(target);
    }

    private void Hit(ActorLogicShip ship)
    {
        Sounds.Play(SoundGroups.OrbitalLaserImpact);
        SceneCameras.Instance?.ActiveCinematicModeCamera?.Shake(decayLambda: 0.1f, intensity: 1, frequency: 6);
        ship.Model?.Object.SetActive(false);
        _slowMotion = 0;
        _onHit.Raise();
        ship.OnDeath(quiet: false);
    }

    /// <summary>Slows time down and brings it back.</summary>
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
