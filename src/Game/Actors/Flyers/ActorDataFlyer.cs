using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>The tuning of an actor that flies freely, off the road.</summary>
public sealed class ActorDataFlyer : ActorDataBase
{
    [Expose]
    public float SpeedMax { get; private set; }

    [Expose("Acceleration")]
    public float Accel { get; private set; }

    /// <summary>How fast the actor leans into its turns, in degrees a second.</summary>
    [Expose]
    public float LeanRate { get; private set; }
}
