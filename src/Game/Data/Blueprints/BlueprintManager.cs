/*
 * Finds blueprints by name in one shared dictionary that Add fills.
 */
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;

namespace DataBlueprints;

/// <summary>All blueprints by name.</summary>
public sealed class BlueprintManager : OrvikScriptableSingleton<BlueprintManager>
{
    private readonly Dictionary<string, DataBlueprint> _blueprints = [];

    public static IReadOnlyCollection<DataBlueprint> _pBlueprintsReadOnly => _pInstance._blueprints.Values;

    /// <summary>
    /// An unknown name gives null, by which DataBlueprintBehaviour refuses it.
    /// </summary>
    public static DataBlueprint? GetBlueprint(string name) => _pInstance._blueprints.GetValueOrDefault(name);

    public void Add(DataBlueprint blueprint)
    {
        // A duplicate is logged and left out, so the first one keeps the name.
        if (!_blueprints.TryAdd(blueprint._pName, blueprint))
            Log.Error($"There are two blueprints named {blueprint._pName}");
    }
}
