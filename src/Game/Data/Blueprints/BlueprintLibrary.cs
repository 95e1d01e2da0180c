/*
 * Holds the blueprints that components and child blueprints look up by name. Add fills the map,
 * and Initialise then prepares each entry.
 */
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>All blueprints by name.</summary>
public sealed class BlueprintLibrary : OneAsset<BlueprintLibrary>
{
    private readonly OrderedDictionary<string, DataBlueprint> _blueprints = [];

    /// <summary>In the order of the tables.</summary>
    public static ReadOnlyListWrapper<DataBlueprint> Blueprints => new(Instance._blueprints.Values);

    /// <summary>
    /// Null for an unknown name, which BlueprintComponent uses to refuse it.
    /// </summary>
    public static DataBlueprint? GetBlueprint(string name) => Instance._blueprints.GetValueOrDefault(name);

    public void Add(DataBlueprint blueprint)
    {
        // The first blueprint of a name stays; a second is logged and dropped.
        if (!_blueprints.TryAdd(blueprint.Name, blueprint))
            Log.Error($"[BlueprintManager] {nameof(Add)}: There are two blueprints named {blueprint.Name}");
    }

    protected override void Initialise()
    {
        // Each blueprint looks up its ancestors here, so parents must have been added by now.
        foreach (var blueprint in _blueprints.Values)
            blueprint.Initialise();
    }
}
