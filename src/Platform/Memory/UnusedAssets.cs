using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Memory;

/// <summary>
/// Assets that the renderer keeps in case they are shown again. One that was given back is simply loaded anew. The hub and a first race take
/// hardly more without this; but what a scene has left would stay for minutes.
/// </summary>
public static class UnusedAssets
{
    /// <summary>The stores belong to the window and outlive a game.</summary>
    [NeedsNoReset]
    private static readonly List<IAssetStore> Stores = [];

    /// <summary>What the renderer has made from assets.</summary>
    internal interface IAssetStore
    {
        /// <returns>How many things have gone.</returns>
        int DropUnused();

        /// <summary>Leaves it to everybody else to keep the assets alive, until <see cref="DropOrphans"/> is called.</summary>
        /// <param name="keepsScene">Those stay that were shown since all were released for the last time.</param>
        void ReleaseAssets(bool keepsScene);

        /// <summary>Gives back what was made from assets that have gone meanwhile.</summary>
        void DropOrphans();
    }

    /// <summary>Gives back all assets that nobody uses at the moment.</summary>
    /// <returns>How many assets have gone.</returns>
    public static int Unload() => Stores.Sum(static store => store.DropUnused());

    /// <summary>
    /// Frees what loading a scene needed, and the assets of the scene before that only the renderer still holds. To be called by the
    /// game's own thread while a loading screen hides the pause. Without a window there is nothing to hide, and no need.
    /// </summary>
    /// <param name="keepsScene">The scene before is coming back soon, so its assets stay.</param>
    public static void TidyUp(bool keepsScene = false)
    {
        if (!World.IsWatched)
            return;
        Stores.ForEach(store => store.ReleaseAssets(keepsScene));
        WorkingMemory.Tidy(free: static () => Stores.ForEach(static store => store.DropOrphans()));
    }

    internal static void AddStore(IAssetStore store) => Stores.Add(store);
}
