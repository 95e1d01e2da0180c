using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>
/// The developers' range: a ship with any weapon at any level, and targets before or behind it. Ships that are shot down come
/// back.
/// </summary>
public sealed class ShootingRange : Component, ObjectSpawner.ISpawnPoints, ObjectSpawner.IOwner
{
    /// <summary>Name of the dummy's template and of its blueprint.</summary>
    public const string Dummy = "DUMMY";

    private const int WeaponCount = (int)WeaponType.NUM_WEAPONS;
    private const ItemId ShipType = ItemId.SHIP_20;
    private const float TargetGap = 20;
    private const float LengthOfNormal = 12;

    /// <summary>The road and the place on it where the first ship starts.</summary>
    public TrackPath Road = null!;
    public float Start;

    /// <summary>Shakes the camera at each hit.</summary>
    public CameraShakeProjectile Shake = null!;

    /// <summary>The loading screen, which goes when the start-up is complete.</summary>
    public SceneObject Cover = null!;

    private ObjectSpawner _shooters = null!;
    private ObjectSpawner _targets = null!;
    private int _targetCount = 1;
    private bool _isReady;
    private PoolActorHook<ActorDummyTarget> _dummy = null!;
    private ActorLogicSpliner.DistancePassedCallback? _lapMark;
    private double _lapBegan;

    private static SceneObject ShipTemplate => GameData.Instance.GetShipData(ShipType)!.Prefab!;

    private IEnumerable<ActorLogicShip> Targets =>
        _targets.Objects.Select(static target => target.Get<ActorLogicShip>()!).Where(static target => target.IsActorAlive);

    public ActorLogicShip? Shooter { get; private set; }

    public int HitCount { get; private set; }

    public int ShotDownCount { get; private set; }

    public Impact? LastHit { get; private set; }

    /// <summary>The latest hits with their times.</summary>
    public LogBuffer Hits { get; } = new(sizeBits: 12, hasTimeStamps: true);

    /// <summary>Time of the last lap in seconds, or 0 before the first one is complete.</summary>
    public double LapTime { get; private set; }

    public WeaponType Type { get; private set; }

    public int Level { get; private set; } = 1;

    /// <summary>
    /// Distance to the first target along the track. It is negative for mines and bombs, whose target has to be behind.
    /// </summary>
    public float TargetAhead { get; set; } = 70;

    /// <summary>The computer flies the ship and fires.</summary>
    public bool FiresByItself
    {
        get;
        set
        {
            field = value;
            if (Shooter)
                Shooter.IsPlayer = !value;
        }
    }

    /// <summary>The computer fires any weapon at the ship ahead, also for the player, and doesn't use each in its own way.</summary>
    public bool HasPlainPilot
    {
        get;
        set
        {
            field = value;
            Shooter.OrNone()?.RemoveWeapon();
            Equip();
        }
    }

    /// <summary>Replaces the targets by one dummy, which can be hit but not aimed at.</summary>
    public bool HasDummy
    {
        get;
        set
        {
            field = value;
            _targetCount = 1;
            _targets.DespawnAll();
            if (_dummy.IsOut)
                _dummy.Actor.ReturnActor();
        }
    }

    /// <summary>Targets behind the ship fire the same weapon at it.</summary>
    public bool TargetsShootBack { get; set; }

    public void ChangeType(int step)
    {
        Type = (WeaponType)(((int)Type + step + WeaponCount) % WeaponCount);
        Equip();
    }

    /// <summary>After the highest level comes the lowest, and the other way round.</summary>
    public void ChangeLevel(int step)
    {
        Level = Level + step < 1 ? GlobalDefines.WeaponLevels
            : Level + step > GlobalDefines.WeaponLevels ? 1
            : Level + step;
        Equip();
    }

    /// <summary>Adds a target. The dummy takes all of them away again.</summary>
    public void SpawnEnemy() => _targetCount++;

    /// <summary>Begins to time laps from where the ship is.</summary>
    public void TimeLaps()
    {
        if (Shooter is not { TrackPathCurrent: { } road })
            return;
        if (_lapMark is { } before)
            Shooter.RemoveDistancePassedCallback(before);
        (LapTime, _lapBegan) = (0, Clock.Time);
        _lapMark = Shooter.AddDistancePassedCallback(road, Shooter.DistTrackSpline, (_, _) => CompleteLap(), ActorLogicSpliner.Frequency.Repeating);
    }

    /// <summary>Gives the ship the chosen weapon, unless it has just that.</summary>
    public void Equip()
    {
        if (!Shooter || (Shooter.Weapon is WeaponBase weapon && (weapon.Type, weapon.Level) == (Type, Level)))
            return;
        Shooter.RemoveWeapon();
        Shooter.AttachWeapon(Type, Level, isPilotToFire: !HasPlainPilot);
        if (HasPlainPilot)
            Shooter.BrainShip?.Attack(BehaviourProject.ATTACK_SHIP_BASIC);
        foreach (var target in Targets)
            target.RemoveWeapon();
    }

    protected override void OnCreated()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Dev;
        SideColumn.IsUsed = false;
        var target = ShipTemplate.Copy(Transform, isActive: false);
        target.Add<RangeTarget>().Range = this;
        _shooters = AddSpawner(ShipTemplate);
        _targets = AddSpawner(target);
        (_targets.Owner, _targets.DefaultSpawnPoints) = (this, this);
        _dummy = MakeDummy();
    }

    protected override void OnStart()
    {
        var startUp = InitialisationFacade.Instance;
        if (startUp.HasFinished)
            Begin();
        else
            startUp.Finished.AddNext(Begin);
    }

    protected override void OnEnabled() => ActorLogicBase.AnyDied += OnAnyDied;

    protected override void OnDisabled() => ActorLogicBase.AnyDied -= OnAnyDied;

    protected override void OnDestroyed()
    {
        ActorDataShip.PlayersSpeedFactor = WorldSpeed.Chosen = 1;
        if (InitialisationFacade.Exists)
            InitialisationFacade.Instance.Finished.RemoveNext(Begin);
    }

    protected override void OnUpdate()
    {
        if (!_isReady)
            return;
        if (Shooter is not { IsActorAlive: true })
        {
            Shooter = _shooters.SpawnObject(PlaceAt(Start).Position)!.Get<ActorLogicShip>()!;
            SetUp(Shooter, Allegiance.Player);
            Shooter.Object.Add<AudioListenerTarget>();
            Equip();
            TimeLaps();
        }
        if (HasDummy)
        {
            KeepDummyAhead();
            return;
        }
        ActorLogicShip[] targets = [.. Targets];
        _targets.SpawnObjects(_targetCount - targets.Length);
        for (int i = 0; i < targets.Length; i++)
        {
            KeepDistance(targets[i], TargetAhead + i * TargetGap);
            if (!TargetsShootBack)
                targets[i].RemoveWeapon();
            else if (!targets[i].HasWeaponValid)
                targets[i].AttachWeapon(Type, Level);
        }
    }

    private ObjectSpawner AddSpawner(SceneObject template)
    {
        var copies = Object.Add<BasicPrefabInstantiator>();
        copies.Prefab = template;
        var spawner = Object.Add<ObjectSpawner>();
        spawner.ObjectInstantiator = copies;
        return spawner;
    }

    private void Begin()
    {
        _isReady = true;
        Cover.Destroy();
    }

    protected override void OnLateUpdate() => DrawLastHit();

    private void CompleteLap() => (LapTime, _lapBegan) = (Clock.Time - _lapBegan, Clock.Time);

    private void OnAnyDied(int idActor)
    {
        if (ActorDataBase.FindActor(idActor, out var actor) && IsShooters(actor.KillerId))
            ShotDownCount++;
    }

    /// <summary>Places the next target before the others.</summary>
    bool ObjectSpawner.ISpawnPoints.ChooseSpawnPoint(ref Vector3 position)
    {
        position = PlaceAt(Shooter!.DistTrackSpline + TargetAhead + _targets.Objects.Count * TargetGap).Position;
        return true;
    }

    void ObjectSpawner.IOwner.OnSpawned(SceneObject spawned)
    {
        var target = spawned.Get<ActorLogicShip>()!;
        SetUp(target, Allegiance.Enemy);
        target.Damaged += CountHit;
    }

    void ObjectSpawner.IOwner.OnDespawn(SceneObject spawned) => spawned.Get<ActorLogicShip>()!.Damaged -= CountHit;

    private void SetUp(ActorLogicShip ship, Allegiance side)
    {
        ship.Transform.Rotation = PlaceAt(Road.FindDistanceOfClosestPoint(ship.Position)).Rotation;
        ship.IsPlayer = side == Allegiance.Player && !FiresByItself;
        ship.ShipId = ShipType;
        ship.BrainShip!.Allegiance = side;
        if (side == Allegiance.Player)
            PlayersPaint.AddTo(ship);
        ship.ActorVisualShip.OrNone()?.SetEngineColour(GlobalDefines.GetColorForAllegiance(side == Allegiance.Player));
    }

    /// <summary>Counts hits by the shooter only. Targets that shoot back may hit each other.</summary>
    private void CountHit(Impact hit)
    {
        if (!IsShooters(hit.AttackerId))
            return;
        (LastHit, HitCount) = (hit, HitCount + 1);
        Hits.Log($"{hit.Type} {hit.Amount:0}");
        Shake.ShakeCamera();
    }

    private bool IsShooters(int attackerId) => Shooter.OrNone()?.IdActor == attackerId;

    /// <summary>Marks the place of the last hit and the direction that it came from.</summary>
    private void DrawLastHit()
    {
        if (LastHit is not { } hit)
            return;
        var end = hit.Place + hit.Normal * LengthOfNormal;
        DebugDraw.DrawLine(hit.Place, end, Color.White);
        DebugDraw.DrawText(end, $"{hit.Type} {hit.Amount:0}", Color.White);
    }

    /// <summary>Without this the faster ship would soon be out of reach, and both could part where roads do.</summary>
    private void KeepDistance(ActorLogicShip target, float wantedAhead)
    {
        const float correction = 0.01f;
        (target.Guide, Shooter!.Guide) = (Shooter, target);
        float ahead = Road.GetShortestDistanceBetween(Shooter.TrackData, target.TrackData, signed: true);
        target.ActorDataShip.SpeedFactor = Math.Clamp(1 + (wantedAhead - ahead) * correction, 0.3f, 2) * ActorDataShip.PlayersSpeedFactor;
    }

    private void KeepDummyAhead()
    {
        var place = PlaceAt(Shooter!.DistTrackSpline + TargetAhead, Shooter.TrackPathCurrent);
        if (!_dummy.IsOut)
            _dummy.TakeDown().Object.SetActive(true);
        _dummy.Actor.Transform.SetPose(place.Position, place.Rotation);
    }

    private PoolActorHook<ActorDummyTarget> MakeDummy()
    {
        var dummy = (ActorDummyTarget)ActorDataBase.CreateActor(Dummy, Vector3.Zero, Quaternion.Identity, Dummy)!;
        dummy.Damaged += CountHit;
        return dummy.Hook = new PoolActorHook<ActorDummyTarget>(Dummy, dummy.IdActor, Transform, dummy);
    }

    private SimpleTransform PlaceAt(float distance, TrackPath? road = null)
    {
        road ??= Road;
        var place = road.GetMatrixAtPos(road.StandardizePathDistance(distance), PositionUnits.Distance);
        return new SimpleTransform(place.Translation, Quaternion.CreateFromRotationMatrix(place));
    }
}
