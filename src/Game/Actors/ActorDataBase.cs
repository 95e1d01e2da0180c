using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Actors;

[Flags]
public enum ActorFlags
{
    InUse = 1,
    IsAlive = 2,
}

/// <summary>The data part of an actor: its id, its flags, and the tuning that its blueprint fills in.</summary>
public class ActorDataBase : BlueprintComponent
{
    public int IdActor { get; private set; } = Missing.Id;

    public ActorFlags Flags =>
        Get<ActorLogicBase>() is not { IsInUse: true } logic ? 0
        : logic.IsActorAlive ? ActorFlags.InUse | ActorFlags.IsAlive
        : ActorFlags.InUse;

    /// <summary>The name that people read. An actor whose blueprint gives none has its object's.</summary>
    [Expose]
    public string DisplayName
    {
        get => field.Length > 0 ? field : Name;
        private set;
    } = "";

    /// <summary>Negative for actors that damage can't kill.</summary>
    [Expose("HealthMax")]
    public float HealthMaxBase { get; set; } = -1;

    /// <summary>Class name of the movement system; empty for an actor without scripted moves.</summary>
    public string MoveSystClassName => Blueprint?.Read("MoveSystem", "") ?? "";

    public DataBlueprint? BrainBlueprint => Blueprint?.GetBlueprint("BrainBlueprint");

    /// <summary>Whether any of these flags is set.</summary>
    public bool CheckFlag(ActorFlags flag) => (Flags & flag) != 0;

    protected override InitializeType InitialisationType => InitializeType.Creation;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IdActor != Missing.Id || Get<ActorLogicBase>() is not { } logic)
            return;
        IdActor = ActorRegister.Add(logic);
    }

    protected override void OnDestroyed()
    {
        ActorRegister.Remove(IdActor);
        IdActor = Missing.Id;
    }
}
