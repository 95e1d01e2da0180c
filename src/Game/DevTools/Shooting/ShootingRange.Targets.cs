using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>The ships to shoot at, or the dummy in their place, and what the shooter has hit.</summary>
public sealed partial class ShootingRange
{
    /// <summary>Name of the dummy's template and of its blueprint.</summary>
    public const string Dummy = "DUMMY";

    private const float TargetGap = 20;
    private const float LengthOfNormal = 12;

    private ObjectSpawner _targets = null!;
    private int _targetCount = 1;
    private PoolActorHook<ActorDummyTarget> _dummy = null!;

    private IEnumerable<ActorLogicShip> Targets =>
        _targets.Objects.Select(static target => target.Get<ActorLogicShip>()!).Where(static target => target.IsActorAlive);

    public int HitCount { get; private set; }

    public int ShotDownCount { get; private set; }

    public Impact? LastHit { get; private set; }

    /// <summary>The latest hits with their times.</summary>
    public LogBuffer Hits { get; } = new(sizeBits: 12, hasTimeStamps: true);

    /// <summary>
    /// Distance to the first target along the track. It is negative for mines and bombs, whose target has to be behind.
    /// </summary>
    public float TargetAhead { get; set; } = 70;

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

    /// <summary>What a hit has cost the hull, or that the shield took all of it.</summary>
    public static string DamageOf(Impact? hit) =>
        hit switch
        {
            null => "none",
            { Amount: > 0 and var amount } => $"{amount:0.#}",
            _ => "shield",
        };

    /// <summary>Adds a target. The dummy takes all of them away again.</summary>
    public void SpawnEnemy() => _targetCount++;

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

    protected override void OnLateUpdate() => DrawLastHit();

    /// <summary>Replaces targets that were shot down, and gives all of them their places and weapons.</summary>
    private void KeepTargets()
    {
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

    /// <summary>Keeps a target at its distance from the shooter, and both on the same road where two part.</summary>
    private void KeepDistance(ActorLogicShip target, float wantedAhead)
    {
        const float correction = 0.01f;
        (target.Guide, Shooter!.Guide) = (Shooter, target);
        float ahead = Road.GetShortestDistanceBetween(Shooter.TrackData, target.TrackData, signed: true);
        target.ActorDataShip.SpeedFactor = Math.Clamp(1 + (wantedAhead - ahead) * correction, 0.3f, 2) * TrackRules.Instance!.PlayersSpeed;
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
        var dummy = (ActorDummyTarget)ActorRegister.Create(Dummy, Vector3.Zero, Quaternion.Identity, Dummy)!;
        dummy.Damaged += CountHit;
        return dummy.Hook = new PoolActorHook<ActorDummyTarget>(Dummy, dummy.IdActor, Transform, dummy);
    }

    private void OnAnyDied(int idActor)
    {
        if (ActorRegister.Find(idActor, out var actor) && IsShooters(actor.KillerId))
            ShotDownCount++;
    }

    /// <summary>Counts hits by the shooter only. Targets that shoot back may hit each other.</summary>
    private void CountHit(Impact hit)
    {
        if (!IsShooters(hit.AttackerId))
            return;
        (LastHit, HitCount) = (hit, HitCount + 1);
        Hits.Log($"{hit.Type} {DamageOf(hit)}");
        Shake.ShakeCamera();
    }

    private bool IsShooters(int attackerId) => Shooter.OrNone()?.IdActor == attackerId;

    /// <summary>Marks the place of the last hit and the direction that it came from.</summary>
    private void DrawLastHit()
    {
        if (LastHit is not { } hit)
            return;
        var end = hit.Point + hit.Normal * LengthOfNormal;
        DebugDraw.DrawLine(hit.Point, end, Color.White);
        DebugDraw.DrawText(end, $"{hit.Type} {DamageOf(hit)}", Color.White);
    }
}
