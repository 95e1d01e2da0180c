using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>What a weapon tells a shot that it fires. -1 means no limit of time or range; a blast of 0 means none.</summary>
/// <param name="IsSure">Whether the shot hits its target for certain, and nothing else can stop it, such as in a duel.</param>
/// <param name="IsDropped">Whether the shot lies in wait for pursuers. Its range is how far it reaches, not how far it flies.</param>
public readonly record struct ProjectileLaunch(
    WeaponType Weapon,
    PooledObjectType Pool,
    int OwnerActorId,
    int TargetActorId,
    bool IsSure,
    bool IsDropped,
    float Damage,
    DamageType DamageType,
    float TimeLifeMax,
    float DistanceMax,
    float RadiusBlast
);

/// <summary>A shot on its way. It ends on a ship, at the edge of the track, on the road, after its range or with its time.</summary>
public class ActorLogicProjectile : ActorLogicSpliner, IWatchable
{
    /// <summary>Seconds that a spent shot stays where it went off, so that the cameras that follow it show that place.</summary>
    private const float TimeDeath = 2;
    private const float Unlimited = -1;
    private const float SecondsToFullVolume = 1.5f;
    private const float SecondsOfWarning = 0.5f;

    /// <summary>Seconds after the hit until its victim no longer counts as threatened, so that the cameras still show the flash.</summary>
    private const float SecondsOfFlash = 0.25f;

    private static readonly List<ActorInRange<ActorLogicShip>> _hitByBlast = [];

    public PooledObjectType DetonateFx = PooledObjectType.INVALID;

    [StringSet(typeof(SoundSystem), nameof(SoundSystem.GetSoundGroupIds))]
    public string SoundGroupIdTraveling = "";

    [StringSet(typeof(SoundSystem), nameof(SoundSystem.GetSoundGroupIds))]
    public string SoundGroupIdDetonate = "";

    private ProjectileLaunch _launch;
    private ActorLogicBase? _ownerActor;
    private ActorLogicSpliner? _target;
    private AudioSource? _travelingAudioSource;
    private float _travelingVolume;
    private bool _active;
    private float _timeDeath;

    public static event Action<ActorLogicProjectile>? ProjectileFired;

    /// <summary>Raised when a shot is over, whether it has hit or not.</summary>
    public static event Action<ActorLogicProjectile>? Spent;

    public ActorDataProjectile Data => (ActorDataProjectile)ActorDataSpliner;

    public int OwnerActorId => _launch.OwnerActorId;

    public WeaponType WeaponType => _launch.Weapon;

    public float DistMax => _launch.DistanceMax;

    public float BlastRadius => _launch.RadiusBlast;

    public Impact Impact => new(_launch.Damage, Position, -Forward, _launch.DamageType, OwnerActorId);

    public bool HasHit { get; private set; }

    /// <summary>The ship at which the shot was fired. It may hit another one that comes into its way.</summary>
    public ActorLogicShip? Target => !IsTimeOver && _target.OrNone() is ActorLogicShip { IsDead: false } ship ? ship : null;

    public ActorLogicShip? SureTarget => _launch.IsSure ? Target : null;

    protected float TimeLived { get; private set; }

    protected float TimeLeft => _launch.TimeLifeMax == Unlimited ? float.MaxValue : _launch.TimeLifeMax - TimeLived;

    protected bool IsTimeOver => TimeLeft <= 0;

    bool IWatchable.IsPlayers => Allegiance == Allegiance.Player;

    IWatchable? IWatchable.FiredBy => _ownerActor.OrNone() as IWatchable;

    IWatchable? IWatchable.AboutToBeHitBy => null;

    public override bool FliesOnAfterRace => true;

    public void SetUpAndGo(ProjectileLaunch launch)
    {
        _launch = launch;
        Object.SetActive(true);
        Model?.Object.SetActive(true);
        ActorRegister.Find(launch.OwnerActorId, out _ownerActor);
        ActorRegister.FindSpliner(launch.TargetActorId, out _target);
        Guide = _target;
        if (Brain is { } brain)
        {
            brain.Allegiance = _ownerActor.OrNone()?.Allegiance ?? Allegiance.Neutral;
            brain.IdActorBestTarget = launch.TargetActorId;
        }
        _active = true;
        if (SoundGroupIdTraveling.Length > 0)
            StartSound();
        if (!_launch.IsDropped)
            ProjectileFired.Raise(this);
        if (Allegiance == Allegiance.Player && !_launch.IsDropped)
            PointsOfInterest.Instance?.RegisterPointOfInterest(this, PointOfInterestType.Missile);
    }

    public bool CanHit(ActorLogicShip ship) =>
        SureTarget.OrNone() is { } sure ? ship == sure : ship.IdActor != OwnerActorId && TrackRules.Instance!.CanHit(Allegiance, ship);

    /// <param name="ship">The ship that was hit directly, if any.</param>
    public virtual void Detonate(ActorLogicShip? ship)
    {
        if (!_active || (!ship && SureTarget != null))
            return;
        _active = false;
        if (ship)
        {
            Hit(ship);
            if (Service<IDuel>.Instance.OrNone() is { IsActive: true } duel)
                duel.Explosion(ship);
        }
        if (_launch.RadiusBlast > 0)
            HitAllInBlast(ship);
        var effect = PooledEffects.Show(DetonateFx, Position, Rotation);
        if (ship)
            effect?.Get<PooledEffect>()?.FlyWith(ship.TargetTrans);
        StopSound();
        if (SoundGroupIdDetonate.Length > 0)
            Sounds.Play(SoundGroupIdDetonate, Transform);
        OnDeath(quiet: false);
    }

    public override void OnDeath(bool quiet, DamageType damageType, int killerId)
    {
        base.OnDeath(quiet, damageType, killerId);
        _active = false;
        StopSound();
        Model?.Object.SetActive(false);
        if (!quiet)
            Spent.Raise(this);
    }

    protected override void OnInitialised()
    {
        _active = false;
        TimeLived = 0;
        _timeDeath = 0;
        HasHit = false;
    }

    protected override void OnUpdate()
    {
        if (IsDead)
        {
            WaitForReturn();
            return;
        }
        base.OnUpdate();
        if (!_active)
            return;
        if (_ownerActor.OrNone() is ActorLogicShip { Fight.MayFire: false })
            OnDeath(quiet: true);
        else
            UpdateLife();
        if (_active && Target.OrNone() is { } ship && IsCloseTo(ship))
            WarnTarget(true);
        FadeSound();
    }

    /// <summary>Ends the sound when the scene goes while the shot flies.</summary>
    protected override void OnDisabled() => StopSound();

    protected override void DisposeOfActorObject()
    {
        // A wave ends without a flash, so nobody has taken the warning back yet.
        if (_timeDeath < SecondsOfFlash)
            WarnTarget(false);
        if (Allegiance == Allegiance.Player)
            PointsOfInterest.Instance?.UnregisterPointOfInterest(this, PointOfInterestType.Missile);
        if (PoolHubLocal.Instance?.ReturnInstance(Object.InstanceId, _launch.Pool) != true)
            base.DisposeOfActorObject();
    }

    protected virtual void UpdateLife()
    {
        Age();
        bool isTooFar = !_launch.IsDropped && _launch.DistanceMax != Unlimited && DistTravelled >= _launch.DistanceMax;
        if (IsTimeOver || isTooFar || IsAtEdge() || IsInRoad())
            Detonate(null);
    }

    private void WaitForReturn()
    {
        bool wasFlashing = _timeDeath < SecondsOfFlash;
        _timeDeath += TrackClock.Delta;
        if (wasFlashing && _timeDeath >= SecondsOfFlash)
            WarnTarget(false);
        if (_timeDeath >= TimeDeath && IsInUse)
            ReturnActor();
    }

    protected void Age() => TimeLived += TrackClock.Delta;

    protected void Hit(ActorLogicShip ship)
    {
        HasHit = true;
        TrackRules.Instance!.Hit(ship, ImpactOn(ship));
    }

    protected virtual Impact ImpactOn(ActorLogicShip ship) => Impact;

    private bool IsCloseTo(ActorLogicShip ship) =>
        Vector3.Distance(Position, ship.TargetPos) < Vector3.Distance(Velocity, ship.Velocity) * SecondsOfWarning;

    private void WarnTarget(bool isClose) =>
        (_target.OrNone() as ActorLogicShip)?.ActorDataShip.SetFlagShip(ShipFlags.AboutToBeHit, isClose);

    /// <summary>Whether the shot has hit the road, as in a dive at a ship beyond a crest. What was dropped lies there anyway.</summary>
    private bool IsInRoad() =>
        !_launch.IsDropped
        && TrackData is { WayPointCurrent: not null } track
        && Vector3.Dot(Position - track.PosTrack, track.DirTrackNormal) < 0;

    private bool IsAtEdge() =>
        TrackData is { } track && track.PosTrack == (track.OnRightSideOfTrack ? track.PosTrackBoundaryRight : track.PosTrackBoundaryLeft);

    private void HitAllInBlast(ActorLogicShip? hitDirectly)
    {
        ActorRegister.GetAllShipsWithinRange(
            Position,
            _launch.RadiusBlast,
            _hitByBlast,
            isFlat: false,
            hitDirectly.OrNone()?.IdActor ?? Missing.Id
        );
        foreach (var (ship, _) in _hitByBlast)
            if (ship.Allegiance != Allegiance.Neutral && ship.Allegiance != Allegiance)
                Hit(ship);
    }

    private void StartSound()
    {
        _travelingAudioSource = Sounds.PlayLoop(SoundGroupIdTraveling, Transform);
        _travelingVolume = _travelingAudioSource.OrNone()?.Volume ?? 0;
        FadeSound();
    }

    /// <summary>Fades the sound in and out, if the shot's time is limited.</summary>
    private void FadeSound()
    {
        if (_travelingAudioSource && _launch.TimeLifeMax != Unlimited)
            _travelingAudioSource.Volume = _travelingVolume * Scalars.Clamp01(MathF.Min(TimeLived, TimeLeft) / SecondsToFullVolume);
    }

    private void StopSound()
    {
        if (!_travelingAudioSource)
            return;
        Sounds.StopLoop(_travelingAudioSource);
        _travelingAudioSource = null;
    }
}
