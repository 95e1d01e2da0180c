using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Assets;

/// <summary>Names of the shaders that the renderer has compiled; none without a window.</summary>
public static class LoadedShaders
{
    /// <summary>Shaders belong to the window and outlive a game.</summary>
    [NeedsNoReset]
    private static readonly List<string> All = [];

    public static IReadOnlyCollection<string> Names => All;

    internal static void Add(string name) => All.Add(name);

    internal static void Remove(string name) => All.Remove(name);
}
