using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Assets;

/// <summary>What the renderer has compiled for the graphics card; nothing without a window.</summary>
public static class LoadedShaders
{
    /// <summary>They belong to the window and not to a game.</summary>
    [NeedsNoReset]
    private static readonly List<string> All = [];

    public static IReadOnlyCollection<string> Names => All;

    internal static void Add(string name) => All.Add(name);

    internal static void Remove(string name) => All.Remove(name);
}
