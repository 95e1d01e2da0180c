using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The tuning of an actor that follows the track, and the register of all such actors.</summary>
public class ActorDataSpliner : ActorDataBase
{
    private const float AngVelDegMaglock = 720;

    [Expose("SpeedMax")]
    protected float SpeedMaxBase;

    /// <summary>How fast the actor turns, in degrees a second.</summary>
    [Expose("TurnRate")]
    protected float AngVel;

    private ActorLogicSpliner? _actorLogicSpliner;

    static ActorDataSpliner() => StaticState.OnReset(static () => ListSpliners = []);

    /// <summary>Raised when an actor that follows the track has come into being. Its parts may not be ready yet.</summary>
    public static event Action<ActorLogicSpliner>? SplinerAdded;

    public static event Action<ActorLogicSpliner>? SplinerRemoved;

    /// <summary>All actors that follow the track, dead and pooled ones included.</summary>
    public static ImmutableArray<ActorLogicSpliner> ListSpliners { get; private set; } = [];

    public virtual float SpeedMax => SpeedMaxBase;

    /// <summary>Lowest cruising speed; without one the actor has no <see cref="ActorSpeed"/>.</summary>
    [Expose]
    public float SpeedIdle { get; protected set; }

    [Expose("Acceleration")]
    public float Accel { get; protected set; }

    [Expose("Deceleration")]
    public float Decel { get; protected set; }

    /// <summary>Degrees a second that the actor turns. On a magnetic lock all actors turn at the same rate.</summary>
    public virtual float AngVelDeg => Logic.IsOnOrApproachingMagLock ? AngVelDegMaglock : AngVel;

    public float AngVelRad => float.DegreesToRadians(AngVelDeg);

    [Expose("LookAheadMin")]
    public float DistLookAheadMin { get; protected set; }

    [Expose("LookAheadMax")]
    public float DistLookAheadMax { get; protected set; }

    [Expose("Height")]
    public float YOffsetDesired { get; protected set; }

    public FlightValues FlightValues => new(SpeedIdle, SpeedMax, Accel, Decel, DistLookAheadMin, DistLookAheadMax);

    protected ActorLogicSpliner Logic => _actorLogicSpliner ??= Get<ActorLogicSpliner>()!;

    public static bool FindActorLogicSpliner(int idActor, [NotNullWhen(true)] out ActorLogicSpliner? found)
    {
        found = FindActor(idActor, out var actor) ? actor as ActorLogicSpliner : null;
        return found is not null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ListSpliners.Contains(Logic))
            return;
        ListSpliners = ListSpliners.Add(Logic);
        SplinerAdded.Raise(Logic);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ListSpliners = ListSpliners.Remove(Logic);
        SplinerRemoved.Raise(Logic);
    }
}
