using System.Numerics;
using OrvikActor;
using OrvikEngine;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// An actor that follows the track: it knows where on the track it is, how fast it may go, how far it has come and who
/// waits for it to pass a certain place. Brains and moves do the moving.
/// </summary>
public class ActorLogicSpliner : ActorLogicBase, IFlyer
{
    private const float LookAheadWithoutTuning = 5;

    /// <summary>The visible model, which banks, wobbles and rolls below the actor.</summary>
    public Transform? _transModel;

    private readonly List<DistancePassedCallback> _distancePassedCallbacks = [];
    private ActorDataSpliner? _actorDataSpliner;
    private bool _freeFlight;
    private float _distTrackSplinePrev;
    private TrackPath? _trackPathPrev;

    public enum eFrequency
    {
        ONCE,
        REPEATING,
    }

    public sealed record DistancePassedCallback(TrackPath _path, float _distance, Action<ActorLogicSpliner, float> _callback, eFrequency _frequency);

    public ActorDataSpliner _pActorDataSpliner => _actorDataSpliner ??= Get<ActorDataSpliner>()!;

    public BrainSpliner? _pBrainSpliner => (BrainSpliner?)_pBrain;

    public Transform? _pModel => _transModel.OrNone();

    public TrackDataCollector? _pTrackData { get; private set; }

    public SpeedManager? _pSpeedData { get; private set; }

    public float _pDistTravelled { get; private set; }

    /// <summary>Without a plotted race the actor flies along the track's own paths.</summary>
    public bool _pIsInFreeFlightMode
    {
        get => _freeFlight;
        set
        {
            if (_freeFlight != value)
                _pBrainSpliner?._pKnowledgeSysSpliner?.ClearAllKnowledge();
            _freeFlight = value;
        }
    }

    public bool _pIsInRacingMode => !_freeFlight;

    public TrackPath? _pTrackPathCurrent => _pTrackData?._pTrackPathCurrent;

    public Vector3 _pPosLookAhead => _pTrackData?._pPosLookAhead ?? _pPosition + _pForward * LookAheadWithoutTuning;

    public Vector3 _pDirLookAhead => _pTrackData?._pDirLookAhead ?? _pForward;

    public Vector3 _pDirToLookAheadPos => Vectors.Normalise(_pPosLookAhead - _pPosition);

    public float _pDistTrackSpline => _pTrackData?._pDistTrackSpline ?? 0;

    public float _pDistLookAhead => _pSpeedData?._pDistLookAhead ?? _pActorDataSpliner._pDistLookAheadMin;

    public bool _pIsOnOrApproachingMagLock => IsOnOrApproaching(WayPoint.eFlags.MAGLOCK);

    public bool _pIsOnOrApproachingDifficultTrack => IsOnOrApproaching(WayPoint.eFlags.FORCE_MIN_LOOKAHEAD);

    /// <summary>What the speed manager gives, unless a scripted move flies the actor: then what is measured.</summary>
    public override float _pSpeed => IsSpeedManaged ? _pSpeedData!._pSpeed : base._pSpeed;

    public float _pSpeedNormalised =>
        IsSpeedManaged ? _pSpeedData!._pSpeedNormalised
        : _pActorDataSpliner._pSpeedMax > 0 ? base._pSpeed / _pActorDataSpliner._pSpeedMax
        : 0;

    public IFlightValues FlightValues => _pActorDataSpliner;

    /// <summary>The ship waits for the race to begin.</summary>
    public bool IsHeld => _pIsInRacingMode && ControllerRace._pChallengeBehaviour is { _pState: < ChallengeBehaviour.eState.RACING };

    bool IFlyer._pIsInPack => false;

    float IFlyer._pDistFollowPointForcedMax => _pBrainSpliner?._pDistFollowPointForcedMax ?? _pActorDataSpliner._pDistLookAheadMax;

    Vector3 ITrackFollower.Position => _pPosition;

    bool ITrackFollower.IsRacing
    {
        get => _pIsInRacingMode;
        set => _pIsInFreeFlightMode = !value;
    }

    bool ITrackFollower.FliesOnAfterRace => true;

    float ITrackFollower.LookAheadDistance => _pDistLookAhead;

    float ITrackFollower.HeightAboveTrack => _pActorDataSpliner._pYOffsetDesired;

    private bool IsSpeedManaged => _pSpeedData is not null && _pMovementSystem is not { _pMoveControllingMovement: true };

    /// <param name="initData">None, or the track data and speed of the actor that sends this one out.</param>
    public override void InitialiseActor(params object[] initData)
    {
        base.InitialiseActor(initData);
        _pDistTravelled = 0;
        _freeFlight = !TrackManager._pChallengePath;
        var startingTrack = initData.Length == 2 ? initData[0] as TrackDataCollector : null;
        var startingSpeed = initData.Length == 2 ? initData[1] as SpeedManager : null;
        _pTrackData ??= new TrackDataCollector(this);
        if (_pSpeedData is null && _pActorDataSpliner._pSpeedIdle > 0)
            _pSpeedData = new SpeedManager(this);
        _pSpeedData?.Initialise(startingSpeed);
        _pTrackData.Initialise(startingTrack);
        _distancePassedCallbacks.Clear();
        _trackPathPrev = null;
    }

    public DistancePassedCallback AddDistancePassedCallback(
        TrackPath path,
        float distance,
        Action<ActorLogicSpliner, float> callback,
        eFrequency frequency
    )
    {
        var entry = new DistancePassedCallback(path, distance, callback, frequency);
        _distancePassedCallbacks.Add(entry);
        return entry;
    }

    public void RemoveDistancePassedCallback(DistancePassedCallback entry) => _distancePassedCallbacks.Remove(entry);

    protected override void OnStart() => StopAllMovement();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _pTrackData?.Update();
        _pSpeedData?.Update();
        TellDistancesPassed();
    }

    protected override void OnLateUpdate()
    {
        if (_pIsInUse && !_pFirstUpdate)
            _pDistTravelled += Vector3.Distance(LastPosition, _pPosition);
        base.OnLateUpdate();
    }

    private bool IsOnOrApproaching(WayPoint.eFlags flag) =>
        _pTrackData is { _pWayPointCurrent: not null, _pWayPointLookAhead: not null } track && track.IsOnOrApproaching(flag);

    /// <summary>Nobody is told in the frame in which the actor changes to another path.</summary>
    private void TellDistancesPassed()
    {
        var path = _pTrackPathCurrent;
        float distance = _pDistTrackSpline;
        if (path is not null && path == _trackPathPrev)
            for (int i = 0; i < _distancePassedCallbacks.Count; i++)
            {
                var entry = _distancePassedCallbacks[i];
                if (entry._path != path || !HasPassed(path, entry._distance, distance))
                    continue;
                if (entry._frequency == eFrequency.ONCE)
                    _distancePassedCallbacks.RemoveAt(i--);
                entry._callback(this, entry._distance);
            }
        _distTrackSplinePrev = distance;
        _trackPathPrev = path;
    }

    private bool HasPassed(TrackPath path, float mark, float distance) =>
        path.GetShortestDistanceBetween(mark, _distTrackSplinePrev, signed: true) < 0
        && path.GetShortestDistanceBetween(mark, distance, signed: true) >= 0;
}
