using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Assets;

/// <summary>The textures, meshes and materials that are in memory, also those that only code holds.</summary>
public static class LoadedAssets
{
    private static ConditionalWeakTable<object, object?>? _all;

    static LoadedAssets() => StaticState.OnReset(static () => _all = null);

    /// <summary>Keeps count of everything that is made from now on. Only developers want to know.</summary>
    public static void Watch() => _all ??= [];

    /// <summary>Takes a while, since what nobody holds any more has to go first.</summary>
    public static object[] Find()
    {
        if (_all is null)
            return [];
        GC.Collect();
        return [.. _all.Select(static entry => entry.Key)];
    }

    internal static void Add(object asset) => _all?.Add(asset, null);
}
