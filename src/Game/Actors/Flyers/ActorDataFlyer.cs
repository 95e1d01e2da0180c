using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>How an actor flies that doesn't follow the road.</summary>
public sealed class ActorDataFlyer : ActorDataBase
{
    [Expose]
    public float SpeedMax { get; private set; }

    [Expose("Acceleration")]
    public float Accel { get; private set; }

    /// <summary>Degrees a second.</summary>
    [Expose]
    public float TurnRate { get; private set; }
}
