using Quennarvolt.Game.Data.Blueprints;

namespace Quennarvolt.Game.Actors.Flyers;

/// <summary>How an actor flies that doesn't follow the road.</summary>
public sealed class ActorDataFlyer : ActorDataBase
{
    public float SpeedMax { get; private set; }

    public float Accel { get; private set; }

    /// <summary>Degrees a second.</summary>
    public float TurnRate { get; private set; }

    protected override void Tune(DataBlueprint blueprint)
    {
        base.Tune(blueprint);
        SpeedMax = blueprint.Read("SpeedMax", 0f);
        Accel = blueprint.Read("Acceleration", 0f);
        TurnRate = blueprint.Read("TurnRate", 0f);
    }
}
