using System.Collections.Immutable;
using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// An actor that follows the track: it knows where on the track it is, how fast it may go, how far it has come and who
/// waits for it to pass a certain place. Brains and moves do the moving.
/// </summary>
public class ActorLogicSpliner : ActorLogicBase, IFlyer
{
    private const float LookAheadWithoutTuning = 5;

    private ImmutableArray<DistancePassedCallback> _distancePassedCallbacks = [];
    private ActorDataSpliner? _actorDataSpliner;
    private bool _freeFlight;
    private float _distTrackSplinePrev;
    private TrackPath? _trackPathPrev;

    public enum Frequency
    {
        Once,
        Repeating,
    }

    public sealed record DistancePassedCallback(
        TrackPath Path,
        float Distance,
        Action<ActorLogicSpliner, float> Callback,
        Frequency Frequency
    );

    /// <summary>The actor that this one follows where roads part.</summary>
    public ActorLogicSpliner? Guide { get; set; }

    public ActorDataSpliner ActorDataSpliner => _actorDataSpliner ??= Get<ActorDataSpliner>()!;

    public BrainSpliner? BrainSpliner => Brain as BrainSpliner;

    /// <summary>The visible model, which banks, wobbles and rolls below the actor.</summary>
    public Transform? Model
    {
        get => field.OrNone();
        set;
    }

    public TrackDataCollector? TrackData { get; private set; }

    public ActorSpeed? SpeedData { get; private set; }

    /// <summary>Distance that the actor has moved in the last frame.</summary>
    public float DeltaPos { get; private set; }

    public float DistTravelled { get; private set; }

    /// <summary>Whether the actor flies along the track's own paths, as it does without the route of a race.</summary>
    public bool IsInFreeFlightMode
    {
        get => _freeFlight;
        set
        {
            BrainSpliner?.KnowledgeSysSpliner?.ClearAllKnowledge();
            _freeFlight = value;
        }
    }

    public bool IsInRacingMode => !_freeFlight;

    public TrackPath? TrackPathCurrent => TrackData?.TrackPathCurrent;

    public Vector3 PosLookAhead => TrackData?.PosLookAhead ?? Position + Forward * LookAheadWithoutTuning;

    public Vector3 DirToLookAheadPos => Vectors.Normalise(PosLookAhead - Position);

    public float DistTrackSpline => TrackData?.DistTrackSpline ?? 0;

    public float DistLookAhead => SpeedData?.DistLookAhead ?? ActorDataSpliner.DistLookAheadMin;

    public bool IsOnOrApproachingMagLock => IsOnOrApproaching(WayPoint.WayPointFlags.Maglock);

    /// <summary>
    /// The speed that <see cref="ActorSpeed"/> gives. While a scripted move flies the actor, and for actors without moves, it is the measured one.
    /// </summary>
    public override float Speed => IsSpeedManaged ? SpeedData!.Speed : base.Speed;

    public float SpeedNormalised =>
        IsSpeedManaged ? SpeedData!.SpeedNormalised
        : ActorDataSpliner.SpeedMax > 0 ? base.Speed / ActorDataSpliner.SpeedMax
        : 0;

    public FlightValues FlightValues => ActorDataSpliner.FlightValues;

    public bool HasBrain => Brain is not null;

    public virtual bool IsHeld => false;

    public virtual bool IsInPack => false;

    public virtual bool FliesOnAfterRace => false;

    float IFlyer.DistFollowPointForcedMax => BrainSpliner?.DistFollowPointForcedMax ?? ActorDataSpliner.DistLookAheadMax;

    Vector3 ITrackFollower.Position => Position;

    bool ITrackFollower.IsRacing
    {
        get => IsInRacingMode;
        set => IsInFreeFlightMode = !value;
    }

    float ITrackFollower.LookAheadDistance => DistLookAhead;

    float ITrackFollower.HeightAboveTrack => ActorDataSpliner.YOffsetDesired;

    TrackPath? ITrackFollower.Heading => Guide.OrNone()?.TrackPathCurrent;

    private bool IsSpeedManaged => SpeedData is not null && MovementSystem is { MoveControllingMovement: false };

    public sealed override void InitialiseActor() => InitialiseActor(null, null);

    /// <summary>Begins a new use of the actor where another one is on the track and at its speed, such as a shot at its ship's.</summary>
    public void InitialiseActor(TrackDataCollector? startingTrack, ActorSpeed? startingSpeed)
    {
        base.InitialiseActor();
        DistTravelled = 0;
        Guide = null;
        _freeFlight = !TrackRoads.RacePath;
        TrackData ??= new TrackDataCollector(this);
        if (SpeedData is null && ActorDataSpliner.SpeedIdle > 0)
            SpeedData = new ActorSpeed(this);
        SpeedData?.Initialise(startingSpeed);
        TrackData.Initialise(startingTrack);
        _distancePassedCallbacks = [];
        _trackPathPrev = null;
        OnInitialised();
    }

    public DistancePassedCallback AddDistancePassedCallback(
        TrackPath path,
        float distance,
        Action<ActorLogicSpliner, float> callback,
        Frequency frequency
    )
    {
        var entry = new DistancePassedCallback(path, distance, callback, frequency);
        _distancePassedCallbacks = _distancePassedCallbacks.Add(entry);
        return entry;
    }

    public void RemoveDistancePassedCallback(DistancePassedCallback entry) =>
        _distancePassedCallbacks = _distancePassedCallbacks.Remove(entry);

    /// <summary>Called when a new use of the actor has begun.</summary>
    protected virtual void OnInitialised() { }

    protected override void OnStart()
    {
        base.OnStart();
        Brain?.StopAllMovement();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        TrackData?.Update();
        SpeedData?.Update();
        TellDistancesPassed();
    }

    protected override void OnLateUpdate()
    {
        if (IsInUse && !FirstUpdate)
        {
            DeltaPos = Vector3.Distance(LastPosition, Position);
            DistTravelled += DeltaPos;
        }
        base.OnLateUpdate();
    }

    private bool IsOnOrApproaching(WayPoint.WayPointFlags flag) =>
        TrackData is { WayPointCurrent: not null, WayPointLookAhead: not null } track && track.IsOnOrApproaching(flag);

    /// <summary>
    /// Calls back for each place passed since the last frame. When the path changes, the old one counts as flown on at the same
    /// speed.
    /// </summary>
    private void TellDistancesPassed()
    {
        var path = TrackPathCurrent;
        float distance = DistTrackSpline;
        if (_trackPathPrev.OrNone() is { } flown)
        {
            float reached = path == flown ? distance : _distTrackSplinePrev + Speed * Clock.Delta;
            foreach (var entry in _distancePassedCallbacks)
            {
                if (entry.Path != flown || !HasPassed(flown, entry.Distance, reached))
                    continue;
                if (entry.Frequency == Frequency.Once)
                    RemoveDistancePassedCallback(entry);
                entry.Callback(this, entry.Distance);
            }
        }
        _distTrackSplinePrev = distance;
        _trackPathPrev = path;
    }

    private bool HasPassed(TrackPath path, float mark, float distance) =>
        path.GetShortestDistanceBetween(mark, _distTrackSplinePrev, signed: true) < 0
        && path.GetShortestDistanceBetween(mark, distance, signed: true) >= 0;
}
