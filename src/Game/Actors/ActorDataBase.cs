using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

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
    private static readonly Dictionary<int, ActorLogicBase> _actors = [];
    private static ActorLogicBase[]? _all;
    private static int _nextIdActor;

    static ActorDataBase() =>
        StaticState.OnReset(() =>
        {
            _actors.Clear();
            _all = null;
            _nextIdActor = 0;
        });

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

    /// <summary>All actors that exist, dead and pooled ones included.</summary>
    public static IReadOnlyList<ActorLogicBase> Actors => _all ??= [.. _actors.Values];

    /// <param name="template">The name of an asset.</param>
    public static ActorLogicBase? CreateActor(string template, Vector3 position, Quaternion rotation, string blueprint = "") =>
        template.Length > 0 ? CreateActor(AssetLibrary.Find<SceneObject>(template), position, rotation, blueprint) : null;

    /// <summary>Makes an actor from a template. Null when the template has no logic part.</summary>
    /// <param name="blueprint">Tuning to use in place of the template's own.</param>
    public static ActorLogicBase? CreateActor(SceneObject? template, Vector3 position, Quaternion rotation, string blueprint = "")
    {
        if (!template)
            return null;
        var actor = template.Copy(null, position, rotation, isActive: false);
        if (actor.Get<ActorLogicBase>() is not { } logic)
        {
            actor.Destroy();
            return null;
        }
        if (blueprint.Length > 0)
            logic.ActorData.BlueprintName = blueprint;
        actor.SetActive(true);
        return logic;
    }

    public static void DestroyActor(int idActor)
    {
        if (FindActor(idActor, out var actor))
            actor.Object.Destroy();
    }

    public static bool FindActor(int idActor, [NotNullWhen(true)] out ActorLogicBase? foundActor) =>
        _actors.TryGetValue(idActor, out foundActor);

    /// <summary>Whether any of these flags is set.</summary>
    public bool CheckFlag(ActorFlags flag) => (Flags & flag) != 0;

    protected override InitializeType InitialisationType => InitializeType.Creation;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IdActor != Missing.Id || Get<ActorLogicBase>() is not { } logic)
            return;
        IdActor = _nextIdActor++;
        _actors.Add(IdActor, logic);
        _all = null;
    }

    protected override void OnDestroyed()
    {
        _actors.Remove(IdActor);
        _all = null;
        IdActor = Missing.Id;
    }
}
