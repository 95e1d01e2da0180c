using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using PositionUnits = Quennarvolt.Game.Tracks.TrackPathBase.PositionUnits;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>
/// The developers' range: a ship with any weapon at any level, and targets before or behind it. Ships that are shot down come
/// back.
/// </summary>
public sealed partial class ShootingRange : Component, ObjectSpawner.ISpawnPoints, ObjectSpawner.IOwner
{
    private const int WeaponCount = (int)WeaponType.NUM_WEAPONS;
    private const ItemId ShipType = ItemId.SHIP_20;

    /// <summary>The road and the place on it where the first ship starts.</summary>
    public TrackPath Road = null!;
    public float Start;

    /// <summary>Shakes the camera at each hit.</summary>
    public CameraShakeProjectile Shake = null!;

    /// <summary>The loading screen, which goes when the start-up is complete.</summary>
    public SceneObject Cover = null!;

    private ObjectSpawner _shooters = null!;
    private bool _isReady;
    private ActorLogicSpliner.DistancePassedCallback? _lapMark;
    private double _lapBegan;

    private static SceneObject ShipTemplate => GameData.Instance.GetShipData(ShipType)!.Template!;

    public ActorLogicShip? Shooter { get; private set; }

    /// <summary>Time of the last lap in seconds, or 0 before the first one is complete.</summary>
    public double LapTime { get; private set; }

    public WeaponType Type { get; private set; }

    public int Level { get; private set; } = 1;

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

    public void ChangeType(int step)
    {
        Type = (WeaponType)(((int)Type + step + WeaponCount) % WeaponCount);
        Equip();
    }

    /// <summary>After the highest level comes the lowest, and the other way round.</summary>
    public void ChangeLevel(int step)
    {
        Level =
            Level + step < 1 ? WeaponKind.HighestLevel
            : Level + step > WeaponKind.HighestLevel ? 1
            : Level + step;
        Equip();
    }

    /// <summary>Begins to time laps from where the ship is.</summary>
    public void TimeLaps()
    {
        if (Shooter is not { TrackPathCurrent: { } road })
            return;
        if (_lapMark is { } before)
            Shooter.RemoveDistancePassedCallback(before);
        (LapTime, _lapBegan) = (0, Clock.Time);
        _lapMark = Shooter.AddDistancePassedCallback(
            road,
            Shooter.DistTrackSpline,
            (_, _) => CompleteLap(),
            ActorLogicSpliner.Frequency.Repeating
        );
    }

    /// <summary>Gives the ship the chosen weapon, unless it has just that.</summary>
    public void Equip()
    {
        if (!Shooter || (Shooter.Weapon is WeaponBase weapon && (weapon.Type, weapon.Level) == (Type, Level)))
            return;
        Shooter.RemoveWeapon();
        Shooter.AttachWeapon(Type, Level, isPilotToFire: !HasPlainPilot);
        if (HasPlainPilot)
            Shooter.BrainShip?.Attack(BehaviourName.ATTACK_SHIP_BASIC);
        foreach (var target in Targets)
            target.RemoveWeapon();
    }

    protected override void OnCreated()
    {
        GameModes.Current = GameModes.GameMode.Dev;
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
        var startUp = StartUpQueue.Instance;
        if (startUp.HasFinished)
            Begin();
        else
            startUp.Finished.AddNext(Begin);
    }

    protected override void OnEnabled() => ActorLogicBase.AnyDied += OnAnyDied;

    protected override void OnDisabled() => ActorLogicBase.AnyDied -= OnAnyDied;

    protected override void OnDestroyed()
    {
        WorldSpeed.Chosen = 1;
        if (StartUpQueue.Exists)
            StartUpQueue.Instance.Finished.RemoveNext(Begin);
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
            KeepDummyAhead();
        else
            KeepTargets();
    }

    private ObjectSpawner AddSpawner(SceneObject template)
    {
        var copies = Object.Add<TemplateCopier>();
        copies.Template = template;
        var spawner = Object.Add<ObjectSpawner>();
        spawner.ObjectInstantiator = copies;
        return spawner;
    }

    private void Begin()
    {
        _isReady = true;
        Cover.Destroy();
    }

    private void CompleteLap() => (LapTime, _lapBegan) = (Clock.Time - _lapBegan, Clock.Time);

    private void SetUp(ActorLogicShip ship, Allegiance side)
    {
        ship.Transform.Rotation = PlaceAt(Road.FindDistanceOfClosestPoint(ship.Position)).Rotation;
        ship.IsPlayer = side == Allegiance.Player && !FiresByItself;
        ship.ShipId = ShipType;
        ship.BrainShip!.Allegiance = side;
        if (side == Allegiance.Player)
            PlayersPaint.AddTo(ship);
        ship.ActorVisualShip.OrNone()?.SetEngineColor(GameColors.OfSide(side == Allegiance.Player));
    }

    private SimpleTransform PlaceAt(float distance, TrackPath? road = null)
    {
        road ??= Road;
        var place = road.GetMatrixAtPos(road.StandardizePathDistance(distance), PositionUnits.Distance);
        return new SimpleTransform(place.Translation, Quaternion.CreateFromRotationMatrix(place));
    }
}
