using System.Numerics;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

[Flags]
public enum FlagsActorBase
{
    InUse = 1,
    IsAlive = 2,
}

/// <summary>The data part of an actor: its id, its base flags and the tuning that its blueprint fills in.</summary>
public class ActorDataBase : DataBlueprintBehaviour
{
    private const int NoId = -1;

    private static readonly Dictionary<int, ActorLogicBase> _actorsDict = [];
    private static int _nextIdActor;
    private static int[]? _actorsIds;

    /// <summary>Negative for actors that damage can't kill.</summary>
    protected float HealthMaxDefault = -1;

    /// <summary>Class name of the movement system; none when empty.</summary>
    protected string MoveSystType = "";

    private FlagsActorBase _flags;

    static ActorDataBase() =>
        StaticState.OnReset(() =>
        {
            _actorsDict.Clear();
            _actorsIds = null;
            _nextIdActor = 0;
        });

    public int IdActor { get; private set; } = NoId;

    public FlagsActorBase FlagsBase
    {
        get => _flags;
        set => _flags = value;
    }

    public virtual float HealthMaxBase => HealthMaxDefault;

    public string MoveSystClassName => MoveSystType;

    /// <summary>All actors that exist, dead and pooled ones included.</summary>
    public static IReadOnlyDictionary<int, ActorLogicBase> ActorDict => _actorsDict;

    public static int[] ActorIds => _actorsIds ??= [.. _actorsDict.Keys];

    public static ActorLogicBase? CreateActor(string templateName, Vector3 position, Quaternion rotation, DataBlueprint? blueprint = null) =>
        templateName.Length == 0 || AssetLibrary.Find<SceneObject>(templateName) is not { } template
            ? null
            : CreateActor(template, position, rotation, blueprint);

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

    public static void DestroyActor(int idActor)
    {
        if (FindActor(idActor, out var actor))
            actor!.Object.Destroy();
    }

    public static bool FindActor(int idActor, out ActorLogicBase? foundActor) => _actorsDict.TryGetValue(idActor, out foundActor);

    public static bool ActorExists(int idActor) => _actorsDict.ContainsKey(idActor);

    /// <summary>Any of the flag's bits is set.</summary>
    public bool CheckFlag(FlagsActorBase flag) => (_flags & flag) != 0;

    public void SetFlag(FlagsActorBase flag, bool set) => _flags = set ? _flags | flag : _flags & ~flag;

    public virtual void ClearFlags() => _flags = 0;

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
        _actorsDict.Add(IdActor, logic);
        _actorsIds = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _actorsDict.Remove(IdActor);
        _actorsIds = null;
        IdActor = NoId;
    }
}
