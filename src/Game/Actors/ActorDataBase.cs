using System.Numerics;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The data part of an actor: its id, and the tuning that its blueprint fills in.</summary>
public class ActorDataBase : DataBlueprintBehaviour
{
    private const int NoId = -1;

    /// <summary>All that exist, dead and pooled ones included.</summary>
    private static readonly Dictionary<int, ActorLogicBase> _actors = [];
    private static int _nextIdActor;

    /// <summary>Negative for actors that damage can't kill.</summary>
    protected float HealthMaxDefault = -1;

    /// <summary>Class name of the movement system; none when empty.</summary>
    protected string MoveSystType = "";

    static ActorDataBase() =>
        StaticState.OnReset(() =>
        {
            _actors.Clear();
            _nextIdActor = 0;
        });

    public int IdActor { get; private set; } = NoId;

    public virtual float HealthMaxBase => HealthMaxDefault;

    public string MoveSystClassName => MoveSystType;

    /// <summary>None when the template has no logic part. The actor wakes with its blueprint in place.</summary>
    public static ActorLogicBase? CreateActor(SceneObject? template, Vector3 position, Quaternion rotation, DataBlueprint? blueprint = null)
    {
        if (!template)
            return null;
        var actor = template!.Copy(null, position, rotation, isActive: false);
        if (actor.Get<ActorLogicBase>() is not { } logic)
        {
            actor.Destroy();
            return null;
        }
        if (blueprint is not null)
            logic.DataBlueprint = blueprint;
        actor.SetActive(true);
        return logic;
    }

    public static bool FindActor(int idActor, out ActorLogicBase? foundActor) => _actors.TryGetValue(idActor, out foundActor);

    /// <summary>Applies the blueprint unless that was done before: any part of the actor may be the first to need it.</summary>
    internal void EnsureBlueprint()
    {
        if (!HasBlueprintBehaviourInitialised)
            InitialiseBlueprintBehaviour();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IdActor != NoId || Get<ActorLogicBase>() is not { } logic)
            return;
        IdActor = _nextIdActor++;
        _actors.Add(IdActor, logic);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _actors.Remove(IdActor);
        IdActor = NoId;
    }
}
