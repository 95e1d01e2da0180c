using System.Collections;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// Sends ships out of a merge track's launch tubes, one after the other; a tube is free again when its ship is on the track.
/// </summary>
[CreationOrder(-10)]
public sealed class ShipLaunches : OneInScene<ShipLaunches>
{
    private const float InitialTimeBeforeStartSpawning = 1.5f;
    private const float TimeBetweenSpawnsAny = 0.5f;

    private const string LogTag = "ControllerSpawning - ";

    public Transform[] SpawnTransforms = [];

    /// <summary>Where all ships fly to from their tubes.</summary>
    public Transform? SpawnTarget;

    private readonly Queue<SpawnRequest> _queueSpawn = new();
    private readonly List<SpawnPoint> _spawnPoints = [];
    private int _indexNextSpawnPoint;
    private float _timerSpawnAny = InitialTimeBeforeStartSpawning;

    /// <summary>A ship that waits for its tube.</summary>
    public sealed class SpawnRequest(SceneObject template, Allegiance allegiance, Action<ActorLogicShip>? onSpawn)
    {
        internal readonly SceneObject Template = template;
        internal readonly Allegiance Allegiance = allegiance;
        internal readonly Action<ActorLogicShip>? OnSpawn = onSpawn;

        internal bool IsCancelled { get; private set; }

        /// <summary>Takes the ship out of the queue. Does nothing once it has been launched.</summary>
        public void Cancel() => IsCancelled = true;
    }

    private sealed class SpawnPoint(Transform tube)
    {
        public readonly Transform Tube = tube;
        public int ActorIdAssigned = Missing.Id;
    }

    /// <summary>Queues a new ship for launch. Null on a track without launch tubes.</summary>
    public static SpawnRequest? ScheduleShipSpawn(ItemId shipType, Allegiance allegiance, Action<ActorLogicShip>? onSpawn = null) =>
        ScheduleShipSpawn(GameData.Instance.GetShipData(shipType)?.Template, allegiance, onSpawn);

    /// <inheritdoc cref="ScheduleShipSpawn(ItemId, Allegiance, Action{ActorLogicShip}?)"/>
    public static SpawnRequest? ScheduleShipSpawn(int shipNumber, Allegiance allegiance, Action<ActorLogicShip>? onSpawn = null) =>
        ScheduleShipSpawn(GameData.Instance.GetShipByNumber(shipNumber)?.Template, allegiance, onSpawn);

    /// <summary>Queues a copy of this ship for launch. Null on a track without launch tubes.</summary>
    public static SpawnRequest? ScheduleShipSpawn(SceneObject? template, Allegiance allegiance, Action<ActorLogicShip>? onSpawn = null)
    {
        if (Instance is not { } launches || !template)
            return null;
        var request = new SpawnRequest(template, allegiance, onSpawn);
        launches._queueSpawn.Enqueue(request);
        Log.Info($"{LogTag}Spawn Request recieved and enqueed: {template.Name}, {allegiance}");
        return request;
    }

    /// <summary>Frees the tube of a ship whose launch is over. That of a destroyed ship is free by itself.</summary>
    public static void OnShipFinishedSpawning(int idActor)
    {
        if (Instance is not { } launches)
            return;
        foreach (var point in launches._spawnPoints)
            if (point.ActorIdAssigned == idActor)
                point.ActorIdAssigned = Missing.Id;
    }

    /// <summary>Launches a ship that exists already, such as one that was just shown to the player.</summary>
    /// <param name="delayBeforeExitTube">Real seconds for which it stays in its tube.</param>
    public static void ForceExistingShipOutOfTube(ActorLogicShip? ship, float delayBeforeExitTube)
    {
        if (!ship || Instance is not { _spawnPoints: [{ Tube: var tube }, ..] } launches)
            return;
        ship.Transform.SetPose(tube.Position, tube.Rotation);
        ship.TrackData?.Initialise();
        launches.StartRoutine(LaunchLater());

        IEnumerator LaunchLater()
        {
            yield return Wait.UnscaledSeconds(delayBeforeExitTube);
            if (ship && launches.SpawnTarget.OrNone() is { } target)
                MoveShipSpawn.Play(ship, target);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var tube in SpawnTransforms)
            _spawnPoints.Add(new SpawnPoint(tube));
    }

    protected override void OnUpdate()
    {
        while (_queueSpawn.TryPeek(out var next) && next.IsCancelled)
            _queueSpawn.Dequeue();
        if (_timerSpawnAny > 0)
            _timerSpawnAny -= Clock.Delta;
        if (_timerSpawnAny <= 0 && _queueSpawn.Count > 0 && FindFreePoint() is { } point)
            Launch(_queueSpawn.Dequeue(), point);
    }

    private void Launch(SpawnRequest request, SpawnPoint point)
    {
        var tube = point.Tube;
        string details = $"{request.Template.Name}, {request.Allegiance}, at: {tube.Object.Name}";
        Log.Info($"{LogTag}Attempting Spawn: {details}");
        var actor = ActorRegister.Create(request.Template, tube.Position, tube.Rotation);
        if (actor is not ActorLogicShip { Brain: { } brain } ship)
        {
            Log.Warning($"{LogTag}{request.Template.Name} is no ship with a brain", this);
            actor.OrNone()?.Object.Destroy();
            return;
        }
        brain.Allegiance = request.Allegiance;
        if (SpawnTarget && MoveShipSpawn.Play(ship, SpawnTarget))
            point.ActorIdAssigned = ship.IdActor;
        request.OnSpawn?.Invoke(ship);
        Log.Info($"{LogTag}Spawn Successs: {details}");
        _timerSpawnAny = TimeBetweenSpawnsAny;
    }

    private SpawnPoint? FindFreePoint()
    {
        for (int i = 0; i < _spawnPoints.Count; i++)
        {
            int index = (_indexNextSpawnPoint + i) % _spawnPoints.Count;
            if (ActorRegister.Find(_spawnPoints[index].ActorIdAssigned, out _))
                continue;
            _indexNextSpawnPoint = index + 1;
            return _spawnPoints[index];
        }
        return null;
    }
}
