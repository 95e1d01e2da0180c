using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>How an actor was noticed, the surest way first.</summary>
public enum Sense
{
    Touch,
    Vision,
    Hearing,
    Invalid,
}

/// <summary>What a brain remembers of another actor. Entries are reused.</summary>
public sealed class Knowledge(int idKnowledge) : IComparable<Knowledge>
{
    /// <summary>Lifetime of a memory that lasts for ever.</summary>
    public const float Infinite = -1;

    /// <summary>The actor that is remembered. It may be gone by now.</summary>
    public ActorLogicBase? Target { get; private set; }

    public int IdActorTarget { get; private set; } = Missing.Id;

    /// <summary>When it was noticed last.</summary>
    public double NoticedAt { get; set; }

    /// <summary>Worth of the actor as a target; the highest wins.</summary>
    public float ThreatValue { get; set; }

    public float Distance { get; private set; } = float.PositiveInfinity;

    /// <summary>Seconds after which the actor is forgotten if it isn't noticed again.</summary>
    public float LifeTime { get; private set; } = Infinite;

    public Sense SenseType { get; private set; } = Sense.Invalid;

    /// <summary>Where the actor was last known to be.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Direction from the brain's own actor to this one.</summary>
    public Vector3 Direction { get; private set; }

    public bool IsForgotten => LifeTime != Infinite && Clock.Time - NoticedAt > LifeTime;

    public void Notice(ActorLogicBase target, Sense sense, float lifeTime) =>
        (Target, IdActorTarget, SenseType, LifeTime, NoticedAt) = (target, target.IdActor, sense, lifeTime, Clock.Time);

    public void Locate(Vector3 position, Vector3 from)
    {
        var way = position - from;
        Position = position;
        Distance = way.Length();
        Direction = Distance > 0 ? way / Distance : Vector3.Zero;
    }

    public void Reset()
    {
        (Target, IdActorTarget, SenseType, LifeTime) = (null, Missing.Id, Sense.Invalid, Infinite);
        (ThreatValue, Distance, Position, Direction) = (0, float.PositiveInfinity, default, default);
    }

    /// <summary>Sorts the best target first.</summary>
    public int CompareTo(Knowledge? other)
    {
        if (other is null)
            return -1;
        int order = other.ThreatValue.CompareTo(ThreatValue);
        if (order == 0)
            order = SenseType.CompareTo(other.SenseType);
        if (order == 0)
            order = Distance.CompareTo(other.Distance);
        return order == 0 ? idKnowledge.CompareTo(other.IdOfEntry) : order;
    }

    private int IdOfEntry => idKnowledge;
}
