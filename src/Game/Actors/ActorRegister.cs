using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Actors;

/// <summary>Makes, finds and lists the actors of the scene. Dead and pooled ones are on the lists, too.</summary>
public static partial class ActorRegister
{
    private static readonly Dictionary<int, ActorLogicBase> _actors = [];
    private static ActorLogicBase[]? _all;
    private static int _nextId;

    static ActorRegister() =>
        StaticState.OnReset(static () =>
        {
            _actors.Clear();
            _all = null;
            _nextId = 0;
            (Spliners, Ships) = ([], []);
        });

    /// <summary>Raised when an actor that follows the track has come into being. Its parts may not be ready yet.</summary>
    public static event Action<ActorLogicSpliner>? SplinerAdded;

    public static event Action<ActorLogicSpliner>? SplinerRemoved;

    public static IReadOnlyList<ActorLogicBase> All => _all ??= [.. _actors.Values];

    /// <summary>All actors that follow the track.</summary>
    public static ImmutableArray<ActorLogicSpliner> Spliners { get; private set; } = [];

    public static ImmutableArray<ActorLogicShip> Ships { get; private set; } = [];

    /// <param name="template">The name of an asset.</param>
    public static ActorLogicBase? Create(string template, Vector3 position, Quaternion rotation, string blueprint = "") =>
        template.Length > 0 ? Create(AssetLibrary.Find<SceneObject>(template), position, rotation, blueprint) : null;

    /// <summary>Makes an actor from a template. Null when the template has no logic part.</summary>
    /// <param name="blueprint">Tuning to use in place of the template's own.</param>
    public static ActorLogicBase? Create(SceneObject? template, Vector3 position, Quaternion rotation, string blueprint = "")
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

    public static void Destroy(int id)
    {
        if (Find(id, out var actor))
            actor.Object.Destroy();
    }

    public static bool Find(int id, [NotNullWhen(true)] out ActorLogicBase? found) => _actors.TryGetValue(id, out found);

    public static bool FindSpliner(int id, [NotNullWhen(true)] out ActorLogicSpliner? found)
    {
        found = Find(id, out var actor) ? actor as ActorLogicSpliner : null;
        return found is not null;
    }

    /// <returns>The id by which others know the actor.</returns>
    internal static int Add(ActorLogicBase actor)
    {
        _actors.Add(_nextId, actor);
        _all = null;
        return _nextId++;
    }

    internal static void Remove(int id)
    {
        _actors.Remove(id);
        _all = null;
    }

    internal static void AddSpliner(ActorLogicSpliner spliner)
    {
        if (Spliners.Contains(spliner))
            return;
        Spliners = Spliners.Add(spliner);
        SplinerAdded.Raise(spliner);
    }

    internal static void RemoveSpliner(ActorLogicSpliner spliner)
    {
        Spliners = Spliners.Remove(spliner);
        SplinerRemoved.Raise(spliner);
    }

    internal static void AddShip(ActorLogicShip ship)
    {
        if (!Ships.Contains(ship))
            Ships = Ships.Add(ship);
    }

    internal static void RemoveShip(ActorLogicShip ship) => Ships = Ships.Remove(ship);
}
