/*
 * Ship requests wait in a queue on the current controller, which the static methods reach through
 * a shared instance that is set on creation. An update launches at most one ship, and only when
 * the pause since the last launch is over and a tube is free. The tube is then marked with the
 * ship's actor id and stays taken until OnShipFinishedSpawning is called with that id.
 * ForceExistingShipOutOfTube goes round the queue, the pause and the marks, and shares only the
 * launch itself.
 */
using GameDefines;
using OrvikActor;
using OrvikEngine;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>Sends ships out of a merge track's launch tubes, one after the other; a tube is free again when its ship is on the track.</summary>
[CreationOrder(-10)]
public sealed class ControllerSpawning : Component
{
    private const float INITIAL_TIME_BEFORE_START_SPAWNING = 1.5f;
    private const float TIME_BETWEEN_SPAWNS_ANY = 0.5f;

    /// <summary>Units from the track's middle.</summary>
    private const float WidestLine = 10;

    /// <summary>Ships of a kind overtake each other now and then.</summary>
    private const float SpeedVariation = 0.05f;
    private const string DEBUG_LOG_PREFIX = "ControllerSpawning - ";

    private static ControllerSpawning? _instance;

    public Transform[] _spawnTransforms = [];

    /// <summary>Where all ships fly to from their tubes.</summary>
    public Transform? _spawnTarget;

    public ParticleSystem? _pfxSpawn;

    private readonly Queue<SpawnRequest> _queueSpawn = new();
    private readonly List<SpawnPoint> _spawnPoints = [];
    private int _indexNextSpawnPoint;
    /// <summary>
    /// Runs down even while the queue is empty, so a request that comes after a long lull leaves at
    /// the next update that finds a free tube.
    /// </summary>
    private float _timerSpawnAny = INITIAL_TIME_BEFORE_START_SPAWNING;

    static ControllerSpawning() => StaticState.OnReset(() => _instance = null);

    /// <summary>A ship that waits for its tube.</summary>
    public sealed class SpawnRequest(SceneObject obj, eAllegiance allegiance, Action<ActorLogicShip>? onComplete)
    {
        internal readonly SceneObject _obj = obj;
        internal readonly eAllegiance _allegiance = allegiance;
        internal readonly Action<ActorLogicShip>? _OnComplete = onComplete;

        /// <summary>
        /// Read only when the request reaches the head of the queue; until then a cancelled one
        /// keeps its place.
        /// </summary>
        internal bool _isCancelled { get; private set; }

        /// <summary>Does nothing once the ship is there.</summary>
        public void Cancel() => _isCancelled = true;
    }

    private sealed class SpawnPoint(Transform tube)
    {
        public readonly Transform _transSpawn = tube;
        /// <summary>
        /// INVALID_ID marks a free tube.
        /// </summary>
        public int _actorIdAssigned = GlobalDefines.INVALID_ID;
    }

    /// <summary>None when there are no tubes here.</summary>
    public static SpawnRequest? ScheduleShipSpawn(eItemID shipType, eAllegiance allegiance, Action<ActorLogicShip>? onSpawn = null) =>
        ScheduleShipSpawn(GameData._pInstance.GetShipData(shipType)?._pPrefab, allegiance, onSpawn);

    /// <summary>None when there are no tubes here.</summary>
    public static SpawnRequest? ScheduleShipSpawn(SceneObject? objToSpawn, eAllegiance allegiance, Action<ActorLogicShip>? onSpawn = null)
    {
        // Null comes back only without a controller or an object to spawn. Tubes aren't counted
        // here: with none, the request is queued and stays there.
        if (!_instance || !objToSpawn)
            return null;
        var request = new SpawnRequest(objToSpawn!, allegiance, onSpawn);
        _instance!._queueSpawn.Enqueue(request);
        Log.Info($"{DEBUG_LOG_PREFIX}Spawn Request recieved and enqueed: {objToSpawn!.Name}, {allegiance}");
        return request;
    }

    /// <summary>Its launch is over: the tube is free.</summary>
    public static void OnShipFinishedSpawning(int idActor)
    {
        if (!_instance)
            return;
        // An id that holds no tube changes nothing, so ships that were launched without a mark can
        // report here as well.
        foreach (var point in _instance!._spawnPoints)
            if (point._actorIdAssigned == idActor)
                point._actorIdAssigned = GlobalDefines.INVALID_ID;
    }

    /// <summary>Launches a ship that exists already, such as one that was just shown to the player.</summary>
    public static void ForceExistingShipOutOfTube(ActorLogicShip? ship, float delayBeforeExitTube)
    {
        if (!_instance || !ship || _instance!._spawnPoints.Count == 0)
            return;
        var controller = _instance;
        var tube = controller._spawnPoints[0]._transSpawn;
        ship!.Transform.SetPose(tube.Position, tube.Rotation);
        ship._pTrackData?.Initialise();
        controller.DoWithDelay(
            () =>
            {
                // The ship may have gone during the delay.
                if (ship)
                    controller.Launch(ship);
            },
            delayBeforeExitTube
        );
    }

    protected override void OnCreated()
    {
        _instance = this;
        foreach (var tube in _spawnTransforms)
            _spawnPoints.Add(new SpawnPoint(tube));
    }

    protected override void OnUpdate()
    {
        // Clears cancelled requests first, so that they cost neither a tube nor a pause.
        while (_queueSpawn.TryPeek(out var next) && next._isCancelled)
            _queueSpawn.Dequeue();
        if (_timerSpawnAny > 0)
            _timerSpawnAny -= Clock.Delta;
        // FindFreePoint has to come last: it moves the turn on to the next tube, which may happen
        // only when a ship is ready to go.
        if (_timerSpawnAny > 0 || _queueSpawn.Count == 0 || FindFreePoint() is not { } point)
            return;
        var request = _queueSpawn.Dequeue();
        var tube = point._transSpawn;
        // Anything but a ship with a brain uses up its request: no callback, no mark on the tube
        // and no new pause, so the next request can follow at the next update.
        if (ActorDataBase.CreateActor(request._obj, tube.Position, tube.Rotation) is not ActorLogicShip { _pBrain: { } brain } ship)
        {
            Log.Warning($"{DEBUG_LOG_PREFIX}{request._obj.Name} is no ship with a brain", this);
            return;
        }
        brain._pAllegiance = request._allegiance;
        // Between 0.95 and 1.05.
        ship._pActorDataShip._pShipSpeedOverride = 1 + SharedRandom.Range(-SpeedVariation, SpeedVariation);
        ship._pBrainShip!._pDefaultCentreOffset = SharedRandom.Range(-WidestLine, WidestLine);
        // Only a ship whose launch move has begun holds the tube.
        if (Launch(ship))
            point._actorIdAssigned = ship._pIdActor;
        // Runs even if the launch move didn't start, and after allegiance, speed and offset are
        // set, so the callback can read or replace them.
        request._OnComplete?.Invoke(ship);
        _timerSpawnAny = TIME_BETWEEN_SPAWNS_ANY;
    }

    protected override void OnDestroyed()
    {
        // Another controller may have taken over the instance since; that one has to stay.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    /// <summary>
    /// True only if the move to the spawn target was accepted; false without a target or a movement
    /// system. The effect plays in either case.
    /// </summary>
    private bool Launch(ActorLogicShip ship)
    {
        if (_pfxSpawn)
            _pfxSpawn!.Play();
        return _spawnTarget
            && ship._pMovementSystem?.PlayMove(MoveShipSpawn.MOVE_STATIC_HASH, abortCurrentIfPoss: true, queueOtherwise: false, _spawnTarget!) == true;
    }

    /// <summary>
    /// Takes tubes in turn, beginning after the one chosen last. With three tubes, a start at 2 and
    /// tube 2 taken, it tries 2, then 0, returns 0 and starts at 1 next time. The stored index may
    /// equal the count, which the remainder brings back to 0. Null when all are taken or there are
    /// none.
    /// </summary>
    private SpawnPoint? FindFreePoint()
    {
        for (int i = 0; i < _spawnPoints.Count; i++)
        {
            int index = (_indexNextSpawnPoint + i) % _spawnPoints.Count;
            if (_spawnPoints[index]._actorIdAssigned != GlobalDefines.INVALID_ID)
                continue;
            _indexNextSpawnPoint = index + 1;
            return _spawnPoints[index];
        }
        return null;
    }
}
