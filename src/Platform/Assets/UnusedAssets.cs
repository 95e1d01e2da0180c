using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Assets;

/// <summary>What the renderer keeps for the next time. It comes back by itself.</summary>
public static class UnusedAssets
{
    /// <summary>They belong to the window and not to a game.</summary>
    [NeedsNoReset]
    private static readonly List<Func<int>> Stores = [];

    /// <summary>Gives back all that nobody uses now.</summary>
    /// <returns>How many assets have gone.</returns>
    public static int Unload() => Stores.Sum(static unload => unload());

    internal static void AddStore(Func<int> unload) => Stores.Add(unload);
}
