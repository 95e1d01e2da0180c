using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Assets;

/// <summary>
/// Names an asset without loading it. Each load takes a handle and each release gives the newest one back; the asset
/// stays in memory while any handle remains. Results arrive in a later frame, on the main thread.
/// </summary>
public sealed record AssetReference<T>(string Name)
    where T : class
{
    public bool IsEmpty => Name.Length == 0;

    /// <summary>The asset or none. An empty reference never answers.</summary>
    public void Load(Action<T?> onLoaded, CancellationToken cancellation = default)
    {
        if (IsEmpty)
            return;
        HandleCount++;
        MainThread.Post(() =>
        {
            if (!cancellation.IsCancellationRequested)
                onLoaded(AssetLibrary.Find<T>(Name));
        });
    }

    public void Release() => HandleCount = Math.Max(0, HandleCount - 1);

    internal int HandleCount { get; private set; }
}
