using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Assets;

/// <summary>Assets that the renderer keeps in case they are shown again. One that was given back is simply loaded anew.</summary>
public static class UnusedAssets
{
    /// <summary>The stores belong to the window and outlive a game.</summary>
    [NeedsNoReset]
    private static readonly List<Func<int>> Stores = [];

    /// <summary>Gives back all assets that nobody uses at the moment.</summary>
    /// <returns>How many assets have gone.</returns>
    public static int Unload() => Stores.Sum(static unload => unload());

    internal static void AddStore(Func<int> unload) => Stores.Add(unload);
}
